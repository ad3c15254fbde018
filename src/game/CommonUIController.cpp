/*
 * Turns game events into windows: RegUIMessage subscribes the controller, and from then on an
 * event opens, fills or closes a window through UISys. Events that merely open a window go through
 * a table of names; the others have a handler, which usually shows the window and then passes it
 * the event's data. Some handlers first decide whether there is anything to show, so an event does
 * not guarantee a window.
 */
#include "CommonUIController.h"

#include <algorithm>

#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "economy/AdDataMgr.h"
#include "economy/GetRewardUI.h"
#include "events/ICommUI.h"
#include "login/GameWorldTip.h"
#include "match/MatchSys.h"
#include "progression/ConfirmLanguageUI.h"
#include "protocol/Chat.h"
#include "protocol/Shop.h"
#include "resources/ItemConfigMgr.h"
#include "social/FriendAliasNameUI.h"
#include "social/PlayerOperatorPanel.h"
#include "social/ReportPlayerUI.h"
#include "ui/CommonExplainUI.h"
#include "ui/UISys.h"

// Exists for its constructor, which runs during static initialisation; nothing here reads the
// variable afterwards.
static const RegisterController<CommonUIController> registered;

namespace {

// None while the game has no such window.
template <class T> engine::Ref<T> Show() { return static_cast<T*>(UISys::Mgr().ShowWindow(engine::ClassName<T>()).Get()); }

}  // namespace

void CommonUIController::RegUIMessage() {
    using Events = ICommUI_Event;
    // The table lives only for this call and refers to the event ids without copying them.
    const std::pair<const EventId<>&, const char*> plain[] = {
        {Events::ShowChangeNameUI, "ChangeNameUI"},         {Events::ShowSettingUI, "SettingUI"},           {Events::ShowChangeLanguageUI, "LanguageUI"},
        {Events::ShowSelectMatchAgeUI, "SelectMatchAgeUI"}, {Events::ShowExchangeCodeUI, "ExchangeCodeUI"}, {Events::ShowFeedBackUI, "FeedBackUI"},
        {Events::ShowDivisionMainUI, "DivisionMainUI"},     {Events::ShowMatchPoolUI, "MatchPoolUI"},
    };
    // The init capture copies the pointer, so the listener does not depend on the loop variable.
    // The pointer outlives the table because it points to a string literal.
    for (const auto& [event, window] : plain) GameEvent::AddListener(event, {this, [window = window] { UISys::Mgr().ShowWindow(window); }});

    GameEvent::AddListener(Events::ShowGetRewardUI, {this, &CommonUIController::ShowGetRewardUI});
    GameEvent::AddListener(Events::ShowGameWorldTip, {this, &CommonUIController::ShowGameWorldTip});
    GameEvent::AddListener(Events::CloseChangeNameUI, {this, &CommonUIController::CloseChangeNameUI});
    GameEvent::AddListener(Events::ShowConfirmLanguageUI, {this, &CommonUIController::ShowConfirmLanguageUI});
    GameEvent::AddListener(Events::ShowExplainUI, {this, &CommonUIController::ShowExplainUI});
    GameEvent::AddListener(Events::ShowAdAddGoldUI, {this, &CommonUIController::ShowAdAddGoldUI});
    GameEvent::AddListener(Events::ShowChangeFriendAliasUI, {this, &CommonUIController::ShowChangeFriendAliasUI});
    GameEvent::AddListener(Events::ReportPlayer, {this, &CommonUIController::ReportPlayer});
    GameEvent::AddListener(Events::ShowPlayerOperatorPanel, {this, &CommonUIController::ShowPlayerOperatorPanel});
}

// Opens the window only when at least one award would be visible in it. With bShowExp false, a
// list of nothing but type 2 opens nothing, while the same list with true does; an empty list
// opens nothing either way.
void CommonUIController::ShowGetRewardUI(std::shared_ptr<const net::CSBootyAwardList> awardList, bool bShowExp) {
    constexpr std::int32_t kExperience = 2;
    // The count in the message and the size of the container are separate values, so the smaller
    // one bounds the scan: a count of 5 with 3 stored items looks at 3.
    const auto count = std::min<std::size_t>(awardList->AwardItemCnt, awardList->AwardItem.size());
    const bool hasSome = std::any_of(awardList->AwardItem.begin(), awardList->AwardItem.begin() + static_cast<std::ptrdiff_t>(count),
                                     [&](const auto& award) { return bShowExp || award.AwardItemType != kExperience; });
    if (!hasSome) return;
    // The window gets the whole list, experience included, and the flag along with it; the check
    // above filters nothing out.
    if (auto window = Show<GetRewardUI>()) window->Init(awardList, bShowExp);
}

void CommonUIController::ShowGameWorldTip(std::shared_ptr<const net::CSBroadcastNotifyRes> msg) {
    if (!CheckShowWorldTip(*msg)) return;
    // Whoever was removed from his party reads it at once, in whatever window he is.
    if (MatchSys::Instance().HasJustLeft() && GameWorldTip::IsCovered()) return UISys::Mgr().ShowTipMsg(msg->Msg);
    UISys::Mgr().ShowWindow<GameWorldTip>()->AddMessage(msg);
}

// In a match only what concerns two of its players.
bool CommonUIController::CheckShowWorldTip(const net::CSBroadcastNotifyRes& msg) {
    const auto battle = BattleContext::CurBattle();
    // Outside a battle there is no filter, and every message passes.
    if (!battle) return true;
    // Ids arrive signed but are looked up unsigned, so the cast restores large ones: -294967296
    // becomes 4000000000.
    auto plays = [&](std::int32_t uin) { return static_cast<bool>(battle->GetRoomPlayerInfoByUin(static_cast<std::uint32_t>(uin))); };
    // The count must be above 3 because the entries 2 and 3 are read, and the order of the tests
    // keeps them unread otherwise: a count of 3 ends in false before either lookup. Both players
    // have to be in the room; one is not enough.
    return msg.Type == 1 && msg.SpecParamCnt > 3 && plays(msg.SpecParam[2]) && plays(msg.SpecParam[3]);
}

// The name must stay the one under which RegUIMessage opens this window.
void CommonUIController::CloseChangeNameUI() { UISys::Mgr().CloseWindow("ChangeNameUI"); }
void CommonUIController::ShowConfirmLanguageUI(std::int32_t languageId) { UISys::Mgr().ShowWindow<ConfirmLanguageUI>()->Init(languageId); }
// The event has to carry a param, as it is dereferenced here.
void CommonUIController::ShowExplainUI(std::shared_ptr<CommonExplainParam> param) { UISys::Mgr().ShowWindow<CommonExplainUI>()->InitUI(*param); }

void CommonUIController::ShowAdAddGoldUI() {
    constexpr std::int32_t kGoldByHand = 9;
    // When no ad can be shown, the player gets gold's explanation from the item configuration as a
    // tip instead; without an entry for gold nothing appears.
    if (AdDataMgr::Instance().CanShowAd(kGoldByHand)) UISys::Mgr().ShowWindow("AdAddGoldUI");
    else if (const auto gold = ItemConfigMgr::Instance().GetCurrencyTypeCfg(ResDef::CURRENCY_GOLD)) UISys::Mgr().ShowTipMsg(gold->Explanation);
}

void CommonUIController::ShowChangeFriendAliasUI(std::uint64_t roleId) {
    // Show gives none while the window does not exist, and the request is then dropped without a
    // message. The two handlers below do the same.
    if (auto window = Show<FriendAliasNameUI>()) window->Init(roleId);
}
void CommonUIController::ReportPlayer(std::shared_ptr<ReportPlayerParam> data, bool isInBattle) {
    if (auto window = Show<ReportPlayerUI>()) window->Init(data, isInBattle);
}
void CommonUIController::ShowPlayerOperatorPanel(std::shared_ptr<PlayerOperatorParam> param) {
    if (auto window = Show<PlayerOperatorPanel>()) window->Init(param);
}
