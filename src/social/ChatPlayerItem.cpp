/*
 * Shows a player's message as a bubble with text or voice, or as a card that invites to a room.
 * UpdateInfo keeps a copy of the message, fills sender, words and card in turn, and returns the
 * height they need. The clicks work on that copy later: they translate, play the voice, join the
 * room or open the menu of the sender. A row is reused, so each part is switched on or off for
 * every message.
 */
#include "social/ChatPlayerItem.h"

#include "core/BaseConfigInfo.h"
#include "core/TextConfigMgr.h"
#include "core/VyxUtil.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IChatUI.h"
#include "events/ICommUI.h"
#include "login/DataCenterSys.h"
#include "match/MatchNetMgr.h"
#include "match/MatchSys.h"
#include "progression/DivisionDataMgr.h"
#include "progression/HeadConfigMgr.h"
#include "progression/PlayerHeadItem.h"
#include "resources/ParamConfigMgr.h"
#include "social/ChatLinkParam.h"
#include "social/ChatVoiceMgr.h"
#include "social/PlayerOperatorParam.h"
#include "ui/DSpriteHelper.h"
#include "ui/RichTextItem.h"
#include "ui/TextGrammarData.h"
#include "ui/UICommonCfg.h"
#include "ui/UISys.h"
#include "ui/XUISpriteSwitchLoop.h"

void ChatPlayerItem::ScriptGenerator() {
    Bind(m_tfHead, "m_tfHead");
    Bind(m_imgDuanWei, "Name/m_imgDuanWei");
    Bind(m_textDuanWei, "Name/m_textDuanWei");
    Bind(m_textName, "Name/m_textName");
    BindClick(m_btnTranslate, "Name/m_btnTranslate", &ChatPlayerItem::OnClickTranslateBtn);
    Bind(m_rectContent, "Bubble/m_rectContent");
    // The bubble does the same as the small translate button; ShowSender switches both together.
    BindClick(m_btnContent, "Bubble/m_rectContent", &ChatPlayerItem::OnClickTranslateBtn);
    Bind(m_dimgContent, "Bubble/m_rectContent/m_dimgContent");
    Bind(m_richTextContent, "Bubble/m_rectContent/m_richTextContent");
    Bind(m_goVoice, "Bubble/m_rectContent/m_goVoice");
    Bind(m_textVoiceTime, "Bubble/m_rectContent/m_goVoice/m_textVoiceTime");
    Bind(m_goRed, "Bubble/m_rectContent/m_goVoice/m_goRed");
    BindClick("Bubble/m_rectContent/m_goVoice/m_btnPlayVoice", &ChatPlayerItem::OnClickPlayVoiceBtn);
    m_spriteLoop = CreateWidget<XUISpriteSwitchLoop>("Bubble/m_rectContent/m_goVoice/m_itemVoice");
    Bind(m_rectInvite, "m_rectInvite");
    Bind(m_textTitle, "m_rectInvite/m_textTitle");
    Bind(m_textDesc, "m_rectInvite/m_textDesc");
    BindClick("m_rectInvite/m_btnJoin", &ChatPlayerItem::OnClickJoinBtn);
}

void ChatPlayerItem::BindMemberProperty() {
    // Needs m_tfHead, which ScriptGenerator binds.
    m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHead);
    m_playerHeadItem->BinkAction({this, &ChatPlayerItem::OnClickHeadBtn});
}

float ChatPlayerItem::UpdateInfo(const ChatData& message) {
    m_chatData = message;
    // A stored message keeps the look its sender had then. Friends and the player himself are
    // shown as they are today.
    m_chatData.senderData = message.senderData.Now();
    ShowSender();
    ShowWords();
    UpdateRecuit();
    constexpr float kCard = 94;
    // Read after the parts are filled, as the height comes from the new text and the card's state
    // from UpdateRecuit. A text 30 high gives 70, one 5 high gives the least, 50.
    return m_rectInvite->Active() ? kCard : std::max(50.f, m_richTextContent->Height() + 40);
}

void ChatPlayerItem::ShowSender() {
    const ChatBaseData& sender = m_chatData.senderData;
    m_playerHeadItem->SetValue(sender);
    m_textName->SetText(sender.roleName);
    UICommonCfg::SetVipNameColor(m_textName, true, sender.IsVip, false);

    const DivisionDataMgr& divisions = DivisionDataMgr::Instance();
    const std::string icon = divisions.GetDivisionIconByID(sender.Division);
    // A division without an icon hides the image, which would otherwise keep the one of the row's
    // last message.
    m_imgDuanWei->Owner().SetActive(!icon.empty());
    if (!icon.empty()) DSpriteHelper::SetSprite(m_imgDuanWei, icon);
    m_textDuanWei->SetText(divisions.GetDivisonSubStageByID(sender.Division));

    // Only plain text from others can be translated, and only in the area of several languages.
    // Before the first request the translation is empty, so it differs from the text and the
    // button shows. If the translation that came equals the text without its colours, there is
    // nothing to switch to and the button goes.
    const bool canTranslate = BaseConfigInfo::LocalAreaType == LocalAreaType::Mulit && !m_chatData.isSelfSend && m_chatData.voiceTime == 0 &&
                              m_chatData.chatTextType == ChatTextType::Text &&
                              m_chatData.translateText != VyxUtil::StripColorGrammar(m_chatData.chatText);  // it is the player's language
    m_btnTranslate->Owner().SetActive(canTranslate);
    m_btnContent->SetEnabled(canTranslate);  // larger, and does the same
}

void ChatPlayerItem::ShowWords() {
    constexpr std::int32_t kPlainBubble = 3000;
    const std::int32_t worn = m_chatData.senderData.ChatBubble;
    auto bubble = HeadConfigMgr::Instance().GetDecorationConfigById(worn);
    // A bubble that is not in the table is replaced by the plain one. That entry must exist, as
    // its icon and colour are read without a further check.
    if (!bubble) bubble = HeadConfigMgr::Instance().GetDecorationConfigById(kPlainBubble);
    DSpriteHelper::SetSprite(m_dimgContent, bubble->Icon);

    const bool isLarge = m_chatData.chatTextType == ChatTextType::EmojiPackage;
    m_richTextContent->m_iconSize = isLarge ? 100 : 30;
    m_richTextContent->SetEmojiSpeed(ParamConfigMgr::Instance().GetFloatParam(isLarge ? FuncIdDef::EmojiBagSpeed : FuncIdDef::CommEmojiSpeed));
    const bool isVoice = m_chatData.voiceTime > 0;
    // The colours are taken out of a translation, so that the bubble's own colour holds for all of
    // it.
    std::string words = m_chatData.IsTranslated ? VyxUtil::StripColorGrammar(m_chatData.translateText) : m_chatData.chatText;
    if (isVoice) words = "\n\n" + words;  // below the button that plays it
    // The second parameter of the decoration is the colour of the words on this bubble.
    m_richTextContent->UpdateLabel(UICommonCfg::GetColorDesc(bubble->FuncParam[1], words));
    // The bubble is fitted to the text, so the label has to be updated before. A text of 100 by 20
    // gives 145 by 50.
    m_rectContent->SetSizeDelta(m_richTextContent->Size() + engine::Vec2{45, 30});
    m_goVoice->SetActive(isVoice);
    if (isVoice) ShowVoice();
}

void ChatPlayerItem::ShowVoice() {
    constexpr float kWidth = 260;
    // Runs after the bubble was fitted to its text and only widens it: 145 becomes 260, while 300
    // stays.
    m_rectContent->SetWidth(std::max(m_rectContent->Width(), kWidth));
    m_textVoiceTime->SetText(std::to_string(m_chatData.voiceTime) + " " + TextConfigMgr::Instance().GetText(ID_LABEL_COMM_SECOND));
    m_spriteLoop->Init();
    // The mark belongs to a failed playing, and nothing of this message has been played yet.
    m_goRed->SetActive(false);
}

void ChatPlayerItem::UpdateRecuit() {
    const bool isRecruit = m_chatData.chatTextType == ChatTextType::Recruit;
    m_rectInvite->SetActive(isRecruit);
    m_rectContent->SetActive(!isRecruit);
    // Set back before any return, so that the button of a reused row cannot join the room of an
    // earlier message.
    m_roomNo = 0;
    if (!isRecruit) return;
    ChatLinkParam room;
    // InitParam leaves `room` alone when a token cannot be read, so the last readable link counts.
    for (const TextGrammarData& run : TextGrammarData::Parse(m_chatData.chatText, {}))
        if (run.type == TextFormatType::Link) room.InitParam(run.formatString, {});
    // The card stays without new texts, and with room number 0 its button does nothing.
    if (room.Type() != LinkType::Team) return;

    const TextConfigMgr& texts = TextConfigMgr::Instance();
    const auto number = [&](std::size_t i) { return static_cast<std::int32_t>(room.Param(i)); };
    const std::int32_t matchType = number(3);
    // Param 1 is the room's number, 2 the id of the description, 3 the match type and 4 the count
    // shown beside the type's maximum. "[2|x|1234|55|3|2]" gives room 1234, text 55, type 3 and
    // count 2.
    m_roomNo = static_cast<std::uint32_t>(room.Param(1));
    m_textDesc->SetText(texts.GetText(number(2)));
    m_textTitle->SetText(texts.GetText(ID_LABEL_MATCH_RECRUIT_DESC, MatchSys::GetMatchTypeDesc(matchType), number(4), MatchSys::GetMatchTypcMaxCnt(matchType)));
}

void ChatPlayerItem::OnClickJoinBtn() {
    if (m_roomNo) MatchNetMgr::Instance().JoinRoomByRoomNoReq(m_roomNo);
}

void ChatPlayerItem::OnClickHeadBtn() {
    const ChatBaseData& sender = m_chatData.senderData;
    const auto me = DataCenterSys::Instance().CurPlayerData();
    // Without the player's own data it cannot be told whether the head is his.
    if (!me) return;
    // There is no menu for oneself, only a tip.
    if (me->roleid == sender.roleId) return UISys::Mgr().ShowTipMsg(ID_LABLE_CHAT_CLICK_SELF_TIPS);
    auto param = std::make_shared<PlayerOperatorParam>();
    param->m_uin = sender.roleId;
    param->m_name = sender.roleName;
    // The sender as refreshed by UpdateInfo, not as stored with the message.
    param->m_chatBaseData = sender;
    param->m_operatorType = PlayerOperator::Chat;
    param->m_pos = m_tfHead->Position();
    GameEvent::Get<ICommUI>()->ShowPlayerOperatorPanel(param);
}

void ChatPlayerItem::OnClickPlayVoiceBtn() {
    // HandlePlayFinish is called with the result and puts the moving picture back.
    ChatVoiceMgr::Instance().PlayChatVoice(m_chatData, {this, &ChatPlayerItem::HandlePlayFinish});
    m_spriteLoop->state = true;
}
void ChatPlayerItem::HandlePlayFinish(bool success) {
    m_spriteLoop->Init();
    // Marks a voice message that could not be played, if it came from somebody else and is not yet
    // read.
    m_goRed->SetActive(!success && !m_chatData.isPrivateRead && !m_chatData.isSelfSend);
    if (!success) UISys::Mgr().ShowTipMsg(ID_LABEL_CHAT_VOICE_PLAY_FAIL);
}

void ChatPlayerItem::OnClickTranslateBtn() {
    // The first click only asks. The translation comes with a copy of the message through the
    // event, and later clicks switch between the two texts.
    if (m_chatData.translateText.empty()) return m_chatData.RequestTranslate();
    m_chatData.IsTranslated = !m_chatData.IsTranslated;
    // Only this row's copy was changed, so it is sent out for those who hold the message and draw
    // it again.
    GameEvent::Get<IChatUI>()->OnChatTranslate(m_chatData);
}
