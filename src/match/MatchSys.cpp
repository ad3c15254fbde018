/*
 * Keeps the lobby server's last word on the room and answers from it whether the player is in a
 * room, searching or in battle. UpdateRoomDirtyData replaces that copy and ForgetRoom resets its
 * number and status; both then raise OnRoomInfoChange. Invitations and join requests share one
 * table with one entry a player, each with its own timer, so an entry has to leave together with
 * its timer. Ignored players and invite pauses are measured in server seconds, leaving a room and
 * recruiting in GameTime.
 */
#include "match/MatchSys.h"

#include <algorithm>

#include "core/GameEvent.h"
#include "core/GameTime.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "events/IMatchLogic.h"
#include "events/IMatchUI.h"
#include "login/DataCenterSys.h"
#include "match/MatchConfigMgr.h"
#include "resources/ParamConfigMgr.h"
#include "social/ChatLinkParam.h"
#include "social/ChatSys.h"
#include "social/ContactsData.h"
#include "social/FriendMgr.h"
#include "ui/UISys.h"

class MatchRecruitUI;

namespace {

std::string Text(std::int32_t id) { return TextConfigMgr::Instance().GetText(id); }

engine::Ref<PlayerData> Me() { return DataCenterSys::Instance().CurPlayerData(); }

}  // namespace

// ---- the room

std::span<const MatchSys::Entry> MatchSys::Players() const {
    const auto& list = m_roomDirtyData.PlayerList;
    // The count comes from the server and is held within the list: with 10 places, 12 gives 10 and
    // -1 gives 0. Entries past the count are not players, so readers should go through here.
    return {list.data(), static_cast<std::size_t>(std::clamp<std::int32_t>(m_roomDirtyData.PlayerCount, 0, static_cast<std::int32_t>(list.size())))};
}

bool MatchSys::IsInMyRoom(std::uint32_t uin) const {
    return IsInRoom() && std::ranges::any_of(Players(), [=](const Entry& player) { return player.PlayerBaseData.Uin == uin; });
}

bool MatchSys::HasJustLeft() const {
    constexpr float kMoment = 1;
    // Holds for one second after m_leftAt. Its start value of -100 keeps this false at time 0,
    // before a room was ever left.
    return !IsInRoom() && GameTime::time <= m_leftAt + kMoment;
}

engine::Ref<const MatchSys::Entry> MatchSys::GetSelfEntry() const {
    // Static, because the caller gets a pointer to it. A pointer to a listed player points into
    // m_roomDirtyData instead, where the next notification overwrites the entry.
    static const Entry unlisted;
    const engine::Ref<PlayerData> me = Me();
    if (!me) return nullptr;
    for (const Entry& player : Players())
        if (player.PlayerBaseData.Uin == me->roleid) return &player;
    return &unlisted;
}

void MatchSys::SetSelfStatus(net::MatchPlayerStatus status) {
    const engine::Ref<const Entry> self = GetSelfEntry();
    // GetSelfEntry gives only a const entry, so the writable one is found by its address. With no
    // role, or a player who is not listed, no address matches and nothing changes. No event is
    // raised.
    for (Entry& player : m_roomDirtyData.PlayerList)
        if (&player == self.Get()) player.PlayerStatus = status;
}

std::vector<MatchSys::Entry> MatchSys::GetOtherPlayers() const {
    std::vector<Entry> others;
    if (const engine::Ref<PlayerData> me = Me())
        std::ranges::copy_if(Players(), std::back_inserter(others), [&](const Entry& player) { return player.PlayerBaseData.Uin != me->roleid; });
    return others;
}

void MatchSys::UpdateRoomDirtyData(const net::CSNotifyRoomDirtyData& notify) {
    if (!Me()) return;  // in the middle of a login, after which the server tells it again
    // The server has told the room, so the deadline set by AwaitRoom must not wipe it any more.
    GameTimerMgr::Instance().DestroyTimer(m_roomTimer);
    // Has to be read before the copy is replaced. Going from room 7 to 0 leaves 7 here and stamps
    // m_leftAt; a second notification with 0 makes it 0 and leaves the stamp alone.
    m_lastRoomId = m_roomDirtyData.RoomID;
    m_roomDirtyData = notify;
    if (m_lastRoomId && !IsInRoom()) m_leftAt = GameTime::time;
    const std::uint64_t self = Me()->roleid;
    m_isHost = self == notify.HostUin;
    for (const Entry& player : Players())
        if (player.PlayerBaseData.Uin == self) {
            m_isConfirm = player.Ready == 1;
            break;
        }
    GameEvent::Get<IMatchLogic>()->OnRoomInfoChange();
}

void MatchSys::AwaitRoom() {
    constexpr float kSeconds = 5;
    GameTimerMgr& timers = GameTimerMgr::Instance();
    // A connection lost again within the five seconds starts them anew. Outside a room there is
    // nothing to forget, so no timer is made.
    timers.DestroyTimer(m_roomTimer);
    if (IsInRoom()) m_roomTimer = timers.CreateOnceTimer("room after a lost connection", kSeconds, {this, &MatchSys::ForgetRoom});
}

void MatchSys::ClearData() {
    ClearInvites();
    m_ignoreDatas.clear();
    // Last, because it raises OnRoomInfoChange, and listeners should find the invitations gone as
    // well.
    ForgetRoom();
}

void MatchSys::ForgetRoom() {
    GameTimerMgr::Instance().DestroyTimer(m_roomTimer);
    // The match type stays, which is why IsNormalRoom and IsMasterRankingRoom still answer for the
    // room just forgotten.
    m_lastRoomId = std::exchange(m_roomDirtyData.RoomID, 0);
    m_roomDirtyData.RoomStatus = net::MATCH_ROOM_STATUS_INIT;
    m_isHost = m_isConfirm = false;
    StopTimer();
    GameEvent::Get<IMatchLogic>()->OnRoomInfoChange();
}

// ---- texts and numbers

std::string MatchSys::GetCustomRoomName() const {
    // Named after the host, so the name is empty when the list does not hold the host.
    for (const Entry& player : Players())
        if (player.PlayerBaseData.Uin == m_roomDirtyData.HostUin)
            return TextConfigMgr::Instance().GetText(ID_LABEL_CUSTOM_MATCH_ROOM_NAME, player.PlayerBaseData.RoleName);
    return "";
}

std::string MatchSys::GetMatchTypeDesc(std::int32_t matchType) {
    if (matchType == net::MatchTypeCustom) return Text(ID_LABEL_MATCH_RECRUIT_CUSTOM);
    if (matchType == net::MatchTypeMatch) return Text(ID_LABEL_MATCH_RECRUIT_MATCH);
    return "";
}

std::int32_t MatchSys::GetMatchTypcMaxCnt(std::int32_t matchType) {
    MatchConfigMgr& config = MatchConfigMgr::Instance();
    if (matchType == net::MatchTypeCustom) return config.GetMatchIntParam(MatchParam::CustomRoomPlayers);
    if (matchType == net::MatchTypeMatch) return config.GetMatchIntParam(MatchParam::MatchPlayers);
    // Kinds other than these two, ranked included, have no maximum here.
    return 0;
}

net::InviteType MatchSys::InviteTypeOf(std::uint64_t roleId) {
    // Whoever is no friend counts as met in a recent game; that is not looked up.
    return FriendMgr::Instance().IsFriend(roleId) ? net::InviteTypeFriend : net::InviteTypeRecentGame;
}

std::string MatchSys::GetInviteTypeColor(std::int32_t inviteType) {
    if (inviteType == net::InviteTypeFriend) return "ff9177";
    if (inviteType == net::InviteTypeNearby) return "8ACFB3";
    // An empty colour, as for a recent game, makes InviteTypeText return the text unchanged.
    return "";
}

std::string MatchSys::GetInviteDesc(std::int32_t inviteType) {
    if (inviteType == net::InviteTypeFriend) return Text(ID_LABEL_MATCH_TEAM_FRIEND);
    if (inviteType == net::InviteTypeNearby) return Text(ID_LABEL_MATCH_TEAM_NEAR);
    if (inviteType == net::InviteTypeRecentGame) return Text(ID_LABEL_MATCH_TEAM_RECENT);
    return "";
}

std::string MatchSys::InviteTypeText(std::int32_t inviteType, const std::string& text) {
    const std::string color = GetInviteTypeColor(inviteType);
    return color.empty() ? text : engine::Format("<color=#{0}>{1}</color>", color, text);
}

// ---- what the player may do now

bool MatchSys::CheckCanMatch(std::int32_t matchType, bool showTip) const {
    // Outside a search everything is allowed, and within one only the kind being searched. A
    // custom room that is searching refuses other kinds without a tip.
    if (!IsMatching() || m_roomDirtyData.MatchType == matchType) return true;
    if (showTip && IsMasterRankingRoom()) UISys::Mgr().ShowTipMsg(ID_LABEL_MATCH_MASTER_RANKING_MATCHING);
    if (showTip && IsNormalRoom()) UISys::Mgr().ShowTipMsg(ID_LABEL_MATCH_NORMAL_MATCHING);
    return false;
}

bool MatchSys::CanInvite(const ContactsData& contact) const { return contact.IsInit() && !IsMatching() && !IsInBattle(); }
bool MatchSys::CanFollow(const ContactsData& contact) const { return contact.IsInRoom() && !IsInRoom(); }

// ---- invitations and requests to join

void MatchSys::Add(std::shared_ptr<InviteData> data) {
    const std::uint32_t uin = data->Uin;
    if (IsInIgnore(uin, TimeUtil::GetServerSeconds()) || IsMatching() || IsInBattle()) return;
    // A repeated request keeps the first entry and its timer, so asking again does not prolong it.
    if (IsAlreadyInvite(uin)) return GameEvent::Get<IMatchUI>()->ShowInviteUI();  // the player may have closed the first one
    const float seconds = MatchConfigMgr::Instance().GetMatchParam(MatchParam::InviteSeconds);
    // The timer holds the uin and not the data, and finds the entry by it when it fires. It is
    // stored before the data is moved into the table.
    data->m_timer = GameTimerMgr::Instance().CreateOnceTimer(std::to_string(uin) + " invited", seconds, {this, [this, uin] { OnTimeOut(uin); }});
    m_inviteDatas.Add(uin, std::move(data));
    GameEvent::Get<IMatchLogic>()->OnInviteInfoChange();
    GameEvent::Get<IMatchUI>()->ShowInviteUI();
}

void MatchSys::OnTimeOut(std::uint32_t uin) {
    // In battle the entry runs out silently, but it is removed all the same.
    if (!IsInBattle()) UISys::Mgr().ShowTipMsg(ID_LABEL_FRIEND_INVITE_OUTTIME);
    RemoveInviteData(uin);
}

void MatchSys::RemoveInviteData(std::uint32_t uin) {
    if (const auto* data = m_inviteDatas.Find(uin)) {
        GameTimerMgr::Instance().DestroyTimer((*data)->m_timer);
        m_inviteDatas.Remove(uin);
        GameEvent::Get<IMatchLogic>()->OnInviteInfoChange();
    }
    // Also reached for an unknown uin, so the invite window closes whenever the table is empty.
    CheckCloseTip();
}

// With the timers: one left behind would end the next invitation of the same player too early.
void MatchSys::ClearInvites() {
    for (const auto& [uin, data] : m_inviteDatas) GameTimerMgr::Instance().DestroyTimer(data->m_timer);
    m_inviteDatas.Clear();
}

void MatchSys::RemoveDataAcceptInvite() {
    ClearInvites();
    CheckCloseTip();
}

void MatchSys::CheckCloseTip() const {
    if (m_inviteDatas.Count() == 0) GameEvent::Get<IMatchUI>()->CloseInviteUI();
}

std::vector<std::shared_ptr<InviteData>> MatchSys::GetAllInviteList() const {
    std::vector<std::shared_ptr<InviteData>> list;
    for (const auto& [uin, data] : m_inviteDatas) list.push_back(data);
    return list;
}

bool MatchSys::IsInIgnore(std::uint32_t uin, std::int32_t time) const {
    const auto ignored = m_ignoreDatas.find(uin);
    const double seconds = 60.0 * ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::IgnoreInviteTime);
    // The parameter is in minutes: with 5, a player ignored at second 1000 is still ignored at
    // 1299 and no longer at 1300. The subtraction is done in 64 bits so that it cannot overflow.
    return ignored != m_ignoreDatas.end() && seconds > static_cast<double>(std::int64_t{time} - ignored->second);
}

bool MatchSys::IsInInviteCd(float& leftTime, std::uint32_t uin, std::int32_t time, bool showTip) const {
    const auto sent = m_inviteCDDatas.find(uin);
    if (sent == m_inviteCDDatas.end()) return false;
    // With a pause of 10 seconds and an invitation sent at 100, asking at 104 leaves 6, and at 110
    // the pause is over. leftTime is written only when the answer is true.
    const float left = ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::InviteCD) - static_cast<float>(std::int64_t{time} - sent->second);
    if (left <= 0) return false;
    leftTime = left;
    if (showTip) UISys::Mgr().ShowTipMsg(ID_LABEL_MATCH_CLICK_CD, left);
    return true;
}

// ---- "come and join"

void MatchSys::SendTeamQuery(std::int32_t chatType, std::int32_t matchType, const std::string& HostName, std::uint32_t roomNo, std::int32_t recruitDesc,
                             std::int32_t playerCnt) {
    if (roomNo == 0) return;
    // With an interval of 30 and the last message at 200, 18 seconds are left at 212. The start
    // value of -100 lets the first message through at once for intervals up to 100 seconds.
    const float left = ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::RecruitInterval) - (GameTime::time - m_lastRecruitTime);
    if (left > 0) return UISys::Mgr().ShowTipMsg(ID_LABEL_MATCH_RECRUIT_INTERVAL, engine::ToInteger<std::int32_t>(left));
    ChatMsgParam message(chatType, TextConfigMgr::Instance().GetText(ID_LABEL_MATCH_RECRUIT_CHAT_DESC, HostName, GetMatchTypeDesc(matchType)) +
                                       GetTeamChatInfo(matchType, playerCnt, roomNo, recruitDesc));
    message.textType = ChatTextType::Recruit;
    // The interval starts in OnRecruitSent and not at this click.
    ChatSys::Instance().SendChatMsgReq(message, true, {this, &MatchSys::OnRecruitSent});
}

void MatchSys::OnRecruitSent() {
    m_lastRecruitTime = GameTime::time;
    UISys::Mgr().ShowTipMsg(ID_LABEL_MATCH_RECRUIT_SUCC);
    UISys::Mgr().CloseWindow<MatchRecruitUI>();
}

std::string MatchSys::GetTeamChatInfo(std::int32_t matchType, std::int32_t playerCnt, std::uint32_t roomNo, std::int32_t recruitDesc) {
    return roomNo ? ChatLinkParam::BuildLinkChatInfo(LinkType::Team, "empty", roomNo, recruitDesc, matchType, playerCnt) : "";
}

// ---- seconds of a running search for a ranked match

void MatchSys::StartTimer() {
    // The count is not reset here, so seconds set beforehand with SetMasterRankingTime go on: 30
    // reads 33 after three ticks. StopTimer is what sets it back to 0.
    if (IsMatching() && IsMasterRankingRoom())
        GameTimerMgr::Instance().CreateLoopTimer(m_rankGameTimer, "MasterRankingTimer", 1, {this, &MatchSys::UpdateRankingTime});
}

void MatchSys::StopTimer() {
    GameTimerMgr::Instance().DestroyTimer(m_rankGameTimer);
    m_masterRankingTime = 0;
}
