// What stands over the chat while a voice message is recorded and sent.
#pragma once
#include "core/GameTimer.h"
#include "ui/UIWindow.h"

class MicItem;

class ChatVoiceUI : public UIWindow {
protected:
    ModalType GetModalType() const override { return ModalType::TransparentHaveClose; }
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    void CountRecordTime();
    void HandleTransformVoice() { ShowOnly(m_goSend); }
    void HandleCancelVoice() { ShowOnly(m_goCancel); }
    // Expects one of the three nodes m_goVoice, m_goSend and m_goCancel; anything else would hide
    // them all.
    void ShowOnly(const Ref<Node>& part);

    // Counts the ticks of m_timerTick for display only. ChatVoiceMgr measures the length of the
    // recording by itself.
    std::int32_t m_voiceTime = 0;  // seconds
    Ref<GameTimer> m_timerTick;
    Ref<MicItem> m_micItem;
    Ref<Node> m_goVoice, m_goSend, m_goCancel;
    Ref<Label> m_textVoiceTime;
};
