// The chat of a match outside its meetings: what was said there, a line to write in, microphone and loudspeaker.
#pragma once
#include "MeetingChatInputMgr.h"
#include "battle/BattleChatMgr.h"
#include "core/GameTimer.h"
#include "ui/UILoopRectViewWidget.h"

// A line that somebody said.
class WaitRoomChatItem : public UILoopItemWidget {
public:
    void SetValue(const BattleChatData& data);
};

class MatchChatWidget : public UIWindowWidget {
public:
    // For the back key; false: nothing was open.
    virtual bool CloseInput();

protected:
    MatchChatWidget(std::int32_t chatType, std::string_view timerName) : m_chatType(chatType), m_timerName(timerName) {}

    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnDestroy() override { DelVoice(); }

    // Nothing more for so many seconds after each message.
    void SendChatText(const std::string& content);
    virtual void UpdateInfo();
    virtual void HandleAddInput(std::string link, std::string showContent);
    virtual void OnClickChatBtn();
    // Silent and deaf; the player is done here.
    void DelVoice();
    bool HasLines() const { return m_battleChats && !m_battleChats->empty(); }

    Ref<Node> m_goInputNode;

private:
    Ref<engine::ListEntry> CreateItem(RecyclingList& list, std::int32_t index);
    void CreateTimer();
    void TimeCallBack();
    void InitVoice();
    void ShowVoice();
    void OnClickMaiBtn();
    void OnClickLabaBtn();
    // Whether the server would take a line now; else the player hears why not.
    bool MaySay(const std::string& content) const;
    void OnClickSendBtn();
    void ShowDraft() { m_chatInputMgr->ShowDraft(); }
    void OnSent();
    void ShowLines(bool toEnd);

    const std::int32_t m_chatType;  // a CS_BATTLE_CHAT_TYPE
    const std::string_view m_timerName;
    engine::Own<MeetingChatInputMgr> m_chatInputMgr;
    Ref<UILoopRectViewWidget<WaitRoomChatItem>> m_chatWidget;
    const BattleChatMgr::Lines* m_battleChats = nullptr;  // lives as long as the match
    std::int32_t m_chatCd = 2, m_leftCd = 0;              // seconds
    bool m_boolIsCd = false;
    Ref<GameTimer> m_gameTimer;
    bool m_isOpenMic = false, m_isMute = false;
    Ref<Button> m_btnMai, m_btnLaba;
    Ref<Image> m_imgMic, m_imgLaba;
    Ref<Node> m_goMicTip, m_itemChatHis;
};
