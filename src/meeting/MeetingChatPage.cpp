/*
 * Runs the talk of a meeting: a recycling list of lines, an input line with a panel of
 * expressions, and a button held down to speak, which takes the input line's place. Chat events
 * lead to ShowLines, which sets the count, and CreateItem then supplies the rows; both look the
 * lines up anew in the current match. A message that went out closes the expressions and scrolls
 * to the end.
 */
#include "MeetingChatPage.h"

#include "MeetingChatLinkEmojiPage.h"
#include "ShowsNewest.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/RealTimeTalkMgr.h"
#include "core/DStringUtil.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "events/IBattleUI.h"
#include "ui/UISys.h"
#include "ui/XUISpriteSwitchLoop.h"

void MeetingChatPage::ScriptGenerator() {
    BindClick(m_btnOnclick, "m_btnChat", &MeetingChatPage::OnClickChatList);
    Bind(m_itemChat, "m_btnChat/List/Content/m_itemChat");
    BindClick(m_btnToVoice, "m_btnToVoice", &MeetingChatPage::OnClickToVoiceBtn);
    BindClick(m_btnToInput, "m_btnToInput", &MeetingChatPage::OnClickToInputBtn);
    Bind(m_goVoiceGroup, "m_goVoiceGroup");
    Bind(m_textVoice, "m_goVoiceGroup/m_textVoice");
    Bind(m_inputChat, "m_inputChat");
    BindClick("m_btnEmoji", &MeetingChatPage::OnClickLinkBtn);
    BindClick(m_btnSend, "m_btnSend", &MeetingChatPage::OnClickSendBtn);
}

void MeetingChatPage::BindMemberProperty() {
    const auto trigger = m_goVoiceGroup->GetOrAdd<engine::EventTrigger>();
    // Speech lasts as long as the press: down starts it and up stops it.
    trigger->Add(engine::PointerEvent::Down, {this, [this](engine::PointerData&) { Talk(true); }});
    trigger->Add(engine::PointerEvent::Up, {this, [this](engine::PointerData&) { Talk(false); }});
    m_emojiPage = CreateWidget<MeetingChatLinkEmojiPage>("m_goEmoji", false);
    m_chatInputMgr =
        engine::Make<MeetingChatInputMgr>(net::CS_BATTLE_CHAT_TYPE_MEETING, m_inputChat, FindChildComponent<RichTextItem>("m_inputChat/Line/m_richTextInput"));
    m_ItemVoiceLoop = CreateWidget<XUISpriteSwitchLoop>("m_goVoiceGroup/m_goVoiceIcon");
    m_loopScrollWidget = CreateWidget<UILoopRectViewWidget<MeetingChatItem>>("m_btnChat/List");
}

void MeetingChatPage::RegisterEvent() {
    AddUIEvent(IBattleUI_Event::MeetingChatChg, {this, &MeetingChatPage::UpdateInfo});
    AddUIEvent(IBattleUI_Event::AddInput, {this, &MeetingChatPage::AddInput});
    AddUIEvent(IBattleUI_Event::BattleChatSendSuc, {this, &MeetingChatPage::BattleChatSendSuc});
    AddUIEvent(IBattleUI_Event::BattleDraftChg, {this, &MeetingChatPage::ShowDraft});
}

void MeetingChatPage::OnCreate() {
    // Brings the layout up to date before positions and widths are read from it below.
    engine::Layout::Rebuild(m_go);
    m_loopScrollWidget->LoopRectView()->Init(0, this, &MeetingChatPage::CreateItem);
    if (!RealTimeTalkMgr::HasVoiceRooms()) {  // the line takes the button's place
        Node &voice = m_btnToVoice->Owner(), &line = m_inputChat->Owner();
        voice.SetActive(false);
        // Moves only the line's left edge, to where the button's left edge was. A line at 200 with
        // width 300 begins at 50, a button at 30 with width 40 begins at 10; the offset drops by
        // 40 and the line grows by as much.
        line.SetOffsetMin(line.OffsetMin() - engine::Vec2{line.AnchoredPosition().x - line.Width() / 2 - (voice.AnchoredPosition().x - voice.Width() / 2), 0});
    }
    UpdateInfo();
}
// The page may go while the button is still held, and then no release would stop the speech.
void MeetingChatPage::OnDestroy() { RealTimeTalkMgr::Instance().StopSpeak(); }

// ---- what was said

const BattleChatMgr::Lines* MeetingChatPage::Lines() {
    const auto battle = BattleContext::CurBattle();
    return battle ? battle->ChatMgr().GetMeetingChatList() : nullptr;
}

void MeetingChatPage::UpdateInfo() { ShowLines(ShowsNewest(*m_loopScrollWidget->LoopRectView())); }
void MeetingChatPage::ShowLines(bool toEnd) {
    const BattleChatMgr::Lines* lines = Lines();
    // Outside a match the count is 0, so the list is emptied rather than left with old rows.
    const auto count = lines ? static_cast<std::int32_t>(lines->size()) : 0;
    const Ref<RecyclingList> list = m_loopScrollWidget->LoopRectView();
    list->SetCount(count, false);
    list->Reset();
    if (count > 0 && toEnd) list->MoveTo(count - 1);
}

UIBase::Ref<engine::ListEntry> MeetingChatPage::CreateItem(RecyclingList&, std::int32_t index) {
    const BattleChatMgr::Lines* lines = Lines();
    // The lines are fetched again for each row, so the index is checked against what is there now,
    // not against the count set earlier.
    if (!lines || index < 0 || index >= std::ssize(*lines)) return nullptr;
    const Ref<MeetingChatItem> item = m_loopScrollWidget->CreateItem(m_itemChat);
    item->Init(*(*lines)[static_cast<std::size_t>(index)]);
    return item->LoopItem();
}

// ---- writing

void MeetingChatPage::OnClickSendBtn() {
    constexpr std::int32_t kLongest = 255, kTextTooLong = 20070025;
    const std::string text = m_chatInputMgr->GetInputInfo();
    if (text.empty()) return;
    // A text that is too long stays in the line with a tip, so the player can shorten it; only Say
    // empties the line.
    if (DStringUtil::GetUtf8Len(text) > kLongest) return UISys::Mgr().ShowTipMsg(kTextTooLong);
    m_chatInputMgr->Say();
}

void MeetingChatPage::OnClickLinkBtn() {
    // Asked before anything moves: the panel changes the height of the list, and with it what is
    // in view. ShowLines then goes back to the newest line if it was showing.
    const bool isAtEnd = ShowsNewest(*m_loopScrollWidget->LoopRectView());
    // Expressions go into the input line, so that line has to be back first.
    ShowVoice(false);
    ShowEmoji(!m_emojiPage->Visible());
    ShowLines(isAtEnd);
}
void MeetingChatPage::ShowEmoji(bool show) {
    // The shift below is relative, so showing an open panel again would push the list up twice.
    if (m_emojiPage->Visible() == show) return;
    m_emojiPage->Show(show);
    Node& list = m_btnOnclick->Owner();
    const float height = m_emojiPage->node()->Height();
    // Raises or lowers the bottom edge of the list by the panel's height: with 200 it goes up by
    // 200 on opening and down by 200 on closing, which ends where it began.
    list.SetOffsetMin(list.OffsetMin() + engine::Vec2{0, show ? height : -height});
    engine::Layout::Rebuild(m_go);
}

bool MeetingChatPage::HideEmoji() {
    // Read before hiding, so the caller learns whether there was something to close.
    const bool open = m_emojiPage->Visible();
    ShowEmoji(false);
    return open;
}

void MeetingChatPage::BattleChatSendSuc() {
    // Closed first, so that the move to the end works on the list at its full height.
    ShowEmoji(false);
    ShowLines(true);
}

// ---- speaking

void MeetingChatPage::ShowVoice(bool voice) {
    m_inputChat->Owner().SetActive(!voice);
    // Going back to the input line must not bring out the button that OnCreate hid for want of
    // voice rooms.
    m_btnToVoice->Owner().SetActive(!voice && RealTimeTalkMgr::HasVoiceRooms());
    m_btnSend->Owner().SetActive(!voice);
    m_goVoiceGroup->SetActive(voice);
    m_btnToInput->Owner().SetActive(voice);
}

void MeetingChatPage::Talk(bool talks) {
    constexpr std::int32_t kTextLetGo = 20530008, kTextHold = 20530009;
    m_textVoice->SetText(TextConfigMgr::Instance().GetText(talks ? kTextLetGo : kTextHold));
    m_ItemVoiceLoop->state = talks;
    talks ? RealTimeTalkMgr::Instance().StartSpeak() : RealTimeTalkMgr::Instance().StopSpeak();
}
