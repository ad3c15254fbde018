// The player's credit score: what it allows, how much came back today, and what changed it.
#pragma once
#include <memory>
#include <vector>

#include "ui/UISys.h"

class CreditInfoUIRecordItem;
namespace net {
struct CSGetCreditRecordRes;
}

class CreditInfoUI : public UIWindowTpl<CreditInfoUI> {
public:
    void UpdateData();
    // The answer must not be null, as it is read without a test.
    void UpdateRecord(std::shared_ptr<const net::CSGetCreditRecordRes> res);
    // Redraws the score and asks for the records; OnCreate uses it for the first filling too.
    void OnCreditDataChange();

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override { OnCreditDataChange(); }

private:
    void OnClickTitleHelp();
    void OnClickTodayHelp();
    void OnClickAd();

    // Set by UpdateData and read by OnClickAd, so a click follows what the last redraw found.
    bool m_canWatchAd = false;
    Ref<Image> m_imgCreditIcon;
    Ref<Label> m_textCreditScore, m_textCreditGrade, m_textCreditDesc, m_textTodayValue;
    Ref<Node> m_tfRecordNode, m_itemRecord, m_goRightTop, m_goMaxTip;
    Ref<Slider> m_sliderToday;
    Ref<Button> m_btnAd;
    // Kept between answers: UpdateRecord fits its length to the count and rewrites each row.
    std::vector<Ref<CreditInfoUIRecordItem>> m_recordList;
};
