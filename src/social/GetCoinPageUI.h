// Coins that friends have sent, to be collected one by one or all at once.
#pragma once
#include "social/ContactListWidget.h"
#include "ui/UIWindow.h"

class GetCoinItem;

class GetCoinPageUI : public UIWindow {
public:
    // Thanks a friend with coins, if that is allowed today.
    static void SendBack(std::uint32_t uin, bool showTip);

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override { UpdateInfo(); }

private:
    void UpdateInfo();
    void OnClickAllGetBtn();
    void GetCoinSuccCb(std::uint32_t uin);

    Ref<ContactListWidget<GetCoinItem>> m_loopScrollWidget;
    FriendMgr::ContactList m_itemListCb;  // whose coins are being collected
    Ref<Label> m_textRemainNum;
    Ref<Node> m_goEmpty;
    Ref<Button> m_btnAllGet;
};
