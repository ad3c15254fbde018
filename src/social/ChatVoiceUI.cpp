/*
 * Shows one of three parts over the chat: the microphone with its seconds while recording, a sign
 * for sending, or one for cancelling. It starts with the microphone, and the events TransformVoice
 * and CancelVoice switch to the others through ShowOnly.
 */
#include "social/ChatVoiceUI.h"

#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "engine/Label.h"
#include "events/IChatUI.h"
#include "login/DataCenterSys.h"
#include "match/MicFrames.h"
#include "meeting/MicItem.h"

static const RegisterWindow<ChatVoiceUI> registered;

void ChatVoiceUI::ScriptGenerator() {
    Bind(m_goVoice, "m_goVoice");
    m_micItem = CreateWidget<MicItem>("m_goVoice/m_itemVoice");
    Bind(m_textVoiceTime, "m_goVoice/m_textVoiceTime");
    Bind(m_goSend, "m_goSend");
    Bind(m_goCancel, "m_goCancel");
}

void ChatVoiceUI::RegisterEvent() {
    AddUIEvent(IChatUI_Event::TransformVoice, {this, &ChatVoiceUI::HandleTransformVoice});
    AddUIEvent(IChatUI_Event::CancelVoice, {this, &ChatVoiceUI::HandleCancelVoice});
}

void ChatVoiceUI::OnCreate() {
    ShowOnly(m_goVoice);
    constexpr std::int32_t kPlainMic = 4000;
    const std::int32_t worn = DataCenterSys::Instance().CurPlayerData()->DecorationData().Mic;
    // A player who wears no microphone has 0 here and gets the frames of kPlainMic.
    const MicFrames frames = MicFrames::Of(worn ? worn : kPlainMic);
    m_micItem->m_isUseImgSize = false;
    m_micItem->Init(frames.sprites, frames.frameTime, true);
    m_micItem->state = true;
    GameTimerMgr::Instance().CreateLoopTimer(m_timerTick, "chat voice ui", 1, {this, &ChatVoiceUI::CountRecordTime});
}
// The timer calls this window, so it must not outlive it.
void ChatVoiceUI::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_timerTick); }

// The first tick, after one second, shows 1. Counting goes on behind the other parts until the
// window is destroyed.
void ChatVoiceUI::CountRecordTime() { m_textVoiceTime->SetText(std::to_string(++m_voiceTime) + " " + TextConfigMgr::Instance().GetText(ID_LABEL_COMM_SECOND)); }

void ChatVoiceUI::ShowOnly(const Ref<Node>& part) {
    for (const Ref<Node>& each : {m_goVoice, m_goSend, m_goCancel}) each->SetActive(each == part);
}
