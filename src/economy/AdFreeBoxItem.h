// A free box: what may be in it, and how often it opens today.
#pragma once
#include "core/GameTimer.h"
#include "ui/UIWindowWidget.h"

class AdFreeBoxAwardShowItem;
namespace net {
struct CSAdBoxCfgEntry;
}

class AdFreeBoxItem : public UIWindowWidget {
public:
    void Init(std::shared_ptr<const net::CSAdBoxCfgEntry> box);

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnDestroy() override;

private:
    void ShowProgress();
    void ShowAwards();
    void ShowNextAward();
    void ShowPlace(std::size_t place, bool isUsed);
    void OnVipDataChange();
    void OnClickGet();
    void OnClickTip();

    std::shared_ptr<const net::CSAdBoxCfgEntry> m_adBoxCfgEntry;
    std::vector<Ref<AdFreeBoxAwardShowItem>> m_showItemList;  // one a place on the card
    std::size_t m_randomAwardIdx = 0;
    bool m_canWatch = false;
    Ref<GameTimer> m_gameTimer;
    Ref<Image> m_imgQuality, m_imgBox;
    Ref<Label> m_textName, m_textNum, m_textGet;
    Ref<Node> m_tfVipFreeAd;
    Ref<Button> m_btnGet;
};
