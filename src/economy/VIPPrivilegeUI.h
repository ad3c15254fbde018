// The membership: what it gives at once, every day and as long as it lasts; its price, or today's reward.
#pragma once
#include "core/GameTimer.h"
#include "ui/UIWindow.h"

class VIPPrivilegeAwardItem;
class VIPPrivilegeItem;
namespace net {
// A declaration is enough here, because the list is only passed by reference.
struct CSBootyAwardList;
}

class VIPPrivilegeUI : public UIWindow {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    using Awards = std::vector<Ref<VIPPrivilegeAwardItem>>;
    void Refresh();
    void ShowPrivileges();
    // Takes the list to fill by reference and the parent as an argument, so the same method can
    // serve both m_rewardItems1 and m_rewardItems2.
    void ShowAwards(Awards& items, const Ref<Node>& parent, const net::CSBootyAwardList& awards, bool hasGot);
    void ShowTime();
    void OnSecond();
    void ShowLeftTime();
    void RefreshCost(bool reqUpdateWhenNull);
    // Goes through the ordinary cost refresh with the flag off, so a shop notice needs no display
    // code of its own.
    void OnShopDataChange() { RefreshCost(false); }
    void OnClickBuy();
    void OnClickGet();

    std::vector<Ref<VIPPrivilegeItem>> m_itemList;
    Awards m_rewardItems1, m_rewardItems2;
    std::uint32_t m_vipType = 1;
    std::int32_t m_leftTime = 0;  // seconds
    Ref<GameTimer> m_gameTimer;
    Ref<Node> m_rectRoot1, m_rectRoot2, m_tfHasGet1, m_tfHasGet2, m_itemReward, m_rectPrivilege, m_itemPrivilege;
    Ref<Label> m_textBuy, m_textTime;
    Ref<Button> m_btnBuy, m_btnGet;
};
