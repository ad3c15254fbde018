// Gives another player something: what, how many, and what it costs.
#pragma once
#include "engine/Life.h"
#include "ui/UIWindow.h"

class OtherPlayerData;
class PlayerHeadItem;
class SendCountItem;
class SendGiftItem;
struct ChatBaseData;
namespace ResDef {
struct SendGiftConfig;
}
namespace net {
struct CSRoleBaseShowData;
}

class SendGiftUI : public UIWindow {
public:
    void Init(const net::CSRoleBaseShowData& target);
    void Init(const ChatBaseData& target);
    void Init(const OtherPlayerData& target);

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    // Its body is in the .cpp file, so it can be used just there; other code calls an Init
    // overload.
    template <class Target> void ShowTarget(const Target& target, std::uint64_t roleId, const std::string& name);
    void SelectSendGiftID(std::uint32_t giftId);
    void Refresh();
    void ShowGiftList();
    void InitCountList();
    void InitDesc();
    void SelectCount(std::uint32_t count);
    void OnClickCount(SendCountItem& item);
    void OnClickSendBtn();

    // The amount is 0 until SelectCount sets it.
    std::uint32_t m_targetUin = 0, m_useNum = 0;
    // Empty until a gift is chosen. Refresh and OnClickSendBtn test it, while InitCountList,
    // InitDesc and SelectCount rely on it being set.
    Ref<const ResDef::SendGiftConfig> m_giftConfig;
    std::vector<Ref<SendGiftItem>> m_giftItems;
    // Belongs to the chosen gift: InitCountList fits the number of buttons to that gift's amounts
    // and binds their clicks anew.
    std::vector<Ref<SendCountItem>> m_sendCountItems;
    Ref<PlayerHeadItem> m_playerHeadItem;
    Ref<Node> m_tfGifts, m_itemGift, m_tfCount, m_itemCount, m_tfDesc;
    Ref<Label> m_textSendName, m_textItemInfo, m_textItemNum, m_textMeiLiVal, m_textHas, m_textCost;
    Ref<Image> m_imgItemIcon, m_imgCost;
};
