/*
 * Runs the main screen of a battle: what the player can do where he stands, hints, the map, the
 * waiting phase and the way out. Events mostly just say that something changed; the Refresh
 * methods then read the battle and the controlled actor afresh. OnCreate calls them once for what
 * was so before the window listened. Some parts push others aside: the vent arrows, the large map
 * and the waiting panel each hide buttons, through flags or through being visible, and the Refresh
 * methods weigh this together with the player's side. Clicks are passed on to the systems of the
 * battle.
 */
#include "BattleMainUI.h"

#include <algorithm>

#include "BattleMainSabotageBtn.h"
#include "BattleMainUIForceArrowPage.h"
#include "BattleMainUIPipelineArrowPage.h"
#include "BattlePlayerQuitUI.h"
#include "BattleWaitPlayerUI.h"
#include "MiniMapUIWidget.h"
#include "UniversalIndentityCardUI.h"
#include "battle/ActorDeadBodyCtrl.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/BattleMeetingSys.h"
#include "battle/EventSys.h"
#include "battle/GameNpc.h"
#include "battle/KillMgr.h"
#include "battle/TargetActorChecker.h"
#include "battle/TouchMove.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "economy/AdDataMgr.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/Phone.h"
#include "events/IBattleLogicEvent.h"
#include "events/IBattleUI.h"
#include "events/ICommUI.h"
#include "events/ITaskLogicEvent.h"
#include "login/DataCenterSys.h"
#include "match/MatchNetMgr.h"
#include "match/MatchSys.h"
#include "platform/DVyxLib.h"
#include "protocol/Adverts.h"
#include "resources/ParamConfigMgr.h"
#include "tasks/BattleTaskUI.h"
#include "ui/AudioSys.h"
#include "ui/ButtonTipTitleConfirmUI.h"
#include "ui/UICommonCfg.h"

static const RegisterWindow<BattleMainUI> registered;

namespace {

constexpr float kIdleAlpha = 0.5f;
constexpr std::int32_t kTextDeadWolf = 20100013, kTextDeadCivilian = 20100014, kTextMove = 20901019;

// No actor counts as no wolf, so the result of CtrlActor can be passed in unchecked.
bool IsWolf(const engine::Ref<GameActor>& actor) { return actor && actor->Side() == net::CS_PLAYER_SIDE_WOLF; }

}  // namespace

// ---- making

void BattleMainUI::ScriptGenerator() {
    BindAction(m_use, "Use", &BattleMainUI::OnClickUseBtn);
    BindAction(m_report, "Report", &BattleMainUI::OnClickReportBtn);
    BindAction(m_kill, "Kill", &BattleMainUI::OnClickKillBtn);
    BindClick(m_btnMiniMap, "m_btnMiniMap", &BattleMainUI::OnClickMiniMapBtn);
    BindClick(m_btnQuit, "m_btnQuit", &BattleMainUI::OnClickQuitBtn);
    BindClick(m_btnGM, "m_btnGM", &BattleMainUI::OnClickGMBtn);
    Bind(m_goKillCD, "m_btnKill/m_goKillCD");
    Bind(m_textKillCD, "m_btnKill/m_goKillCD/m_textKillCD");
    Bind(m_tfMap, "m_btnMiniMap/Mask/m_tfMap");
    Bind(m_tfTask, "m_tfTask");
    Bind(m_tfWait, "m_tfWait");
    Bind(m_tfIdentityCard, "m_tfIdentityCard");
    Bind(m_tfQuitTips, "m_tfQuitTips");
    Bind(m_tfSabotage, "m_tfSabotage");
    Bind(m_textHint, "m_textHint");
    Bind(m_textArea, "m_textArea");
    Bind(m_textKickCountDown, "m_textKickCountDown");
}

// Relies on one scheme of names: "Use" finds m_btnUse, m_btnUse/m_imgUse and m_btnUse/m_imgUseBkg.
void BattleMainUI::BindAction(ActionButton& action, std::string_view name, void (BattleMainUI::*clicked)()) {
    const std::string button = engine::Format("m_btn{0}", name);
    BindClick(action.button, button, clicked);
    Bind(action.icon, engine::Format("{0}/m_img{1}", button, name));
    Bind(action.background, engine::Format("{0}/m_img{1}Bkg", button, name));
}

void BattleMainUI::BindMemberProperty() {
    m_touchMove = CreateWidget<TouchMove>("m_rectTouch");
    m_taskUI = CreateWidgetByType<BattleTaskUI>(m_tfTask);
    m_waitPlayer = CreateWidgetByType<BattleWaitPlayerUI>(m_tfWait, false);
    m_identityCard = CreateWidgetByType<UniversalIndentityCardUI>(m_tfIdentityCard, false);
    m_playerQuit = CreateWidgetByType<BattlePlayerQuitUI>(m_tfQuitTips, false);
    const auto taskArrows = CreateWidget<BattleMainUIForceArrowPage>("m_itemForceTipArrowPage");
    m_pipelineArrowPage = CreateWidget<BattleMainUIPipelineArrowPage>("m_itemPipelineArrowPage");
    RefreshMinimapType();
    m_sabotageBtn = CreateWidgetByType<BattleMainSabotageBtn>(m_tfSabotage);
    // Has to follow the making of the task, touch and sabotage widgets, because some of the paths
    // lead to nodes inside them.
    taskArrows->SetKeepClear(PartsToKeepClear());
    m_btnGM->Owner().SetActive(engine::Phone::Instance().developer && !VyxPlatform::IsPcOrEditorPlatform() && !DVyxLib::IsSDKVersion());
    m_textHint->Owner().SetActive(false);
    m_textKickCountDown->Owner().SetActive(false);
}

// Several paths reach into child widgets, so a node renamed there must be renamed here too.
std::vector<UIBase::Ref<engine::Node>> BattleMainUI::PartsToKeepClear() const {
    std::vector<Ref<Node>> parts;
    for (const char* path :
         {"m_btnMiniMap", "m_textArea", "m_textHint", "m_textKickCountDown", "m_btnQuit", "m_btnGM", "m_btnUse", "m_btnReport", "m_btnKill",
          "m_rectTouch/TouchMove/TouchBG", "m_tfSabotage/BattleMainSabotageBtn/m_btnOpen", "m_tfSabotage/BattleMainSabotageBtn/m_goEventList",
          "m_tfTask/BattleTaskUI/m_rectProgressBkg", "m_tfTask/BattleTaskUI/m_btnDetails", "m_tfTask/BattleTaskUI/m_rectDetailsNode/m_rectUrgentTasks",
          "m_tfTask/BattleTaskUI/m_rectDetailsNode/m_goMainTaskInfo", "m_tfTask/BattleTaskUI/m_rectDetailsNode/m_rectNormalTasks"})
        parts.push_back(FindChild(path));
    return parts;
}

void BattleMainUI::RegisterEvent() {
    AddUIEvent(IBattleUI_Event::OnIntractTargetChg, {this, &BattleMainUI::OnIntractTargetChg});
    AddUIEvent(IBattleUI_Event::OnMiniMapShow, {this, &BattleMainUI::OnMiniMapShow});
    AddUIEvent(IBattleUI_Event::OnMiniMapClose, {this, &BattleMainUI::OnMiniMapClose});
    AddUIEvent(IBattleUI_Event::ShowMeetingEveUI, {this, &BattleMainUI::OnMeetingEve});
    AddUIEvent(IBattleUI_Event::OnBattleRoomStatusChange, {this, &BattleMainUI::RefreshWaitPlayerUI});
    AddUIEvent(IBattleUI_Event::UsePipeline, {this, &BattleMainUI::OnUsePipeline});
    AddUIEvent(IBattleUI_Event::OnCtrlActorChanged, {this, &BattleMainUI::OnCtrlActorChanged});
    AddUIEvent(IBattleUI_Event::OnBattlePlayerDataChg, {this, &BattleMainUI::OnBattlePlayerDataChg});
    AddUIEvent(IBattleLogicEvent_Event::KillCDChange, {this, &BattleMainUI::OnKillCDChange});
    AddUIEvent(IBattleUI_Event::OnCtrlActorDie, {this, &BattleMainUI::OnCtrlActorDie});
    AddUIEvent(ITaskLogicEvent_Event::OnTaskDataChange, {this, &BattleMainUI::RefreshHint});
    AddUIEvent(ITaskLogicEvent_Event::OnEventDataChange, {this, &BattleMainUI::OnEventDataChange});
    AddUIEvent(ICommUI_Event::AdWatchNotify, {this, &BattleMainUI::OnAdWatched});
    AddUIEvent(IBattleUI_Event::OnPlayerLeaveDataChange, {this, &BattleMainUI::OnPlayerLeave});
    AddUIEvent(IBattleUI_Event::OnKickTimeChange, {this, &BattleMainUI::StartKickCountDown});
}

void BattleMainUI::OnCreate() {
    const auto battle = BattleContext::CurBattle();
    // After a reconnect the player may stand beside something already; only changes are told.
    RefreshUseBtn(battle ? battle->TargetActorChecker().GetTargetNpc() : nullptr);
    RefreshKillBtn(battle && battle->TargetActorChecker().GetKillActor());
    RefreshReportBtn(battle && battle->TargetActorChecker().GetReportActor());
    RefreshKillBtnState();
    RefreshWaitPlayerUI();
    RefreshSabotageBtnState();
    // Comes last and goes over the sides, the map and the vent once more, for a player who already
    // has his figure. If he has none yet, the event brings him here later.
    OnCtrlActorChanged();
    // 0 stands for no map, and UpdateAreaName then does nothing.
    m_curMapID = battle ? battle->GetMapID() : 0;
    GameTimerMgr::Instance().CreateLoopTimer(m_areaNameTimer, "areaName", 0.1f, {this, &BattleMainUI::UpdateAreaName});
}

void BattleMainUI::OnVisible() {
    constexpr std::int32_t kMusic = 3;
    AudioSys::GameMgr().PlayUiBgm(kMusic);
}
void BattleMainUI::OnHidden() { GameEvent::Get<IBattleLogicEvent>()->BreakTouchMove(); }
// Both timers call into this window, so they end with it.
void BattleMainUI::OnDestroy() {
    GameTimerMgr::Instance().DestroyTimer(m_areaNameTimer);
    GameTimerMgr::Instance().DestroyTimer(m_kickTimer);
}
void BattleMainUI::OnUpdate() {
    if (m_showHits) m_pulse.Apply(*m_textHint);
    const auto self = BattleContext::CtrlActor();
    // Walking calls off the removal. The timer is tested first, so the actor's state matters only
    // once a countdown was started.
    if (m_kickTimer && self && self->CurrState() == ActorStateID::Move) StopKickCountDown();
}

// ---- what the player can do where he stands

void BattleMainUI::OnIntractTargetChg(Ref<GameActor> actor, TargetType type) {
    switch (type) {
        case TargetType::Npc: return RefreshUseBtn(actor);
        case TargetType::Kill: return RefreshKillBtn(static_cast<bool>(actor));
        case TargetType::Report: return RefreshReportBtn(static_cast<bool>(actor));
    }
}

void BattleMainUI::RefreshUseBtn(Ref<GameActor> target) {
    // Kept so that ShowVentArrows can draw the button again for the same target, as its icon
    // depends on the arrows.
    m_useTarget = target;
    // A target that is no GameNpc is treated like none: the default icon, faded, without
    // background.
    const auto npc = dynamic_cast<const GameNpc*>(target.Get());
    // The same vent offers to enter or to leave, depending on whether the arrows are already
    // shown.
    const bool leavesVent = npc && npc->GetNpcFuncType() == ResDef::SwapFunc && m_pipelineArrowPage->Visible();
    DSpriteHelper::SetSprite(m_use.icon, leavesVent ? "leave_vent" : npc ? npc->GetNpcInteractIcon() : "zjm_anniu_fangdajing");
    m_use.icon->SetAlpha(npc ? 1 : kIdleAlpha);
    DSpriteHelper::SetSprite(m_use.background, npc && npc->GetNpcFuncType() == ResDef::SwapFunc ? "zjm_anniu_hongse" : "zjm_anniu_lanse");
    m_use.background->SetEnabled(npc != nullptr);
}

void BattleMainUI::RefreshReportBtn(bool haveTarget) {
    m_report.icon->SetAlpha(haveTarget ? 1 : kIdleAlpha);
    m_report.background->SetEnabled(haveTarget);
}

void BattleMainUI::RefreshKillBtn(bool haveTarget) {
    // The alpha is touched only when having a target changes. The rest below is done on every
    // call, because the cooldown moves on while the target stays.
    if (std::exchange(m_haveKillTarget, haveTarget) != haveTarget) {
        m_kill.icon->SetAlpha(haveTarget ? 1 : kIdleAlpha);
        m_kill.button->Owner().Get<Image>()->SetAlpha(haveTarget ? 1 : kIdleAlpha);
    }
    const auto battle = BattleContext::CurBattle();
    const std::int32_t left = battle ? battle->KillMgr().GetCDLeftTime() : 0;
    // Lit only when a kill is possible at this moment: somebody is in reach and no time is left to
    // wait.
    m_kill.background->SetEnabled(haveTarget && left <= 0);

    const auto self = InPutSys::Instance().ControllActor();
    if (!self) return;
    // The dead see no countdown. With 12 left a living player reads 12, and at 0 the display goes
    // away. OnClickKillBtn goes by this flag too, so it is only as fresh as the last call of this
    // method.
    m_isInKillCD = left > 0 && !self->IsDead();
    m_goKillCD->SetActive(m_isInKillCD);
    if (m_isInKillCD) m_textKillCD->SetText(std::to_string(left));
}

void BattleMainUI::RefreshKillBtnState() { m_kill.button->Owner().SetActive(IsWolf(BattleContext::CtrlActor()) && !m_needHideKillBtn); }
void BattleMainUI::RefreshSabotageBtnState() {
    if (m_sabotageBtn) m_sabotageBtn->Show(IsWolf(BattleContext::CtrlActor()) && !m_needHideSabotageBtn && !m_pipelineArrowPage->Visible());
}
// Depends on whether the waiting panel is visible, so it has to run after that panel was shown or
// hidden.
void BattleMainUI::RefreshQuitBtnState() { m_btnQuit->Owner().SetActive(BattleContext::CtrlActor() && !m_needHideQuitBtn && !m_waitPlayer->Visible()); }

void BattleMainUI::OnClickUseBtn() {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    // Asks for the target anew and not for m_useTarget, so the press acts on what is in reach now.
    if (const auto npc = dynamic_cast<GameNpc*>(battle->TargetActorChecker().GetTargetNpc().Get())) npc->TryToInteract();
}

void BattleMainUI::OnClickReportBtn() {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    const auto body = battle->TargetActorChecker().GetReportActor();
    // Only an actor with a dead body component can be reported; for another one the press does
    // nothing.
    if (body && body->GetCmpt<ActorDeadBodyCtrl>()) battle->MeetingSys().BattleMeetingReq(net::CS_BATTLE_MEETING_TYPE_NORMAL, body->ActorID);
}

void BattleMainUI::OnClickKillBtn() {
    // Only the cooldown is checked here. No target is handed on, that is left to KillMgr.
    if (m_isInKillCD) return;
    if (const auto battle = BattleContext::CurBattle()) battle->KillMgr().StartKill();
}

// ---- the player himself

void BattleMainUI::OnBattlePlayerDataChg() {
    // All four turn on whether the actor is a wolf, and the hint also on whether he is dead.
    RefreshMinimapType();
    RefreshKillBtnState();
    RefreshHint();
    RefreshSabotageBtnState();
}

// Whoever comes back to a match gets his figure after the players' sides.
void BattleMainUI::OnCtrlActorChanged() {
    OnBattlePlayerDataChg();
    RefreshQuitBtnState();
    const auto self = BattleContext::CtrlActor();
    // Read from the actor and not from an event, so that somebody who gets his figure while inside
    // a vent has the arrows too.
    const bool isInVent = self && self->IsInPipeline();
    if (isInVent) m_pipelineArrowPage->SetCurPipeNpcID(self->CurrentPipeNpcId());
    ShowVentArrows(isInVent);
}

// They lead over the place of the sabotage buttons.
void BattleMainUI::ShowVentArrows(bool show) {
    // Comes first, because both calls below ask whether the arrows are visible: one hides the
    // sabotage button, the other changes the use icon.
    m_pipelineArrowPage->Show(show);
    RefreshSabotageBtnState();
    RefreshUseBtn(m_useTarget);
}

void BattleMainUI::OnCtrlActorDie() {
    // Lifts what HideForMiniMap set, so that the dead can leave even while the large map is open.
    m_needHideQuitBtn = false;
    RefreshQuitBtnState();
}

void BattleMainUI::OnUsePipeline(bool isEnter, std::int32_t npcID) {
    ShowVentArrows(isEnter);
    if (isEnter) m_pipelineArrowPage->SetCurPipeNpcID(npcID);
}
void BattleMainUI::OnMeetingEve(std::int32_t, std::int32_t) {
    ShowVentArrows(false);
    StopKickCountDown();
}

// The line at the bottom: what a sabotage does, or what a ghost can do.
void BattleMainUI::RefreshHint() {
    const auto self = BattleContext::CtrlActor();
    if (!self) return;
    // Wolves see the sabotage hint alive or dead, civilians only alive. A dead civilian starts
    // from 0 and so always falls through to the text for ghosts.
    std::int32_t text = IsWolf(self) || !self->IsDead() ? HintOfSabotage() : 0;  // ghosts repair nothing
    // A dead wolf gets his ghost text only while no sabotage is on. A dead civilian loses his once
    // his tasks are done, and the line disappears.
    if (!text && self->IsDead() && !IsCurrentActorTaskFinish()) text = IsWolf(self) ? kTextDeadWolf : kTextDeadCivilian;
    // OnUpdate lets the text pulse only while this is set.
    m_showHits = text != 0;
    m_textHint->Owner().SetActive(m_showHits);
    if (text) m_textHint->SetText(TextConfigMgr::Instance().GetText(text));
}

// Gives the id of the text, or 0 when no urgent repair is open. Only the first repair is looked
// at, and its event decides for all.
std::int32_t BattleMainUI::HintOfSabotage() const {
    constexpr std::int32_t kTextRepair = 20100016, kTextInTime = 20100019, kTextWolvesMayWin = 20100020, kTextDark = 20100021, kTextNoMap = 20100022;
    constexpr std::int32_t kForEver = 90000;
    const auto battle = BattleContext::CurBattle();
    const auto repairs = battle ? battle->TaskSys().GetTaskDataByNpcID(ResDef::TASK_TYPE_URGENT) : std::vector<TaskSys::Task>();
    if (repairs.empty()) return 0;
    const auto event = battle->EventSys().GetEventData(repairs.front()->EventID());
    const bool isWolf = IsWolf(BattleContext::CtrlActor());
    // An event with a LastTime of 30 runs out, so the wolves may win by it and the others must
    // hurry. From 90000 on it counts as having no end.
    if (event && event->SelfCfg->LastTime < kForEver) return isWolf ? kTextWolvesMayWin : kTextInTime;
    if (!isWolf) return kTextRepair;
    // Only wolves get this far. An event that is not found is worded like the loss of the map.
    return event && event->GetSubType() == ResDef::URGENT_EVENT_SUB_TYPE_CANDLE ? kTextDark : kTextNoMap;
}

// Whether a ghost has nothing left to do.
bool BattleMainUI::IsCurrentActorTaskFinish() const {
    const auto self = BattleContext::CtrlActor();
    const auto battle = BattleContext::CurBattle();
    // Wolves and the living are never finished in this sense, so RefreshHint keeps the ghost text
    // for a dead wolf.
    if (!battle || !self || !self->IsDead() || self->Side() != net::CS_PLAYER_SIDE_CIVILIAN) return false;
    const auto tasks = battle->TaskSys().GetTaskDataByNpcID(ResDef::TASK_TYPE_NORMAL);
    // The check for an empty list is needed, because all_of is true for one: a ghost whose tasks
    // are not known yet would seem to be done.
    return !tasks.empty() && std::ranges::all_of(tasks, [](const auto& task) { return task->GetTaskState() == net::TASK_STATE_FINISH; });
}

// ---- the phase of the match

void BattleMainUI::RefreshWaitPlayerUI() {
    const auto battle = BattleContext::CurBattle();
    const auto data = battle ? battle->GetSvrRoomStatusData() : nullptr;
    // Without data the status counts as INIT, which is not waiting, so the tasks and the map
    // button are shown.
    const std::int32_t status = data ? data->LevelStatus : net::CS_ROOM_STATUS_INIT;
    const bool isWaiting = status == net::CS_ROOM_STATUS_WAIT_PLAYER;
    m_waitPlayer->Show(isWaiting);
    if (isWaiting) m_waitPlayer->RefreshLeftTime();
    // After m_waitPlayer was switched above, since the quit button gives way to that panel.
    RefreshQuitBtnState();
    m_taskUI->Show(!isWaiting);
    m_btnMiniMap->Owner().SetActive(!isWaiting);
    // In these rooms the card is offered only during the wait, and only to those who have the item
    // in their bag. In other rooms it is left untouched.
    if (MatchSys::Instance().IsNormalRoom() || MatchSys::Instance().IsCustomRoom()) {
        const auto card = static_cast<std::uint32_t>(ParamConfigMgr::Instance().GetIntParam(FuncIdDef::WolfSideCardItemID));
        if (!isWaiting) m_identityCard->Show(false);
        else if (DataCenterSys::Instance().CurPlayerData()->BagData().GetInfoByItemId(card)) m_identityCard->Show(true);
    }
    // Only at the very start: who returns to a battle that has run for a while is not shown the
    // roles again. The data cannot be null here, as the status would then be INIT.
    if (status == net::CS_ROOM_STATUS_START_BATTLE && data->LevelStatusElapseTime <= 0) GameEvent::Get<IBattleUI>()->ShowRoleDistributionUI();
}

void BattleMainUI::OnPlayerLeave(std::string roleName) { m_playerQuit->DisplayPopTips(std::move(roleName)); }

// ---- who stands still for long is removed, unless he walks

void BattleMainUI::StartKickCountDown() {
    // A new time replaces a running countdown. If it is 0, or there is no battle, the old one just
    // ends.
    StopKickCountDown();
    const auto battle = BattleContext::CurBattle();
    m_countDownKickTime = battle ? battle->KickTime() : 0;
    if (m_countDownKickTime <= 0) return;
    m_textKickCountDown->Owner().SetActive(true);
    // The first number is shown at once, since the timer first ticks after a second.
    ShowKickCountDown();
    m_kickTimer = GameTimerMgr::Instance().CreateUnscaleLoopTimer("KickTimer", 1, {this, &BattleMainUI::UpdateKickCountDown});
}

void BattleMainUI::UpdateKickCountDown() {
    const auto battle = BattleContext::CurBattle();
    const bool isOver = !battle || battle->GetSvrRoomStatus() == net::CS_ROOM_STATUS_FINISH || battle->MeetingSys().IsMeetingBusy();
    // Counting before showing means that 0 is never seen: from 3 the player reads 3, 2, 1, and
    // then the text goes. Nobody is removed from here, the countdown only warns. The end of the
    // match or a meeting stops it early.
    if (--m_countDownKickTime <= 0 || isOver) return StopKickCountDown();  // a meeting may be heard of late, without its splash
    ShowKickCountDown();
}

// Now and then above a window that covers it, such as the mirrors.
void BattleMainUI::ShowKickCountDown() {
    constexpr std::int32_t kOften = 10;
    const std::string text = TextConfigMgr::Instance().GetText(kTextMove, m_countDownKickTime);
    m_textKickCountDown->SetText(text);
    // With 25 seconds the tip comes at 20 and at 10, and only while another window is on top.
    if (m_countDownKickTime % kOften == 0 && UISys::Mgr().GetTopWindowOfPlayer().Get() != this) UISys::Mgr().ShowTipMsg(text);
}

// Also called when nothing is running, by StartKickCountDown and OnMeetingEve.
void BattleMainUI::StopKickCountDown() {
    GameTimerMgr::Instance().DestroyTimer(m_kickTimer);
    m_textKickCountDown->Owner().SetActive(false);
}

// ---- the map

void BattleMainUI::RefreshMinimapType() {
    const MiniMapType type = IsWolf(BattleContext::CtrlActor()) ? MiniMapType::EventMap : MiniMapType::NormalMap;
    // This runs at every change of player data, so a map that already has the right type is kept.
    // For another type the widget is destroyed and made anew.
    if (m_miniMap && m_miniMap->GetCurMiniMapType() == type) return;
    if (m_miniMap) m_miniMap->Destroy();
    m_miniMap = CreateWidgetByType<MiniMapUIWidget>(m_tfMap);
    m_miniMap->Init(type, true, false);
}

void BattleMainUI::OnClickMiniMapBtn() {
    GameEvent::Get<IBattleUI>()->ShowMiniMap(IsWolf(BattleContext::CtrlActor()) ? MiniMapType::EventMap : MiniMapType::NormalMap, false);
}

// The three buttons in the loop are switched directly. Kill, sabotage and quit have conditions of
// their own, so they are hidden through flags: a refresh while the map is open would otherwise
// bring them back, and on closing they return only if their conditions hold.
void BattleMainUI::HideForMiniMap(bool hide) {
    for (const Ref<Button>& button : {m_btnMiniMap, m_report.button, m_use.button}) button->Owner().SetActive(!hide);
    m_textArea->SetEnabled(!hide);
    m_needHideKillBtn = m_needHideSabotageBtn = m_needHideQuitBtn = hide;
    RefreshKillBtnState();
    RefreshSabotageBtnState();
    RefreshQuitBtnState();
}

// Called by the timer ten times a second. Outside of any room the text is emptied.
void BattleMainUI::UpdateAreaName() {
    const auto self = BattleContext::CtrlActor();
    if (!self || m_curMapID == 0) return;
    const auto room = MiniMapHelper::CheckMapRoomInfo(m_curMapID, self->VyxPosition());
    m_textArea->SetText(room ? room->RoomName : "");
}

// ---- leaving

bool BattleMainUI::OnBackKey() {
    // The key first closes an open chat; only when there was none does it ask about leaving.
    if (!m_waitPlayer->CloseChat()) OnClickQuitBtn();
    return true;
}

// Who is out may go as he likes.
static bool CostsCredit() {
    const auto battle = BattleContext::CurBattle();
    const auto self = BattleContext::CtrlActor();
    return battle && battle->GetSvrRoomStatus() == net::CS_ROOM_STATUS_START_BATTLE && self && !self->IsDead();
}

// Asks before the player leaves, in one of two forms. Without an advert the left button cancels
// and has no action, while the right one leaves. With an advert the left one leaves at once and
// the right one plays it; leaving then follows in OnAdWatched. So the action for leaving sits at
// index 1 in the first form and at index 0 in the second.
void BattleMainUI::OnClickQuitBtn() {
    constexpr std::int32_t kTextLeave = 20100009, kTextLeaveForAdvert = 20320017, kTextJustLeave = 20320015, kTextWatch = 20320016, kTextCredit = 20901020;
    constexpr std::int32_t kCentred = 3;
    const auto text = [](std::int32_t id) { return TextConfigMgr::Instance().GetText(id); };
    AdDataMgr& adverts = AdDataMgr::Instance();
    const bool canShowAd = adverts.CanShowAd(net::AD_TYPE_HALFWAY_EXIT_AWARD);
    const Handler<> leave{&MatchNetMgr::Instance(), &MatchNetMgr::RequestGiveupBattleRoom};

    auto question = std::make_shared<ButtonTipTitleConfirmUIParam>();
    question->m_title = text(ID_LABEL_COMM_TIP);
    question->m_pivotType = kCentred;
    question->m_content = text(canShowAd ? kTextLeaveForAdvert : kTextLeave);
    if (CostsCredit()) question->m_content += "\n" + text(kTextCredit);
    if (!canShowAd) {
        question->m_arrBtnName = {text(ID_LABEL_COMM_CANCEL), text(ID_LABEL_COMM_CONFIRM), ""};
        question->m_arrBtnIcon = {"sy_button_red", "sy_button_blue", ""};
        question->m_arrBtnAction[1] = leave;
        return GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(question);
    }
    question->m_arrBtnName = {text(kTextJustLeave), text(kTextWatch), ""};
    question->m_arrBtnIcon = {"sy_button_blue", "sy_button_orange", ""};
    question->m_arrExtraIcon[1] = "gg_icon2";
    question->m_arrBtnAction[0] = leave;
    question->m_arrBtnAction[1] = {&adverts, [] { AdDataMgr::Instance().ShowAd(net::AD_TYPE_HALFWAY_EXIT_AWARD); }};
    adverts.LoadAdReadyEvent(net::AD_TYPE_HALFWAY_EXIT_AWARD);
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(question);
    // The dialog was asked for through an event, so it is looked up afterwards and styled only if
    // it is found.
    if (const auto dialog = UISys::Mgr().GetWindow<ButtonTipTitleConfirmUI>()) {
        dialog->SetBtnState(0, true, UICommonCfg::ParseColor("AAA9AA"), 22);
        dialog->SetBtnState(1, {0, 0, 0, 1});
    }
}

void BattleMainUI::OnAdWatched(std::int32_t adType) {
    // The second half of leaving by advert. The battle is checked again, as it may have ended
    // while the advert ran; other kinds of advert are ignored.
    if (adType == net::AD_TYPE_HALFWAY_EXIT_AWARD && BattleContext::CurBattle()) MatchNetMgr::Instance().RequestGiveupBattleRoom();
}

void BattleMainUI::OnClickGMBtn() { GameEvent::Get<ICommUI>()->ShowGmPannel(); }
