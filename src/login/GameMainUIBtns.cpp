/*
 * Gives the lobby buttons their clicks and, where they have them, their own conditions for showing
 * and for the red point. A click hands over to a window or an event interface, except for the
 * store page, which sends a message to the platform layer. Events re-run CheckFuncOpen of the base
 * when the visibility may have changed, or just RefreshRedPoint when only the news did, and the
 * base then asks CanShow and HasNew here. The state behind the answers stays in the managers, so
 * the buttons keep no copy that could grow stale.
 */
#include "login/GameMainUIBtns.h"

#include <algorithm>

#include "core/BaseConfigInfo.h"
#include "core/TemporaryDataMgr.h"
#include "core/VyxPlatform.h"
#include "economy/ActivityDataMgr.h"
#include "economy/AdDataMgr.h"
#include "economy/InformationUI.h"
#include "economy/ShopSys.h"
#include "economy/SuggestNetMgr.h"
#include "engine/Image.h"
#include "events/IActorLogicEvent.h"
#include "events/IBagUI.h"
#include "events/ICommUI.h"
#include "events/IFriendUI.h"
#include "events/IMatchUI.h"
#include "events/IShopLogicEvent.h"
#include "events/IShopUI.h"
#include "events/ISuggestUI.h"
#include "login/DataCenterSys.h"
#include "login/NoviceGuideUI.h"
#include "platform/DVyxLib.h"
#include "protocol/Adverts.h"
#include "social/FriendMgr.h"
#include "social/ShareDataMgr.h"
#include "social/ShareUI.h"
#include "ui/UISys.h"

// ---- right

void GameMainUIShopBtn::RegisterEvent() { AddUIEvent(IShopLogicEvent_Event::OnShopItemChange, {this, &GameMainUIBtnBase::CheckFuncOpen}); }
bool GameMainUIShopBtn::HasNew() const { return ShopSys::Instance().ShopIsCanGetFree(); }
void GameMainUIShopBtn::Onclick() {
    constexpr std::int32_t kFirstTab = 1;
    GameEvent::Get<IShopUI>()->ShowShopUI(kFirstTab);
}

void GameMainUIFashionBtn::RegisterEvent() {
    // Neither event bears on whether the button shows, so the point alone is refreshed.
    AddUIEvent(IBagUI_Event::UpdateBagRedNode, {this, &GameMainUIBtnBase::RefreshRedPoint});
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerBagDataChange, {this, &GameMainUIBtnBase::RefreshRedPoint});
}
bool GameMainUIFashionBtn::HasNew() const {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    // Before there is a player the && yields false, which means no red point instead of an access
    // through null.
    return player && player->BagData().CheckAllRed();
}
void GameMainUIFashionBtn::Onclick() { GameEvent::Get<IBagUI>()->ShowBagMainUI(); }

namespace {

// One button stands for three kinds of advert: it shows when just one of them can be shown, and
// one with news is enough for the red point.
constexpr std::int32_t kBoxAdverts[] = {net::AD_TYPE_FREE_BOX_EPIC, net::AD_TYPE_FREE_BOX_RARE, net::AD_TYPE_FREE_BOX_LEGEND};

}  // namespace

void GameMainUIAdFreeBoxBtn::RegisterEvent() {
    AddUIEvent(ICommUI_Event::AdDataChg, {this, [this] {
                                              // This comes first because new advert data can
                                              // change whether the button shows. It refreshes the
                                              // point of a visible button only; the call after it
                                              // does so for a hidden one too.
                                              CheckFuncOpen();
                                              RefreshRedPoint();
                                          }});
    // The value that comes with the event is ignored, since HasNew looks over the whole list of
    // adverts again.
    AddUIEvent(ICommUI_Event::AdWatchNotify, {this, [this](std::int32_t) { RefreshRedPoint(); }});
}
void GameMainUIAdFreeBoxBtn::OnCreate() {
    // The base has to run as well, or the button would have neither click nor icon. The image
    // disabled next is the one bound to BG, not the icon background that the constructor's flag
    // controls.
    GameMainUIBtnBase::OnCreate();
    m_imgBg->SetEnabled(false);
}
bool GameMainUIAdFreeBoxBtn::CanShow() const {
    return std::ranges::any_of(kBoxAdverts, [](std::int32_t type) { return AdDataMgr::Instance().CanShowAd(type); });
}
bool GameMainUIAdFreeBoxBtn::HasNew() const {
    return std::ranges::any_of(kBoxAdverts, [](std::int32_t type) { return AdDataMgr::Instance().CheckRedPoint(type); });
}
void GameMainUIAdFreeBoxBtn::Onclick() { UISys::Mgr().ShowWindow("AdFreeBoxUI"); }

void GameMainUIOppoMoreBtn::OnCreate() {
    GameMainUIBtnBase::OnCreate();
    m_imgBg->SetEnabled(false);
}
bool GameMainUIOppoMoreBtn::CanShow() const { return VyxPlatform::IsOppoChannel(); }
void GameMainUIOppoMoreBtn::Onclick() {
    constexpr std::int32_t kCustomData = 1000;
    DVyxLib::DealMessage(kCustomData, R"({"CustomDataType":"oppomore"})");
}

// ---- left

void GameMainUITeamBtn::Onclick() { GameEvent::Get<IMatchUI>()->ShowTeamInviteUI(); }

void GameMainUIFriendBtn::RegisterEvent() {
    // The flag that comes with the event is not used; HasNew asks FriendMgr for the current state.
    AddUIEvent(IFriendUI_Event::UpdateHomeRedNote, {this, [this](bool) { RefreshRedPoint(); }});
}
bool GameMainUIFriendBtn::HasNew() const { return FriendMgr::Instance().CheckAllRedNote(false); }
void GameMainUIFriendBtn::Onclick() { GameEvent::Get<IFriendUI>()->ShowFriendUI(FriendUITabType::MyFriend); }

// ---- top

void GameMainUIGuideBtn::Onclick() { NoviceGuideUI::Open(); }

bool GameMainUIShareBtn::CanShow() const { return ShareDataMgr::Instance().isShareOpen(net::SHARE_TYPE_GAME_MAIN); }
void GameMainUIShareBtn::Onclick() {
    // Init needs the opened window, so it follows ShowWindow, and a null result is skipped. The
    // cast is unchecked and relies on the name "ShareUI" yielding a ShareUI.
    if (const Ref<UIWindow> share = UISys::Mgr().ShowWindow("ShareUI")) static_cast<ShareUI&>(*share).Init(net::SHARE_TYPE_GAME_MAIN, 0);
}

bool GameMainUIInformationBtn::CanShow() const { return ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ACTIVITY_TYPE_H5) && !VyxPlatform::IsChannelBag(); }
void GameMainUIInformationBtn::Onclick() { UISys::Mgr().ShowWindow<InformationUI>(); }

void GameMainUISuggestBtn::RegisterEvent() { AddUIEvent(ISuggestUI_Event::RefreshSuggestUI, {this, &GameMainUIBtnBase::CheckFuncOpen}); }
bool GameMainUISuggestBtn::CanShow() const {
    // This is false in one case, Android in the CN area. CN on another platform gives true, and so
    // does Android in another area.
    const bool hasStore = BaseConfigInfo::LocalAreaType != LocalAreaType::CN || !VyxPlatform::IsAndroidPlatform();
    const SuggestNetMgr& reviews = SuggestNetMgr::Instance();
    // The player is tested first, so the review state is not asked before there is one.
    return DataCenterSys::Instance().CurPlayerData() && hasStore && reviews.CheckPingLunActOpen() && reviews.CanGetAward();
}
void GameMainUISuggestBtn::Onclick() { UISys::Mgr().ShowWindow("SuggestUI"); }
