/*
 * Shows one chat type of the match in a recycling list, sends lines with a wait between them, and
 * switches microphone and loudspeaker. Chat events make it fetch the lines from the current match
 * and reset the list, which gets its rows by index from CreateItem. Both ways of sending ask
 * MaySay first, then start the wait, and only then hand over the text. Destroying the widget turns
 * the voice off and ends the timer.
 */
#include "MatchChatWidget.h"

#include "ShowsNewest.h"
#include "battle/Battle.h"
#include "battle/BattleClient.h"
#include "battle/BattleContext.h"
#include "battle/RealTimeTalkMgr.h"
#include "core/DStringUtil.h"
#include "core/GameTimerMgr.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Layout.h"
#include "events/IBattleUI.h"
#include "resources/ParamConfigMgr.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"
#include "ui/UISys.h"

void WaitRoomChatItem::SetValue(const BattleChatData& data) {
    const auto battle = BattleContext::CurBattle();
    // A sender who is not found in the room, or a missing match, leaves the player null; the name
    // then takes the colour of id 0.
    const auto player = battle ? battle->GetRoomPlayerInfoByUin(data.m_playerData.Uin) : nullptr;
    const auto line = m_go->Get<RichTextItem>("Line");
    line->UpdateLabel(engine::Format("<color=#{0}>{1}</color>: {2}", UICommonCfg::GetPlayerColorbyId(player ? player->m_color : 0), data.m_playerData.RoleName,
                                     data.m_content));
    // Read after UpdateLabel, because the row must be as high as the new text, not as the one it
    // held before.
    m_go->SetHeight(line->Height());
}

// ---- making

void MatchChatWidget::ScriptGenerator() {
    Bind(m_goInputNode, "m_goInputNode");
    BindClick("Buttons/m_btnChat", &MatchChatWidget::OnClickChatBtn);
    BindClick(m_btnMai, "Buttons/m_btnMai", &MatchChatWidget::OnClickMaiBtn);
    Bind(m_imgMic, "Buttons/m_btnMai/m_imgMic");
    Bind(m_goMicTip, "Buttons/m_btnMai/m_goMicTip");
    BindClick(m_btnLaba, "Buttons/m_btnLaba", &MatchChatWidget::OnClickLabaBtn);
    Bind(m_imgLaba, "Buttons/m_btnLaba/m_imgLaba");
    BindClick("m_goInputNode/m_btnSend", &MatchChatWidget::OnClickSendBtn);
    for (const Ref<Button>& voice : {m_btnMai, m_btnLaba}) voice->Owner().SetActive(RealTimeTalkMgr::HasVoiceRooms());
}

void MatchChatWidget::BindMemberProperty() {
    // It stands beside the input line, or inside its panel.
    m_chatWidget = CreateWidget<UILoopRectViewWidget<WaitRoomChatItem>>(m_go->FindDeep("m_scrollViewChatList"));
    m_itemChatHis = m_go->FindDeep("m_itemChatHis");
    m_chatInputMgr = engine::Make<MeetingChatInputMgr>(m_chatType, FindChildComponent<InputField>("m_goInputNode/m_inputChat"),
                                                       FindChildComponent<RichTextItem>("m_goInputNode/m_inputChat/Line/m_richTextInput"));
    m_chatCd = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::ChatCDWaitRoomOrBattleResult);
}

void MatchChatWidget::RegisterEvent() {
    AddUIEvent(IBattleUI_Event::MeetingChatChg, {this, &MatchChatWidget::UpdateInfo});
    AddUIEvent(IBattleUI_Event::AddInput, {this, &MatchChatWidget::HandleAddInput});
    AddUIEvent(IBattleUI_Event::BattleChatSendSuc, {this, &MatchChatWidget::OnSent});
    AddUIEvent(IBattleUI_Event::BattleDraftChg, {this, &MatchChatWidget::ShowDraft});
}

void MatchChatWidget::OnCreate() {
    engine::Layout::Rebuild(m_go);
    // CreateItem has to be in place before UpdateInfo sets a count, since the list takes its rows
    // from there.
    m_chatWidget->LoopRectView()->Init(0, this, &MatchChatWidget::CreateItem);
    m_goInputNode->SetActive(false);
    UpdateInfo();
    InitVoice();
}

// ---- what was said

void MatchChatWidget::UpdateInfo() { ShowLines(ShowsNewest(*m_chatWidget->LoopRectView())); }
// A message that went out brings the list to its end even if the player had scrolled up;
// UpdateInfo does so only if the newest line was in view.
void MatchChatWidget::OnSent() { ShowLines(true); }

// Callers settle toEnd before the call, because SetCount and Reset disturb the position it is
// judged by. With three lines the list moves to index 2; with none it is not moved at all.
void MatchChatWidget::ShowLines(bool toEnd) {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    m_battleChats = battle->ChatMgr().GetBattleChatList(m_chatType);
    const auto count = m_battleChats ? static_cast<std::int32_t>(m_battleChats->size()) : 0;
    const Ref<RecyclingList> list = m_chatWidget->LoopRectView();
    list->SetCount(count, false);
    list->Reset();
    if (count > 0 && toEnd) list->MoveTo(count - 1);
}

UIBase::Ref<engine::ListEntry> MatchChatWidget::CreateItem(RecyclingList&, std::int32_t index) {
    // With three lines, indexes 0 to 2 get a row; -1 and 3 get null.
    if (!m_battleChats || index < 0 || index >= std::ssize(*m_battleChats)) return nullptr;
    const Ref<WaitRoomChatItem> item = m_chatWidget->CreateItem(m_itemChatHis);
    item->SetValue(*(*m_battleChats)[static_cast<std::size_t>(index)]);
    return item->LoopItem();
}

// ---- writing

bool MatchChatWidget::CloseInput() {
    // Read before the panel closes, or the answer would be false each time.
    const bool isOpen = m_goInputNode->Active();
    m_goInputNode->SetActive(false);
    return isOpen;
}
void MatchChatWidget::OnClickChatBtn() { m_goInputNode->SetActive(!m_goInputNode->Active()); }
void MatchChatWidget::HandleAddInput(std::string link, std::string showContent) { m_chatInputMgr->AddInput(link, showContent); }

// The first check that fails decides the answer, so during the wait even an empty line gets the
// tip with the seconds left. After the wait, empty text is refused without a tip, and so is a
// missing match. A length of 255 passes, 256 does not.
bool MatchChatWidget::MaySay(const std::string& content) const {
    constexpr std::int32_t kLongest = 255, kTextTooLong = 20070025, kTextClosed = 20901016;
    if (m_boolIsCd) UISys::Mgr().ShowTipMsg(ID_LABEL_MATCH_CLICK_CD, m_leftCd);
    else if (content.empty()) return false;
    else if (!BattleClient::HasInstance()) UISys::Mgr().ShowTipMsg(kTextClosed);  // a while after a match the server lets everybody go
    else if (DStringUtil::GetUtf8Len(content) > kLongest) UISys::Mgr().ShowTipMsg(kTextTooLong);
    else return static_cast<bool>(BattleContext::CurBattle());
    return false;
}

// For text that does not come from the input line, which is neither read nor emptied here.
// OnClickSendBtn goes through the input manager instead.
void MatchChatWidget::SendChatText(const std::string& content) {
    if (!MaySay(content)) return;
    CreateTimer();
    // MaySay returns true only with a current match, so the match is used without another check.
    BattleContext::CurBattle()->ChatMgr().BattleChatReq(m_chatType, content);
}
void MatchChatWidget::OnClickSendBtn() {
    if (!MaySay(m_chatInputMgr->GetInputInfo())) return;
    CreateTimer();
    m_chatInputMgr->Say();
}

// A timer that still runs keeps its rhythm: the wait may be up to a second shorter.
void MatchChatWidget::CreateTimer() {
    m_leftCd = m_chatCd;
    m_boolIsCd = true;
    if (!m_gameTimer) m_gameTimer = GameTimerMgr::Instance().CreateUnscaleLoopTimer(std::string(m_timerName), 1, {this, &MatchChatWidget::TimeCallBack});
}
void MatchChatWidget::TimeCallBack() {
    // With a wait of 2, the first tick leaves 1 and the second leaves 0, which clears the flag.
    // The timer loops on after that, and its ticks change nothing until the next message sets the
    // flag again.
    if (m_boolIsCd) m_boolIsCd = --m_leftCd > 0;
}

// ---- speaking and hearing

void MatchChatWidget::InitVoice() {
    // The widget starts with the microphone shown as closed and the loudspeaker on, whatever mute
    // was set before.
    m_isOpenMic = m_isMute = false;
    RealTimeTalkMgr::Instance().SetSpeakerMute(false);
    ShowVoice();
}
void MatchChatWidget::DelVoice() {
    m_isOpenMic = false;
    m_isMute = true;
    RealTimeTalkMgr::Instance().StopSpeak();
    RealTimeTalkMgr::Instance().SetSpeakerMute(true);
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
    // With the timer gone nothing would count the wait down, and a flag left set would make MaySay
    // refuse every later line.
    m_boolIsCd = false;
}

void MatchChatWidget::ShowVoice() {
    // The sprites ending in -1 stand for on: an open microphone, or a loudspeaker that is not
    // muted. The second condition is therefore the other way round.
    DSpriteHelper::SetSprite(m_imgMic, m_isOpenMic ? "ty_anniu_tuxing3-1" : "ty_anniu_tuxing3");
    DSpriteHelper::SetSprite(m_imgLaba, m_isMute ? "ty_anniu_tuxing4" : "ty_anniu_tuxing4-1");
    m_goMicTip->SetActive(!m_isOpenMic);
}
void MatchChatWidget::OnClickMaiBtn() {
    m_isOpenMic = !m_isOpenMic;
    m_isOpenMic ? RealTimeTalkMgr::Instance().StartSpeak() : RealTimeTalkMgr::Instance().StopSpeak();
    ShowVoice();
}
void MatchChatWidget::OnClickLabaBtn() {
    m_isMute = !m_isMute;
    RealTimeTalkMgr::Instance().SetSpeakerMute(m_isMute);
    ShowVoice();
}
