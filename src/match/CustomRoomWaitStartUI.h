// A custom room before its match: who sits where, who is ready, and the room's chat and voices. It shows what the
// server says of the room; the controller of custom rooms opens and closes it.
#pragma once
#include "match/CustomRoomPlayerItem.h"
#include "ui/UISys.h"

class CommonChatInfoBlock;
class QuicklyChatBlock;

class RoomWaitStartWolfIcon : public UIWindowWidget {};

class CustomRoomWaitStartUI : public UIWindowTpl<CustomRoomWaitStartUI> {
public:
    bool IsFullScreen() const override { return true; }
    bool OnBackKey() override;

    // Who is talking; the seats ask when they get another player.
    bool CheckPlayerIsSpearking(std::uint32_t uin) const;
    void AddVoicePlayer(std::uint32_t uin);
    void RemoveVoicePlayer(std::uint32_t uin) { std::erase(m_voiceList, uin); }

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    void UpdateInfo();
    std::int32_t ShowPlayers();
    void ShowStart(std::int32_t readyPlayers);
    void ShowMap();
    void InitVoice();
    void ShowVoice();
    void AskToQuit(Handler<> whenLeft);

    void OnClickCloseBtn();
    void OnClickHomeBtn();
    void OnClickSettingBtn();
    void OnClickInviteBtn();
    void OnClickChatQuickBtn();
    void OnClickEmojiBtn();
    void OnClickSpeakerBtn();
    void OnClickMicBtn();
    void OnClickRecruitBtn();
    void OnClickFashionBtn();
    void OnClickStartBtn();
    void OnClickPlayerItem(CustomRoomPlayerItem& item);

    bool m_isOpenMic = false, m_isMute = false;
    Ref<Button> m_btnBiaoqing, m_btnLaba, m_btnMai, m_btnDuiWu, m_btnStart;
    Ref<Label> m_textRoomId, m_textRoomName, m_textMapName, m_textStart;
    Ref<Node> m_tfPlayer, m_itemPlayer, m_itemHomeChatMsg, m_tfQuicklyChat, m_goMicTip, m_tfWolf, m_imgWolf;
    Ref<Image> m_imgLaba, m_imgMic, m_imgMap;
    Ref<CommonChatInfoBlock> m_chatInfoBlock;
    std::vector<Ref<CustomRoomPlayerItem>> m_playerList;  // by seat
    Ref<QuicklyChatBlock> m_quicklyChatBlock;
    std::vector<Ref<RoomWaitStartWolfIcon>> m_wolfIconList;
    std::vector<std::uint32_t> m_voiceList;
    std::int32_t m_playersNeeded = 0;  // ready, so that the host can start; 0: enough are
};
