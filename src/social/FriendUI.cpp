/*
 * Fills the friends window with three pages behind tabs, opens the page asked for and shows red
 * marks on two of the tabs. BindMemberProperty creates the SwitchPageMgr through which the other
 * methods work, so it has to run before Init and before a red-mark event arrives. The marks come
 * as events with a bool, which the two Refresh methods pass on to the tab concerned.
 */
#include "social/FriendUI.h"

#include "core/TextConfigMgr.h"
#include "events/ICommUI.h"
#include "events/IFriendUI.h"
#include "social/AddFriendPage.h"
#include "social/FriendApplyPage.h"
#include "social/FriendMgr.h"
#include "social/MyFriendPage.h"

static const RegisterWindow<FriendUI> registered;

void FriendUI::ScriptGenerator() {
    BindClick("m_btnClose", &FriendUI::Close);
    BindClick("m_btnHome", &FriendUI::OnClickHomeBtn);
    Bind(m_tftabroot, "m_tftabroot");
    Bind(m_itemTab, "m_tftabroot/m_itemTab");
    Bind(m_rectPageNode, "m_rectPageNode");
}

void FriendUI::BindMemberProperty() {
    using Tab = FriendUITabType;
    constexpr std::int32_t kTextFriends = 20190001, kTextRequests = 20190002, kTextAdd = 20190003;
    // This node is handed to CreatTab below as the pattern for the tabs, so it is not shown
    // itself.
    m_itemTab->SetActive(false);
    m_switchPageMgr = engine::Make<SwitchPageMgr>(m_tftabroot, m_rectPageNode, this);
    BindPage<MyFriendPage>(Tab::MyFriend, kTextFriends);
    BindPage<AddFriendPage>(Tab::AddFriend, kTextAdd);
    BindPage<FriendApplyPage>(Tab::ApplyList, kTextRequests);
    m_switchPageMgr->CreatTab<SwitchTabItem>(static_cast<std::int32_t>(Tab::MyFriend), m_itemTab, true);
    SetTabImages(Tab::MyFriend, "hy_icon_wdhy");
    SetTabImages(Tab::AddFriend, "hy_icon_tjhy");
    SetTabImages(Tab::ApplyList, "hy_icon_sqlb");
}

// The number of the enum value is the key of the page: MyFriend is 1, ApplyList 2, AddFriend 3.
// Init, the images and the red marks must use the same key.
template <class Page> void FriendUI::BindPage(FriendUITabType type, std::int32_t name) {
    m_switchPageMgr->BindChildPage<Page>(static_cast<std::int32_t>(type), TextConfigMgr::Instance().GetText(name));
}
void FriendUI::SetTabImages(FriendUITabType type, std::string_view image) {
    // Each tab takes a pair of images: "hy_icon_wdhy" brings "hy_icon_wdhy_1" with it.
    m_switchPageMgr->UpdateTabImage(static_cast<std::int32_t>(type), image, std::string(image) + "_1");
}

void FriendUI::RegisterEvent() {
    AddUIEvent(IFriendUI_Event::UpdateGetCoinRedNote, {this, &FriendUI::RefreshMyFriendRed});
    AddUIEvent(IFriendUI_Event::UpdateApplyRedNote, {this, &FriendUI::RefreshApplyFriendRed});
}

void FriendUI::Init(FriendUITabType type) {
    const auto id = static_cast<std::int32_t>(type);
    // BlankFriend, for one, is 4 and has no page here, so the switch is skipped; the red marks are
    // still checked.
    if (m_switchPageMgr->ContainsChildPage(id)) m_switchPageMgr->SwichPage(id);
    FriendMgr::Instance().CheckAllRedNote(true);
}

void FriendUI::RefreshMyFriendRed(bool show) { m_switchPageMgr->SetTabRedNode(static_cast<std::int32_t>(FriendUITabType::MyFriend), show); }
void FriendUI::RefreshApplyFriendRed(bool show) { m_switchPageMgr->SetTabRedNode(static_cast<std::int32_t>(FriendUITabType::ApplyList), show); }

void FriendUI::OnClickHomeBtn() {
    Close();
    GameEvent::Get<ICommUI>()->ShowGameMainUI();
}
