/*
 * Draws one party member: figure, name, sex, host mark, status line, talking icon and chat bubble.
 * RefreshData stores a copy of the entry, then runs ShowModel, ShowState and InitVoiceNode, which
 * read m_playerEntry and so need it set first. Talk and chat events name a player, and Shows picks
 * out those that concern the stored Uin. The bubble closes by a timer that must not outlive the
 * item. The click handlers ask the server through MatchNetMgr; the party itself is not changed
 * here.
 */
#include "login/GameMainPlayerItem.h"

#include <algorithm>

#include "battle/HeroConfigMgr.h"
#include "battle/UIActorWidget.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IBattleUI.h"
#include "events/IChatUI.h"
#include "events/ICommUI.h"
#include "login/DataCenterSys.h"
#include "match/MatchNetMgr.h"
#include "match/MicFrames.h"
#include "meeting/MicItem.h"
#include "resources/ParamConfigMgr.h"
#include "social/ChatData.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"
#include "ui/DSpriteHelper.h"
#include "ui/RichTextItem.h"
#include "ui/UICommonCfg.h"
#include "ui/UISys.h"

void GameMainPlayerItem::ScriptGenerator() {
    Bind(m_rectModelNode, "m_rectModelNode");
    Bind(m_goPlayerName, "Name/m_goPlayerName");
    Bind(m_textPlayerName, "Name/m_goPlayerName/m_textPlayerName");
    Bind(m_goVoiceNode, "Name/m_goVoiceNode");
    Bind(m_imgSex, "Name/m_imgSex");
    Bind(m_imgOwner, "Name/m_imgOwner");
    BindClick(m_btnExit, "m_btnExit", &GameMainPlayerItem::OnClickExitBtn);
    BindClick(m_btnKickAway, "m_btnKickAway", &GameMainPlayerItem::OnClickKickAwayBtn);
    Bind(m_textStatus, "m_textStatus");
    Bind(m_goChatBubble, "m_goChatBubble");
    Bind(m_richTextContent, "m_goChatBubble/m_richTextContent");
}

void GameMainPlayerItem::BindMemberProperty() {
    m_playerModelWidget = CreateWidget<UIActorWidget>(m_rectModelNode);
    // Measured once, before ShowState narrows the label to its text. Measured later, the room
    // would shrink to the last name shown.
    m_nameRoom = std::max(m_textPlayerName->Owner().Width(), m_go->Width());
    // Without a graphic that takes hits no drag is bound, and the figure cannot be turned.
    if (const auto graphic = m_go->Get<engine::Graphic>(); graphic && graphic->TakesHits()) BindDragEvent({this, &GameMainPlayerItem::OnDrag});
    m_goVoiceNode->SetActive(false);
    m_goChatBubble->SetActive(false);
    m_goChatBubble->SetPivot({0.5f, 0});  // grows upwards
    m_chatBubbleShowTime = ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::ChatBubbleShowTime);
    if (const Ref<Image> shadow = FindChildComponent<Image>("Image")) shadow->SetNativeSize();
}

void GameMainPlayerItem::RegisterEvent() {
    AddUIEvent(IBattleUI_Event::PlayerStartTalk, {this, &GameMainPlayerItem::PlayerStartTalk});
    AddUIEvent(IBattleUI_Event::PlayerOverTalk, {this, &GameMainPlayerItem::PlayerOverTalk});
    AddUIEvent(IBattleUI_Event::StopAllPlayerTalk, {this, &GameMainPlayerItem::StopAllPlayerTalk});
    AddUIEvent(IChatUI_Event::AddTeamNewChat, {this, &GameMainPlayerItem::AddTeamNewChat});
}

// The timer's callback points at this item, so it has to go first.
void GameMainPlayerItem::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_closeBubbleTimer); }

// Does nothing until the own player's data is there. ShowState relies on this test when it reads
// the own roleid without one.
void GameMainPlayerItem::RefreshData(const net::CSRoomPlayerEntry& entry, std::uint32_t hostUin) {
    const auto me = DataCenterSys::Instance().CurPlayerData();
    if (!me) return;
    const net::CSRoleBaseShowData& player = entry.PlayerBaseData;
    // Has to come before the entry is replaced, since Shows compares with the old one. A new
    // member must not inherit the last one's bubble, while a refresh of the same member leaves an
    // open bubble alone.
    if (!Shows(player.Uin)) CloseBubble();
    m_playerEntry = entry;
    Show(true);

    const bool inParty = hostUin != 0;
    m_imgSex->Owner().SetActive(inParty);
    DSpriteHelper::SetSprite(m_imgSex, UICommonCfg::GetSexIcon(player.Sex));
    m_btnExit->Owner().SetActive(inParty && player.Uin == me->roleid);
    m_btnKickAway->Owner().SetActive(false);
    m_imgOwner->Owner().SetActive(inParty && player.Uin == hostUin);
    m_goPlayerName->SetActive(inParty);
    ShowModel();
    ShowState(hostUin);
    InitVoiceNode();
}

void GameMainPlayerItem::ShowModel() {
    const net::CSRoleBaseShowData& player = m_playerEntry->PlayerBaseData;
    // A FashionID of 0 means no outfit, and the default hero for the sex stands in. m_color is
    // read only here, so SetColor has to come before RefreshData to show at once.
    m_playerModelWidget->UpdatePlayerModel(player.FashionID ? player.FashionID : HeroConfigMgr::GetDefaultHeroID(player.Sex), player.Sex, m_color);
    m_playerModelWidget->UpdatePetModel(player.PetID, 0);
}

// Picks one status in order of weight: offline, then in battle, then ready. The host gets no ready
// text, and with a hostUin of 0 the line stays empty and the name white.
void GameMainPlayerItem::ShowState(std::uint32_t hostUin) {
    constexpr std::int32_t kTextReady = 20580018, kTextOffline = 20580019;
    constexpr engine::Color kAway{0x79 / 255.f, 0x79 / 255.f, 0x79 / 255.f}, kYellow{0xF2 / 255.f, 0xB8 / 255.f, 0x4B / 255.f}, kWhite;
    const net::CSRoleBaseShowData& player = m_playerEntry->PlayerBaseData;
    const bool isAway = hostUin && m_playerEntry->Offline;
    std::int32_t status = 0;
    if (isAway) status = kTextOffline;
    else if (hostUin && m_playerEntry->PlayerStatus == net::MATCH_PLAYER_STATUS_BATTLE) status = ID_LABEL_MATCH_BATTLEING;
    else if (hostUin && player.Uin != hostUin && m_playerEntry->Ready) status = kTextReady;
    m_textStatus->SetText(status ? TextConfigMgr::Instance().GetText(status) : "");
    m_textStatus->SetColor(isAway ? kAway : kYellow);
    m_textPlayerName->SetColor(isAway ? kAway : kWhite);
    // The own name is tinted by a tag in the text, other names by the label's colour. An own entry
    // that is offline gets no tag and takes the grey like the rest.
    const bool isMe = !isAway && player.Uin == DataCenterSys::Instance().CurPlayerData()->roleid;
    m_textPlayerName->SetText(isMe ? "<color=#75EBDD>" + player.RoleName + "</color>" : player.RoleName);
    // The label is as wide as its text, up to m_nameRoom: with a room of 200, a text of 120 gives
    // 120 and one of 260 gives 200.
    m_textPlayerName->Owner().SetWidth(std::min(m_textPlayerName->PreferredWidth(), m_nameRoom));  // others stand beside him
}

// ---- talking

void GameMainPlayerItem::InitVoiceNode() {
    const net::CSRoleBaseShowData& player = m_playerEntry->PlayerBaseData;
    // A changed owner drops the speaking flag. For the same owner it stays, so a refresh in the
    // middle of a sentence does not hide the icon.
    if (std::exchange(m_micOwner, player.Uin) != player.Uin) m_isSpearking = false;
    if (const MicFrames icon = MicFrames::Of(player.MicIcon); !icon.sprites.empty()) {
        if (!m_micItem) m_micItem = CreateWidget<MicItem>(m_goVoiceNode);
        m_micItem->Init(icon.sprites, icon.frameTime, true);
        m_micItem->SetScale(1);
    }
    // Applies the flag once more, because the mic widget may have been created or set up again
    // just now.
    SetSpeaking(m_isSpearking);
}

void GameMainPlayerItem::SetSpeaking(bool speaking) {
    m_isSpearking = speaking;
    m_goVoiceNode->SetActive(speaking);
    if (m_micItem) m_micItem->state = speaking;
}

// Only uin decides whom the event concerns; the other two arguments are ignored. An item that has
// no entry yet just keeps its icon hidden.
void GameMainPlayerItem::PlayerStartTalk(std::int32_t, std::uint64_t, std::uint32_t uin) {
    if (!m_playerEntry) SetSpeaking(false);
    else if (Shows(uin)) SetSpeaking(true);
}
void GameMainPlayerItem::PlayerOverTalk(std::int32_t, std::uint64_t, std::uint32_t uin) {
    if (!m_playerEntry || Shows(uin)) SetSpeaking(false);
}

// Shows a team message over its sender. A roleID of 0 is ignored.
void GameMainPlayerItem::AddTeamNewChat(ChatData chatData) {
    constexpr engine::Vec2 kAround{45, 30};
    constexpr float kAtLeast = 1, kUsually = 5;
    if (!chatData.roleID || !Shows(chatData.roleID)) return;
    m_goChatBubble->SetActive(true);
    m_richTextContent->UpdateLabel(chatData.chatText);
    // The size is read after UpdateLabel, so that it fits the new text: 120 by 40 gives a bubble
    // of 165 by 70.
    m_goChatBubble->SetSizeDelta(m_richTextContent->Size() + kAround);
    GameTimerMgr& timers = GameTimerMgr::Instance();
    // The old timer goes first, or it would close the new message too early.
    timers.DestroyTimer(m_closeBubbleTimer);
    // A configured time below 1 is replaced by 5 seconds: 0 or 0.5 gives 5, while 3 stays 3.
    m_closeBubbleTimer =
        timers.CreateOnceTimer("CloseBubbleTimer", m_chatBubbleShowTime < kAtLeast ? kUsually : m_chatBubbleShowTime, {this, &GameMainPlayerItem::CloseBubble});
}
// Runs from the timer and from RefreshData, so it also has to cancel a timer that is still
// waiting.
void GameMainPlayerItem::CloseBubble() {
    m_goChatBubble->SetActive(false);
    GameTimerMgr::Instance().DestroyTimer(m_closeBubbleTimer);
}

// ---- fingers

void GameMainPlayerItem::OnDrag(GameMainPlayerItem&, PointerData& data) { m_playerModelWidget->Turn(-data.delta.x); }

// The click only opens a question; QuitRoomReq is sent from the action stored at index 1. That
// action is tied to MatchNetMgr and captures nothing, so it does not depend on this item still
// being there.
void GameMainPlayerItem::OnClickExitBtn() {
    constexpr std::int32_t kTextSure = 20901253;
    auto question = std::make_shared<ButtonTipTitleConfirmUIParam>();
    question->m_title = TextConfigMgr::Instance().GetText(ID_LABEL_COMM_TIP);
    question->m_content = TextConfigMgr::Instance().GetText(kTextSure);
    question->m_arrBtnAction[1] = {&MatchNetMgr::Instance(), [] { MatchNetMgr::Instance().QuitRoomReq(); }};
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(question);
}

// A member with a VIPLevel other than 0 is not kicked: a tip is shown and no request goes out.
void GameMainPlayerItem::OnClickKickAwayBtn() {
    constexpr std::int32_t kTextVipStays = 20670006;
    if (!m_playerEntry) return;
    if (m_playerEntry->PlayerBaseData.VIPLevel != 0) return UISys::Mgr().ShowTipMsg(kTextVipStays);
    MatchNetMgr::Instance().ReqKickRoomPlayer(m_playerEntry->PlayerBaseData.Uin);
}
