#include "tasks/MiniGameBaseUI.h"

#include "core/GameEvent.h"
#include "engine/Button.h"
#include "events/IBattleLogicEvent.h"
#include "events/IMiniGameUI.h"
#include "resources/ParamConfigMgr.h"
#include "tasks/TaskConfigMgr.h"
#include "ui/AudioSys.h"
#include "ui/UIEffectHelper.h"
#include "ui/UIEffectSortingLayer.h"

using engine::Tween;

void MiniGameBaseUI::ScriptGenerator() { BindClick("m_btnClose", &UIWindow::Close); }

void MiniGameBaseUI::OnSortingOrderChg() {
    for (const auto& effects : node()->GetAllInChildren<UIEffectSortingLayer>()) effects->ResetLayer();
}

engine::Ref<engine::Node> MiniGameBaseUI::CreateEffect(std::uint32_t effectId, const Ref<Node>& parent) {
    Ref<Node> effect = UIEffectHelper::CreateUIEffectGoById(effectId, parent);
    parent->GetOrAdd<UIEffectSortingLayer>()->ResetLayer();
    return effect;
}

void MiniGameBaseUI::InitData(std::int32_t miniGameID) {
    GameEvent::Get<IBattleLogicEvent>()->BreakTouchMove();
    m_miniGameID = miniGameID;
    OnInitDataAction();
}

void MiniGameBaseUI::OnDestroy() {
    GameEvent::Get<IMiniGameUI>()->OnMiniGameEnd(m_miniGameID);
    Tween::Cancel(m_closeTweenId);
}

engine::Ref<const ResDef::MiniGameBaseCfg> MiniGameBaseUI::Config() const { return TaskConfigMgr::Instance().GetMiniGameBaseCfg(m_miniGameID); }

void MiniGameBaseUI::TaskComplete(bool needAutoClose, float delayCloseTime, bool isShowTip) {
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::MiniGameComplete);
    GameEvent::Get<IMiniGameUI>()->OnMiniGameComplete(m_miniGameID, isShowTip);
    if (needAutoClose) AutoClose(delayCloseTime);
}

void MiniGameBaseUI::ShowWhatIsBehind() {
    m_shrinks = true;
    ChangeModalAlpha(0, {1, 1, 1});
    if (const auto manager = UIMgr()) manager->CoverAgain(*this);
}

void MiniGameBaseUI::AutoClose(float delayCloseTime) {
    if (m_closeTweenId != Tween::kNone || !node()) return;
    constexpr float kShrinkSeconds = 0.15f;
    node()->SetPivot({0.5f, 0});
    m_closeTweenId = Tween::Scale(node(), {}, kShrinkSeconds)
                         .Delay(delayCloseTime + ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::MiniGameCloseWaitTime))
                         .OnStart({this, &MiniGameBaseUI::ShowWhatIsBehind})
                         .OnComplete({static_cast<UIWindow*>(this), &UIWindow::Close})
                         .Id();
}
