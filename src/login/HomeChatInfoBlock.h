// The chat lines of the lobby, with the switches of the party's voice room above them.
#pragma once
#include "login/CommonChatInfoBlock.h"

namespace net {
struct CSNotifyRoomDirtyData;
}

class HomeChatInfoBlock : public CommonChatInfoBlock {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    void InitVoice();
    void ShowButtons();
    void HideForStore();
    void CheckIsEnterTeamTalk(std::shared_ptr<const net::CSNotifyRoomDirtyData> data);
    void RefreshVoice();
    void SetMute(bool mute);
    void SetMic(bool open);
    static void EnterRoom(std::uint64_t roomId);
    // Else the player is told what is missing.
    static bool CheckHasTeam();
    void OnClickVoiceBtn();
    void OnClickSpeekBtn();
    void OnClickEmojiBtn();
    void OnClickZhaomuBtn();

    bool m_isOpenMic = false, m_isMute = true;
    Ref<Button> m_btnVoice, m_btnSpeek, m_btnEmoji, m_btnZhaomu;
    Ref<Image> m_imgLaba, m_imgMic;
};
