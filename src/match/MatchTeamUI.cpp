/*
 * Builds the tabs of the team window and opens it on the one with everybody. The same page class
 * serves each tab; the number it is bound under, a FriendUITabType, tells the pages apart.
 * BindMemberProperty makes the page manager and its tabs, which OnCreate then relies on to choose
 * the first page. Opening and closing each play their own sound.
 */
#include "match/MatchTeamUI.h"

#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "engine/Button.h"
#include "match/MatchTeamPage.h"
#include "social/FriendUITabType.h"
#include "ui/AudioSys.h"
#include "ui/UICommonCfg.h"

static const RegisterWindow<MatchTeamUI> registered;

namespace {
constexpr auto kAll = static_cast<std::int32_t>(FriendUITabType::ALL), kFriends = static_cast<std::int32_t>(FriendUITabType::MyFriend),
               kRecent = static_cast<std::int32_t>(FriendUITabType::RecentlyGame), kNearby = static_cast<std::int32_t>(FriendUITabType::NearbyPlayer);
}

void MatchTeamUI::ScriptGenerator() {
    BindClick("m_btnClose", &MatchTeamUI::Close);
    Bind(m_tftabroot, "m_tftabroot");
    Bind(m_itemTab, "m_tftabroot/m_itemTab");
    Bind(m_rectPageNode, "m_rectPageNode");
}

void MatchTeamUI::BindMemberProperty() {
    // Decides about both the nearby tab and the handler that turns the player away from it, so
    // neither exists without the other.
    const bool hasNearby = UICommonCfg::ShowsComingSoon && !VyxPlatform::IsIosPlatform();
    auto text = [](std::int32_t id) { return TextConfigMgr::Instance().GetText(id); };
    m_switchPageMgr = engine::Make<SwitchPageMgr>(m_tftabroot, m_rectPageNode, this);
    m_switchPageMgr->BindChildPage<MatchTeamPage>(kAll, text(ID_LABEL_MATCH_TEAM_ALL));
    m_switchPageMgr->BindChildPage<MatchTeamPage>(kFriends, text(ID_LABEL_MATCH_TEAM_FRIEND));
    m_switchPageMgr->BindChildPage<MatchTeamPage>(kRecent, text(ID_LABEL_MATCH_TEAM_RECENT));
    if (hasNearby) m_switchPageMgr->BindChildPage<MatchTeamPage>(kNearby, text(ID_LABEL_MATCH_TEAM_NEAR));
    m_switchPageMgr->CreatTab<MatchTeamUITab>(kFriends, m_itemTab, true);
    if (hasNearby) m_switchPageMgr->SwitchAction().Add({this, &MatchTeamUI::OnSwitchAction});
}

void MatchTeamUI::OnCreate() {
    m_switchPageMgr->SwichPage(kAll);
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundLaChu);
}
void MatchTeamUI::OnDestroy() { AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundShouQi); }

// Nobody is known to be nearby yet.
void MatchTeamUI::OnSwitchAction(std::int32_t, std::int32_t newType) {
    if (newType != kNearby) return;
    // Should this switch be reported here too, the check above ends it, since the new type is then
    // kAll.
    m_switchPageMgr->SwichPage(kAll);
    UISys::Mgr().ShowTipMsg(ID_TIPS_NOT_OPEN);
}
