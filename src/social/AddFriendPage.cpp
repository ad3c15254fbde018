/*
 * Builds a page of tabs for finding friends and leaves the switching between the child pages to
 * m_switchPageMgr. Search and recent games are bound in any case. The nearby page is bound only
 * when a flag is set and the platform is not iOS, and choosing it leads back to the previous tab
 * with a tip.
 */
#include "social/AddFriendPage.h"

#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "social/FriendUITabType.h"
#include "social/NearbyPlayerFriendPage.h"
#include "social/RecentlyGameFriendPage.h"
#include "social/SearchFriendPage.h"
#include "ui/UICommonCfg.h"
#include "ui/UISys.h"

namespace {
constexpr auto kSearch = static_cast<std::int32_t>(FriendUITabType::AddFriend), kRecent = static_cast<std::int32_t>(FriendUITabType::RecentlyGame),
               kNearby = static_cast<std::int32_t>(FriendUITabType::NearbyPlayer);
constexpr std::int32_t kTextSearch = 20190003, kTextRecent = 20190023, kTextNearby = 20190024;
}  // namespace

void AddFriendPage::ScriptGenerator() {
    Bind(m_tftabroot, "m_tftabroot");
    Bind(m_itemTab, "m_tftabroot/m_itemTab");
    Bind(m_rectPage, "m_rectPage");
}

void AddFriendPage::BindMemberProperty() {
    auto text = [](std::int32_t id) { return TextConfigMgr::Instance().GetText(id); };
    // This node is handed to CreatTab below as the pattern for the tabs, so it is hidden itself.
    m_itemTab->SetActive(false);
    m_switchPageMgr = engine::Make<SwitchPageMgr>(m_tftabroot, m_rectPage, this);
    m_switchPageMgr->BindChildPage<SearchFriendPage>(kSearch, text(kTextSearch));
    m_switchPageMgr->BindChildPage<RecentlyGameFriendPage>(kRecent, text(kTextRecent));
    // The handler is added together with the page, as it acts on kNearby alone.
    if (UICommonCfg::ShowsComingSoon && !VyxPlatform::IsIosPlatform()) {
        m_switchPageMgr->BindChildPage<NearbyPlayerFriendPage>(kNearby, text(kTextNearby));
        m_switchPageMgr->SwitchAction().Add({this, &AddFriendPage::OnSwitchAction});
    }
    m_switchPageMgr->CreatTab<SwitchTabItem>(kSearch, m_itemTab, true);
}

// Nobody is known to be nearby yet.
void AddFriendPage::OnSwitchAction(std::int32_t oldType, std::int32_t newType) {
    if (newType != kNearby) return;
    // Should this switch raise the action again, newType is then the earlier tab and not kNearby,
    // so the check above ends it there.
    m_switchPageMgr->SwichPage(oldType);
    UISys::Mgr().ShowTipMsg(ID_TIPS_NOT_OPEN);
}
