/*
 * Shows a custom room before its match and sends the player's wishes to the server. OnCreate
 * builds the seats, chat and voice; after that each OnRoomInfoChange runs UpdateInfo, which draws
 * everything again from MatchSys. Clicks on seats, ready and start only send requests, and what
 * they change comes back through that same event. The seats report who talks, and the window keeps
 * that list for them.
 */
#include "match/CustomRoomWaitStartUI.h"

#include <algorithm>

#include "battle/RealTimeTalkMgr.h"
#include "core/TextConfigMgr.h"
#include "economy/VipDataMgr.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IBagUI.h"
#include "events/ICommUI.h"
#include "events/ICustomRoomUI.h"
#include "events/IMatchLogic.h"
#include "events/IMatchUI.h"
#include "login/CommonChatInfoBlock.h"
#include "login/DataCenterSys.h"
#include "login/FuncOpenMgr.h"
#include "match/MatchConfigMgr.h"
#include "match/MatchNetMgr.h"
#include "match/MatchRecruitUI.h"
#include "match/MatchSys.h"
#include "match/QuicklyChatBlock.h"
#include "match/RoomConfigMgr.h"
#include "platform/DPlatform.h"
#include "social/PlayerOperatorParam.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"
#include "ui/DSpriteHelper.h"

static const RegisterWindow<CustomRoomWaitStartUI> registered;

void CustomRoomWaitStartUI::ScriptGenerator() {
    BindClick("m_btnClose", &CustomRoomWaitStartUI::OnClickCloseBtn);
    BindClick("m_btnHome", &CustomRoomWaitStartUI::OnClickHomeBtn);
    Bind(m_textRoomName, "m_textRoomName");
    Bind(m_textRoomId, "Number/m_textRoomId");
    BindClick("m_btnSetting", &CustomRoomWaitStartUI::OnClickSettingBtn);
    Bind(m_tfPlayer, "m_tfPlayer");
    Bind(m_itemPlayer, "m_tfPlayer/m_itemPlayer");
    BindClick("m_btnInVite", &CustomRoomWaitStartUI::OnClickInviteBtn);
    BindClick("Buttons/m_btnChatQuick", &CustomRoomWaitStartUI::OnClickChatQuickBtn);
    Bind(m_itemHomeChatMsg, "m_itemHomeChatMsg");
    Bind(m_tfQuicklyChat, "m_tfQuicklyChat");
    BindClick(m_btnBiaoqing, "Buttons/m_btnBiaoqing", &CustomRoomWaitStartUI::OnClickEmojiBtn);
    BindClick(m_btnLaba, "Buttons/m_btnLaba", &CustomRoomWaitStartUI::OnClickSpeakerBtn);
    Bind(m_imgLaba, "Buttons/m_btnLaba/m_imgLaba");
    BindClick(m_btnMai, "Buttons/m_btnMai", &CustomRoomWaitStartUI::OnClickMicBtn);
    Bind(m_imgMic, "Buttons/m_btnMai/m_imgMic");
    Bind(m_goMicTip, "Buttons/m_btnMai/m_goMicTip");
    BindClick(m_btnDuiWu, "Buttons/m_btnDuiWu", &CustomRoomWaitStartUI::OnClickRecruitBtn);
    // A second way to the settings, on the map's picture; it shares its handler with m_btnSetting.
    BindClick("m_btnSettingD", &CustomRoomWaitStartUI::OnClickSettingBtn);
    Bind(m_imgMap, "m_btnSettingD/m_imgMap");
    Bind(m_textMapName, "m_btnSettingD/m_textMapName");
    Bind(m_tfWolf, "m_btnSettingD/m_tfWolf");
    Bind(m_imgWolf, "m_btnSettingD/m_tfWolf/m_imgWolf");
    BindClick("m_btnFashion", &CustomRoomWaitStartUI::OnClickFashionBtn);
    BindClick(m_btnStart, "m_btnStart", &CustomRoomWaitStartUI::OnClickStartBtn);
    Bind(m_textStart, "m_btnStart/m_textStart");
    // Where there are no voice rooms, the speaker and microphone buttons are hidden.
    for (const Ref<Button>& voice : {m_btnLaba, m_btnMai}) voice->Owner().SetActive(RealTimeTalkMgr::HasVoiceRooms());
}

void CustomRoomWaitStartUI::RegisterEvent() { AddUIEvent(IMatchLogic_Event::OnRoomInfoChange, {this, &CustomRoomWaitStartUI::UpdateInfo}); }

void CustomRoomWaitStartUI::OnCreate() {
    // The seats must exist before UpdateInfo, which fills as many as m_playerList holds.
    AdjustIconNum(m_playerList, MatchConfigMgr::Instance().GetMatchIntParam(MatchParam::CustomRoomPlayers), m_tfPlayer, m_itemPlayer);
    m_chatInfoBlock = CreateWidget<CommonChatInfoBlock>(m_itemHomeChatMsg);
    m_chatInfoBlock->InitClickType(net::CS_CHAT_MATCH_ROOM);
    m_quicklyChatBlock = CreateWidget<QuicklyChatBlock>(m_tfQuicklyChat, false);
    UpdateInfo();
    InitVoice();
    if (DPlatform::IsIosPlatform()) {
        m_btnBiaoqing->Owner().SetActive(false);
        m_btnDuiWu->Owner().SetActive(false);
    }
}

void CustomRoomWaitStartUI::UpdateInfo() {
    m_textRoomId->SetText(std::to_string(MatchSys::Instance().RoomDirtyData().RoomNo));
    m_textRoomName->SetText(MatchSys::Instance().GetCustomRoomName());
    // ShowPlayers draws the seats and counts the ready ones in one pass; ShowStart needs that
    // count to decide whether the host may start.
    ShowStart(ShowPlayers());
    ShowMap();
}

// Gives how many of them are ready.
std::int32_t CustomRoomWaitStartUI::ShowPlayers() {
    std::int32_t ready = 0;
    for (std::size_t seat = 0; seat < m_playerList.size(); ++seat) {
        // A fresh entry for each turn, so a seat that nobody claims is passed on as empty and its
        // last player disappears.
        CustomRoomPlayerItem::Entry entry;
        // Entries with Uin 0 are skipped. If two claim one seat the later wins, and a player whose
        // Pos is outside the list is neither shown nor counted.
        for (const net::CSRoomPlayerEntry& player : MatchSys::Instance().Players())
            if (player.PlayerBaseData.Uin && player.Pos == static_cast<std::int32_t>(seat)) entry = player;
        // Adds 1 for a taken seat whose player is ready, else 0. The host is counted by the same
        // flag as the others.
        ready += entry && entry->Ready;
        m_playerList[seat]->SetData(entry, static_cast<std::int32_t>(seat));
        m_playerList[seat]->BindClickEvent({this, &CustomRoomWaitStartUI::OnClickPlayerItem});
    }
    return ready;
}

void CustomRoomWaitStartUI::ShowStart(std::int32_t readyPlayers) {
    constexpr std::int32_t kTextStart = 20580008, kTextReady = 20580009, kTextNotReady = 20580010;
    const MatchSys& match = MatchSys::Instance();
    const auto row = RoomConfigMgr::Instance().GetMinPlayerCfg(match.RoomDirtyData().UserParam.WolfCnt);
    // Holds the whole number needed, not how many are missing: with a minimum of 6 and 4 ready it
    // is 6. It is 0 for guests, when enough are ready, and when no row fits the number of wolves.
    m_playersNeeded = match.IsHost() && row && readyPlayers < row->PlayerMinCount ? row->PlayerMinCount : 0;
    // The host reads start; a guest reads what a click will do, so one who is ready sees the text
    // for taking it back.
    m_textStart->SetText(TextConfigMgr::Instance().GetText(match.IsHost() ? kTextStart : match.IsConfirm() ? kTextNotReady : kTextReady));
    // Changes the look only. The click must still arrive, as OnClickStartBtn then tells how many
    // players are needed.
    m_btnStart->SetLooksUnable(m_playersNeeded > 0);
}

void CustomRoomWaitStartUI::ShowMap() {
    constexpr std::int32_t kMostWolves = 10;  // as many as players: the number comes from somebody else's phone
    const net::CSNotifyRoomDirtyData& room = MatchSys::Instance().RoomDirtyData();
    const auto map = MatchConfigMgr::Instance().GetMapCfg(room.MapID);
    // For a map with no row the picture, the name and the wolves stay as they were.
    if (!map) return;
    DSpriteHelper::SetSprite(m_imgMap, map->Icon);
    m_textMapName->SetText(map->MapName);
    // One icon for each wolf: -3 gives none and 14 gives 10.
    AdjustIconNum(m_wolfIconList, std::clamp(room.UserParam.WolfCnt, 0, kMostWolves), m_tfWolf, m_imgWolf);
}

// ---- voices

bool CustomRoomWaitStartUI::CheckPlayerIsSpearking(std::uint32_t uin) const { return std::ranges::find(m_voiceList, uin) != m_voiceList.end(); }
void CustomRoomWaitStartUI::AddVoicePlayer(std::uint32_t uin) {
    // Keeps each player in the list once, even if the start of their talk is reported twice.
    if (!CheckPlayerIsSpearking(uin)) m_voiceList.push_back(uin);
}

void CustomRoomWaitStartUI::InitVoice() {
    RealTimeTalkMgr& talk = RealTimeTalkMgr::Instance();
    // The voice room entered before is left first, as OnDestroy only silences it.
    talk.TeamRoomLeave();
    talk.TeamRoomEnter(MatchSys::Instance().GetCurRoomId());
    // Fits m_isMute, which starts as false; the microphone stays off until its button is clicked.
    talk.SetSpeakerMute(false);
    ShowVoice();
}

// Draws the buttons from the two flags alone, so it has to follow each change of them.
void CustomRoomWaitStartUI::ShowVoice() {
    DSpriteHelper::SetSprite(m_imgLaba, m_isMute ? "ty_anniu_tuxing4" : "ty_anniu_tuxing4-1");
    DSpriteHelper::SetSprite(m_imgMic, m_isOpenMic ? "ty_anniu_tuxing3-1" : "ty_anniu_tuxing3");
    m_goMicTip->SetActive(!m_isOpenMic);
}

// Closing the window ends both directions of the talk, whatever the buttons were set to.
void CustomRoomWaitStartUI::OnDestroy() {
    RealTimeTalkMgr::Instance().StopSpeak();
    RealTimeTalkMgr::Instance().SetSpeakerMute(true);
}

void CustomRoomWaitStartUI::OnClickSpeakerBtn() {
    m_isMute = !m_isMute;
    // The flag has been flipped already, so its new value is what the talk gets and what ShowVoice
    // draws.
    RealTimeTalkMgr::Instance().SetSpeakerMute(m_isMute);
    ShowVoice();
}
void CustomRoomWaitStartUI::OnClickMicBtn() {
    m_isOpenMic = !m_isOpenMic;
    // Picks a call, not a value: the microphone starts if the flag is now true and stops
    // otherwise.
    m_isOpenMic ? RealTimeTalkMgr::Instance().StartSpeak() : RealTimeTalkMgr::Instance().StopSpeak();
    ShowVoice();
}

// ---- buttons

void CustomRoomWaitStartUI::AskToQuit(Handler<> whenLeft) {
    constexpr std::int32_t kTextLeave = 20580007;
    auto question = std::make_shared<ButtonTipTitleConfirmUIParam>();
    question->m_title = TextConfigMgr::Instance().GetText(ID_LABEL_COMM_TIP);
    question->m_content = TextConfigMgr::Instance().GetText(kTextLeave);
    // Nothing is sent until the player confirms. The callback is captured by value, because this
    // method has long returned by then.
    question->m_arrBtnAction[1] = {this, [whenLeft] { MatchNetMgr::Instance().QuitRoomReq(whenLeft); }};
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(question);
}
// The room's end may close this window before the callback comes. After a login into the room there is no lobby yet.
void CustomRoomWaitStartUI::OnClickCloseBtn() {
    // Leaving ends in BackToHomeUI, which closes this window and then shows the lobby.
    AskToQuit({&MatchSys::Instance(), [] { GameEvent::Get<ICustomRoomUI>()->BackToHomeUI(); }});
}
void CustomRoomWaitStartUI::OnClickHomeBtn() { OnClickCloseBtn(); }
// The back key closes the quick chat if it is open and asks about leaving only otherwise. It
// reports the key as handled in both cases, also when the player then decides to stay.
bool CustomRoomWaitStartUI::OnBackKey() {
    if (m_tfQuicklyChat->Active()) m_quicklyChatBlock->Show(false);
    else OnClickCloseBtn();
    return true;
}

void CustomRoomWaitStartUI::OnClickSettingBtn() { GameEvent::Get<ICustomRoomUI>()->ShowCreateRoomSettingUI(); }
void CustomRoomWaitStartUI::OnClickInviteBtn() { GameEvent::Get<IMatchUI>()->ShowTeamInviteUI(); }
void CustomRoomWaitStartUI::OnClickFashionBtn() { GameEvent::Get<IBagUI>()->ShowBagMainUI(); }
void CustomRoomWaitStartUI::OnClickChatQuickBtn() { m_quicklyChatBlock->InitType(ResDef::CustomRoom); }
void CustomRoomWaitStartUI::OnClickEmojiBtn() { UISys::Mgr().ShowTipMsg(ID_TIPS_NOT_OPEN); }

void CustomRoomWaitStartUI::OnClickRecruitBtn() {
    const net::CSNotifyRoomDirtyData& room = MatchSys::Instance().RoomDirtyData();
    // The checks go from the general to the personal: the function is open, the player is in a
    // room, the player has an active VIP. The first that fails ends the click.
    if (!FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_RECRUIT, true)) return;
    if (!MatchSys::Instance().IsInRoom()) return UISys::Mgr().ShowTipMsg(ID_LABEL_MATCH_CANT_RECRUIT);
    if (!VipDataMgr::Instance().HaveActiveVip()) return UISys::Mgr().ShowTipMsg(ID_LABEL_VIP_MATCH_RECRUIT_NEED_VIP);
    UISys::Mgr().ShowWindow<MatchRecruitUI>()->OnInit(room.MatchType, room.PlayerCount, room.MapID);
}

void CustomRoomWaitStartUI::OnClickStartBtn() {
    constexpr std::int32_t kTextNeeded = 20900823;
    // Only a host can have a number here, so a guest always falls through to the ready request
    // below. That request sends the opposite of the present state, which makes the button a
    // switch.
    if (m_playersNeeded) UISys::Mgr().ShowTipMsg(kTextNeeded, m_playersNeeded);
    else if (MatchSys::Instance().IsHost()) MatchNetMgr::Instance().ReqStartCustomRoom();
    else MatchNetMgr::Instance().ReqPlayerReady(!MatchSys::Instance().IsConfirm());
}

void CustomRoomWaitStartUI::OnClickPlayerItem(CustomRoomPlayerItem& item) {
    // A click on an empty seat asks the server to move the player there. Nothing moves here; the
    // seats are drawn again when the room's change arrives.
    if (!item.Data()) return MatchNetMgr::Instance().ExchangeRoomPosReq(static_cast<std::uint32_t>(item.Index()));
    const net::CSRoleBaseShowData& player = item.Data()->PlayerBaseData;
    // The player's own seat opens no panel.
    if (player.Uin == DataCenterSys::Instance().CurPlayerData()->roleid) return;
    constexpr float kLastOfRowToTheLeft = 12;
    auto param = std::make_shared<PlayerOperatorParam>();
    param->m_uin = player.Uin;
    param->m_name = player.RoleName;
    param->m_operatorType = PlayerOperator::CustomRoom;
    param->m_baseData = player;
    // The panel opens at the anchor of the seat that was touched.
    param->m_pos = item.Anchor()->Position();
    // With five seats to a row, 4 and 9 are the last ones; their panel is moved 12 to the left.
    if (item.Index() % 5 == 4) param->m_pos.x -= kLastOfRowToTheLeft;
    GameEvent::Get<ICommUI>()->ShowPlayerOperatorPanel(param);
}
