// What a player says: who it is, and the words in a bubble, or the card of a room that looks for players.
#pragma once
#include "social/ChatData.h"
#include "ui/UIWindowWidget.h"

class PlayerHeadItem;
class RichTextItem;
class XUISpriteSwitchLoop;

class ChatPlayerItem : public UIWindowWidget {
public:
    float UpdateInfo(const ChatData& message);  // the height it needs

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;

private:
    void ShowSender();
    void ShowWords();
    void ShowVoice();
    void UpdateRecuit();
    void OnClickHeadBtn();
    void OnClickJoinBtn();
    void OnClickTranslateBtn();
    void OnClickPlayVoiceBtn();
    void HandlePlayFinish(bool success);

    ChatData m_chatData;
    std::uint32_t m_roomNo = 0;  // of the card; 0: none
    Ref<PlayerHeadItem> m_playerHeadItem;
    Ref<RichTextItem> m_richTextContent;
    Ref<XUISpriteSwitchLoop> m_spriteLoop;
    Ref<Node> m_tfHead, m_rectContent, m_rectInvite, m_goVoice, m_goRed;
    Ref<Image> m_imgDuanWei, m_dimgContent;
    Ref<Label> m_textDuanWei, m_textName, m_textTitle, m_textDesc, m_textVoiceTime;
    Ref<Button> m_btnTranslate, m_btnContent;
};
