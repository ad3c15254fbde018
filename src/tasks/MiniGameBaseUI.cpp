/*
 * Carries what the small games share: InitData ties the window to its game, TaskComplete reports
 * the win, and AutoClose shrinks the window away. Once m_closeTweenId is set, a closing is under
 * way and neither of the last two does anything more. m_isWon covers the time between the last
 * move and the report, so that leaving early loses nothing.
 */
#include "tasks/MiniGameBaseUI.h"

#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "core/GameEvent.h"
#include "engine/Button.h"
#include "events/IBattleLogicEvent.h"
#include "events/IMiniGameUI.h"
#include "events/ITaskLogicEvent.h"
#include "resources/ParamConfigMgr.h"
#include "tasks/TaskConfigMgr.h"
#include "tasks/TaskSys.h"
#include "ui/AudioSys.h"
#include "ui/UIEffectHelper.h"
#include "ui/UIEffectSortingLayer.h"

using engine::Tween;

void MiniGameBaseUI::ScriptGenerator() { BindClick("m_btnClose", &MiniGameBaseUI::OnClickClose); }

void MiniGameBaseUI::OnClickClose() {
    // Must come before Close, so that the win is reported ahead of the end that OnDestroy tells.
    ReportWon();
    Close();
}
void MiniGameBaseUI::ReportWon() {
    if (m_isWon) TaskComplete(false, 0, true);
}

void MiniGameBaseUI::OnSortingOrderChg() {
    for (const auto& effects : node()->GetAllInChildren<UIEffectSortingLayer>()) effects->ResetLayer();
}

engine::Ref<engine::Node> MiniGameBaseUI::CreateEffect(std::uint32_t effectId, const Ref<Node>& parent) {
    Ref<Node> effect = UIEffectHelper::CreateUIEffectGoById(effectId, parent);
    // Comes after the creation, so that the new effect is there when the layers are set.
    parent->GetOrAdd<UIEffectSortingLayer>()->ResetLayer();
    return effect;
}

void MiniGameBaseUI::InitData(std::int32_t miniGameID) {
    GameEvent::Get<IBattleLogicEvent>()->BreakTouchMove();
    // OnInitDataAction reads its row through Config, which needs this id.
    m_miniGameID = miniGameID;
    OnInitDataAction();
    AddUIEvent(ITaskLogicEvent_Event::OnTaskDataChange, {this, &MiniGameBaseUI::LeaveWhatIsRepaired});
}

// Somebody else was quicker.
void MiniGameBaseUI::LeaveWhatIsRepaired() {
    const auto battle = BattleContext::CurBattle();
    const auto game = battle ? battle->TaskSys().GetMiniGameInfo(m_miniGameID) : nullptr;
    const auto config = game ? TaskConfigMgr::Instance().GetTaskConfig(game->TaskID) : nullptr;
    // Each lookup needs the one before, so a row here also means that there is a battle and a
    // game; the lines below rely on it.
    if (!config || config->Type != ResDef::TASK_TYPE_URGENT) return;
    const auto task = battle->TaskSys().GetTaskDataByID(game->TaskID);
    // The task is gone or no longer holds this game's NPC. The window closes without TaskComplete,
    // so no win is reported.
    if (!task || !task->CheckNpc(game->NPCID)) AutoClose(0);
}

void MiniGameBaseUI::OnDestroy() {
    GameEvent::Get<IMiniGameUI>()->OnMiniGameEnd(m_miniGameID);
    // A tween still waiting would otherwise call Close on a window that is gone.
    Tween::Cancel(m_closeTweenId);
}

engine::Ref<const ResDef::MiniGameBaseCfg> MiniGameBaseUI::Config() const { return TaskConfigMgr::Instance().GetMiniGameBaseCfg(m_miniGameID); }

void MiniGameBaseUI::TaskComplete(bool needAutoClose, float delayCloseTime, bool isShowTip) {
    if (m_closeTweenId != Tween::kNone) return;  // it is over already
    // Cleared so that ReportWon does not report the same win again when the window is closed by
    // hand.
    m_isWon = false;
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::MiniGameComplete);
    GameEvent::Get<IMiniGameUI>()->OnMiniGameComplete(m_miniGameID, isShowTip);
    if (needAutoClose) AutoClose(delayCloseTime);
}

void MiniGameBaseUI::ShowWhatIsBehind() {
    // From now on IsFullScreen says false, so this must be set before the manager works out again
    // what the window covers.
    m_shrinks = true;
    ChangeModalAlpha(0, {1, 1, 1});
    if (const auto manager = UIMgr()) manager->CoverAgain(*this);
}

void MiniGameBaseUI::AutoClose(float delayCloseTime) {
    // The id is kept from the start of the delay, so a second call during the wait does not start
    // another shrinking.
    if (m_closeTweenId != Tween::kNone || !node()) return;
    constexpr float kShrinkSeconds = 0.15f;
    // With the pivot at the middle of the lower edge, the window shrinks towards that point.
    node()->SetPivot({0.5f, 0});
    // A delay of 1 means one second plus the common wait, then 0.15 seconds of shrinking to
    // nothing, and only then Close.
    m_closeTweenId = Tween::Scale(node(), {}, kShrinkSeconds)
                         .Delay(delayCloseTime + ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::MiniGameCloseWaitTime))
                         .OnStart({this, &MiniGameBaseUI::ShowWhatIsBehind})
                         .OnComplete({static_cast<UIWindow*>(this), &UIWindow::Close})
                         .Id();
}
