/*
 * Shows a text that slides up into place while it fades in, waits, then slides on upward while it
 * fades out. Init starts the run, a timer hands over to LeaveAni, and the end of the last move
 * closes the window.
 */
#include "TaskTip.h"

#include "core/GameTimerMgr.h"
#include "engine/Label.h"
#include "engine/Tween.h"
#include "resources/ParamConfigMgr.h"

using engine::Tween;

static const RegisterWindow<TaskTip> registered;

void TaskTip::ScriptGenerator() {
    m_rectText = m_go->FindDeep("m_textStr");
    m_textStr = m_rectText->Get<Label>();
}
// The timer calls back into this object, so it must not outlive the window.
void TaskTip::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_timer); }

void TaskTip::Init(std::string_view text) {
    if (std::exchange(m_isStart, true)) return;
    const ParamConfigMgr& params = ParamConfigMgr::Instance();
    m_posY = params.GetFloatParam(FuncIdDef::TaskTipMoveY);
    m_moveTime = params.GetFloatParam(FuncIdDef::TaskTipMoveTime);
    m_stopTime = params.GetFloatParam(FuncIdDef::TaskTipStopTime);
    m_textStr->SetText(text);
    StartAni();
}

void TaskTip::StartAni() {
    m_rectText->SetLocalPosition({0, -m_posY, 0});
    m_textStr->SetAlpha(0);
    Tween::MoveLocalY(m_rectText, 0, m_moveTime);
    Tween::Alpha(m_rectText, 1, m_moveTime);
    // The timer starts together with the rise, so the wait includes it: 0.6 and 0.8 seconds let
    // the leaving begin after 1.4.
    m_timer = GameTimerMgr::Instance().CreateOnceTimer("TaskTips", m_moveTime + m_stopTime, {this, &TaskTip::LeaveAni});
}
void TaskTip::LeaveAni() {
    Tween::Alpha(m_rectText, 0, m_moveTime);
    Tween::MoveLocalY(m_rectText, m_posY, m_moveTime).OnComplete({this, &TaskTip::Close});
}
