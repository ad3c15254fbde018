// The talk of the meeting: what was said, a line to write in, or a button to speak.
#pragma once
#include "MeetingChatInputMgr.h"
#include "MeetingChatItem.h"
#include "battle/BattleChatMgr.h"
#include "engine/PointerEvents.h"
#include "ui/UILoopRectViewWidget.h"

class MeetingChatLinkEmojiPage;
class XUISpriteSwitchLoop;

class MeetingChatPage : public UIWindowWidget {
public:
    bool HideEmoji();  // false: they were not open

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    static const BattleChatMgr::Lines* Lines();  // none outside a match, and before the first
    void UpdateInfo();
    void ShowLines(bool toEnd);
    Ref<engine::ListEntry> CreateItem(RecyclingList& list, std::int32_t index);
    void AddInput(std::string link, std::string showInfo) { m_chatInputMgr->AddInput(link, showInfo); }
    void BattleChatSendSuc();
    void ShowDraft() { m_chatInputMgr->ShowDraft(); }

    void OnClickToVoiceBtn() { ShowVoice(true); }
    void OnClickToInputBtn() { ShowVoice(false); }
    void ShowVoice(bool voice);
    void Talk(bool talks);
    void OnClickLinkBtn();
    void OnClickChatList() { ShowEmoji(false); }
    // Above them the last lines stay in view.
    void ShowEmoji(bool show);
    void OnClickSendBtn();

    engine::Own<MeetingChatInputMgr> m_chatInputMgr;
    Ref<MeetingChatLinkEmojiPage> m_emojiPage;
    Ref<UILoopRectViewWidget<MeetingChatItem>> m_loopScrollWidget;
    Ref<XUISpriteSwitchLoop> m_ItemVoiceLoop;

    Ref<Button> m_btnOnclick, m_btnToVoice, m_btnToInput, m_btnSend;
    Ref<Node> m_itemChat, m_goVoiceGroup;
    Ref<Label> m_textVoice;
    Ref<InputField> m_inputChat;
};
