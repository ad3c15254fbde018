/*
 * Shows the switches above the lobby's chat lines and keeps them in step with the match room. The
 * room data in MatchSys decides which buttons show and whether a voice room is entered;
 * RealTimeTalkMgr carries the voices. Creation reads the room once, and after that two match
 * events bring the changes. m_isMute and m_isOpenMic hold the state behind the pictures, and
 * SetMute and SetMic set both together.
 */
#include "login/HomeChatInfoBlock.h"

#include "battle/RealTimeTalkMgr.h"
#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "economy/VipDataMgr.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "events/IMatchLogic.h"
#include "login/FuncOpenMgr.h"
#include "match/MatchRecruitUI.h"
#include "match/MatchSys.h"
#include "ui/DSpriteHelper.h"

namespace {

// Stricter than having a team: two players in a room are enough for CheckHasTeam, but not here if
// the match type is 0 or custom.
bool HasVoice(const net::CSNotifyRoomDirtyData& room) {
    return room.RoomID != 0 && room.PlayerCount > 1 && room.MatchType != 0 && room.MatchType != net::MatchTypeCustom;
}

}  // namespace

void HomeChatInfoBlock::ScriptGenerator() {
    CommonChatInfoBlock::ScriptGenerator();
    BindClick(m_btnVoice, "Top/m_btnVoice", &HomeChatInfoBlock::OnClickVoiceBtn);
    Bind(m_imgLaba, "Top/m_btnVoice/m_imgLaba");
    BindClick(m_btnSpeek, "Top/m_btnSpeek", &HomeChatInfoBlock::OnClickSpeekBtn);
    Bind(m_imgMic, "Top/m_btnSpeek/m_imgMic");
    BindClick(m_btnEmoji, "Top/m_btnEmoji", &HomeChatInfoBlock::OnClickEmojiBtn);
    BindClick(m_btnZhaomu, "Top/m_btnZhaomu", &HomeChatInfoBlock::OnClickZhaomuBtn);
}

void HomeChatInfoBlock::RegisterEvent() {
    CommonChatInfoBlock::RegisterEvent();
    AddUIEvent(IMatchLogic_Event::OnRoomInfoChange, {this, &HomeChatInfoBlock::RefreshVoice});
    AddUIEvent(IMatchLogic_Event::OnRoomInfoChangeByDirty, {this, &HomeChatInfoBlock::CheckIsEnterTeamTalk});
}

void HomeChatInfoBlock::OnCreate() {
    CommonChatInfoBlock::OnCreate();
    InitVoice();
    ShowButtons();
    if (VyxPlatform::IsIosPlatform()) HideForStore();
}

void HomeChatInfoBlock::OnDestroy() {
    // Fields and manager are set directly, since SetMute and SetMic would also change the pictures
    // of a block that is going away. The voice room itself is not left here.
    m_isOpenMic = false;
    m_isMute = true;
    RealTimeTalkMgr::Instance().StopSpeak();
    RealTimeTalkMgr::Instance().SetSpeakerMute(true);
}

void HomeChatInfoBlock::InitVoice() {
    const net::CSNotifyRoomDirtyData& room = MatchSys::Instance().RoomDirtyData();
    // m_isMute starts as true, so without voice the speaker stays shut; with it, SetMute below
    // opens the speaker after the room is entered.
    if (HasVoice(room)) {
        m_isMute = false;
        EnterRoom(room.RoomID);
    }
    SetMic(false);
    SetMute(m_isMute);
}

void HomeChatInfoBlock::HideForStore() {
    constexpr float kFromMiddle = 90;
    m_btnEmoji->Owner().SetActive(false);
    m_btnZhaomu->Owner().SetActive(false);
    FindChild("Top/Image")->SetLocalPosition({});
    FindChild("Top/Image (1)")->SetActive(false);
    m_btnVoice->Owner().SetLocalPosition({-kFromMiddle, 0, 0});
    m_btnSpeek->Owner().SetLocalPosition({kFromMiddle, 0, 0});
}

void HomeChatInfoBlock::EnterRoom(std::uint64_t roomId) {
    // Leaving first makes this serve a change of rooms too.
    RealTimeTalkMgr::Instance().TeamRoomLeave();
    RealTimeTalkMgr::Instance().TeamRoomEnter(roomId);
}

void HomeChatInfoBlock::SetMute(bool mute) {
    m_isMute = mute;
    RealTimeTalkMgr::Instance().SetSpeakerMute(mute);
    DSpriteHelper::SetSprite(m_imgLaba, mute ? "ty_anniu_tuxing4" : "ty_anniu_tuxing4-1");
}
void HomeChatInfoBlock::SetMic(bool open) {
    // The manager is not told here; OnClickSpeekBtn starts and stops the speaking itself.
    m_isOpenMic = open;
    DSpriteHelper::SetSprite(m_imgMic, open ? "ty_anniu_tuxing3-1" : "ty_anniu_tuxing3");
}

// Comes before the match system knows the new room.
void HomeChatInfoBlock::CheckIsEnterTeamTalk(std::shared_ptr<const net::CSNotifyRoomDirtyData> data) {
    // Changes within the current room end here, so a speaker the player has muted stays muted. In
    // room 5, data for room 5 does nothing; data for room 8 with voice enters 8 and opens the
    // speaker.
    if (!HasVoice(*data) || data->RoomID == MatchSys::Instance().GetCurRoomId()) return;
    EnterRoom(data->RoomID);
    SetMute(false);
}

// Who is alone would only be told that he is.
void HomeChatInfoBlock::ShowButtons() {
    const net::CSNotifyRoomDirtyData& room = MatchSys::Instance().RoomDirtyData();
    const bool hasTeam = room.RoomID != 0 && room.PlayerCount > 1;
    for (const Ref<Button>& voice : {m_btnVoice, m_btnSpeek}) voice->Owner().SetActive(hasTeam && RealTimeTalkMgr::HasVoiceRooms());
    // Recruiting needs a room but no second player. The platform is asked again because
    // RefreshVoice calls this later and would bring back what HideForStore has hidden.
    m_btnZhaomu->Owner().SetActive(room.RoomID != 0 && !VyxPlatform::IsIosPlatform());
}

void HomeChatInfoBlock::RefreshVoice() {
    ShowButtons();
    // Still in a room: the buttons are refreshed, and the player's choices for speaker and
    // microphone stay.
    if (MatchSys::Instance().IsInRoom()) return;
    RealTimeTalkMgr::Instance().TeamRoomLeave();  // also for who was removed
    SetMic(false);
    SetMute(true);
}

bool HomeChatInfoBlock::CheckHasTeam() {
    const net::CSNotifyRoomDirtyData& room = MatchSys::Instance().RoomDirtyData();
    if (room.RoomID != 0 && room.PlayerCount >= 2) return true;
    UISys::Mgr().ShowTipMsg(ID_LABEL_VOICE_NO_TEAM);
    return false;
}

void HomeChatInfoBlock::OnClickVoiceBtn() {
    if (CheckHasTeam()) SetMute(!m_isMute);
}
void HomeChatInfoBlock::OnClickSpeekBtn() {
    if (!CheckHasTeam()) return;
    // The old value of m_isOpenMic picks the call, so SetMic flips it afterwards.
    m_isOpenMic ? RealTimeTalkMgr::Instance().StopSpeak() : RealTimeTalkMgr::Instance().StartSpeak();
    SetMic(!m_isOpenMic);
}
void HomeChatInfoBlock::OnClickEmojiBtn() { UISys::Mgr().ShowTipMsg(ID_TIPS_NOT_OPEN); }

void HomeChatInfoBlock::OnClickZhaomuBtn() {
    if (!FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_RECRUIT, true)) return;
    const net::CSNotifyRoomDirtyData& room = MatchSys::Instance().RoomDirtyData();
    if (room.RoomID == 0) return UISys::Mgr().ShowTipMsg(ID_LABEL_MATCH_CANT_RECRUIT);
    if (!VipDataMgr::Instance().HaveActiveVip()) return UISys::Mgr().ShowTipMsg(ID_LABEL_VIP_MATCH_RECRUIT_NEED_VIP);
    UISys::Mgr().ShowWindow<MatchRecruitUI>()->OnInit(room.MatchType, room.PlayerCount, room.MapID);
}
