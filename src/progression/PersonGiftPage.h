// The gifts that a player was given, and the charm that they add.
#pragma once
#include "progression/PlayerPageBase.h"

class GiftDividePage;
class GiftRecordItem;
namespace net {
struct CSGetReceiveGiftRecordRes;
}

class PersonGiftPage : public PlayerPageBase {
public:
    void OnPageShowed(std::int32_t oldShowType, std::int32_t newShowType) override;

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;

private:
    void OnGiftRecordDataChanged(std::shared_ptr<const net::CSGetReceiveGiftRecordRes> res);
    void OnCharmChange();
    void Ask();
    void OnClickSendGiftBtn();

    bool m_init = false, m_isOld = true;  // the charm has changed since the gifts were asked for
    Ref<Label> m_textCharm, m_textTodayCharm;
    Ref<Button> m_btnSendGift;
    Ref<Node> m_goGift, m_tfGiftContent, m_itemGiftPage, m_scrollRecord, m_tfRecordNode, m_itemRecord, m_goNoGift;
    std::vector<Ref<GiftDividePage>> m_giftDivides;
    std::vector<Ref<GiftRecordItem>> m_recordItems;
};
