// The room that the player is in and the search for a match, as the lobby server last described them; who asks to play
// together; and what the player has sent too often.
#pragma once
#include <map>
#include <span>

#include "core/ILogicSys.h"
#include "match/InviteData.h"
#include "resources/VyxDictionary.h"

struct ContactsData;

class MatchSys : public BaseLogicSys<MatchSys> {
public:
    using Entry = net::CSRoomPlayerEntry;
    using InviteTable = VyxDictionary<std::uint32_t, std::shared_ptr<InviteData>>;  // by uin

    // ---- the room
    const net::CSNotifyRoomDirtyData& RoomDirtyData() const { return m_roomDirtyData; }
    std::span<const Entry> Players() const;
    bool IsInRoom() const { return m_roomDirtyData.RoomID != 0; }
    bool IsMatching() const { return m_roomDirtyData.RoomStatus == net::MATCH_ROOM_STATUS_MATCH; }
    bool IsInBattle() const { return m_roomDirtyData.RoomStatus == net::MATCH_ROOM_STATUS_BATTLE; }
    bool IsHost() const { return m_isHost; }
    bool IsConfirm() const { return m_isConfirm; }  // the player said to be ready
    bool IsCustomRoom() const { return IsInRoom() && m_roomDirtyData.MatchType == net::MatchTypeCustom; }
    // Also of the last room, after it was left.
    bool IsNormalRoom() const { return m_roomDirtyData.MatchType == net::MatchTypeMatch; }
    bool IsMasterRankingRoom() const { return m_roomDirtyData.MatchType == net::MatchTypeRank; }
    std::uint64_t GetCurRoomId() const { return m_roomDirtyData.RoomID; }
    std::uint64_t LastRoomId() const { return m_lastRoomId; }
    void SetLastRoomId(std::uint64_t roomId) { m_lastRoomId = roomId; }
    bool IsInMyRoom(std::uint32_t uin) const;
    bool HasJustLeft() const;  // the last room, or was removed

    // An empty entry when the room does not list the player; none before a role is logged in.
    engine::Ref<const Entry> GetSelfEntry() const;
    void SetSelfStatus(net::MatchPlayerStatus status);
    std::vector<Entry> GetOtherPlayers() const;

    void UpdateRoomDirtyData(const net::CSNotifyRoomDirtyData& notify);
    // After a lost connection the server tells the room again. Until then everything stays; what it does not tell is gone.
    void AwaitRoom();
    void ClearData();
    void OnRoleLogout() override { ClearData(); }

    // ---- texts and numbers of the kinds of match
    std::string GetCustomRoomName() const;
    static std::string GetMatchTypeDesc(std::int32_t matchType);
    static std::int32_t GetMatchTypcMaxCnt(std::int32_t matchType);
    static net::InviteType InviteTypeOf(std::uint64_t roleId);  // a friend, or somebody from a match
    static std::string GetInviteTypeColor(std::int32_t inviteType);
    static std::string GetInviteDesc(std::int32_t inviteType);
    // In the colour of where the player is known from.
    static std::string InviteTypeText(std::int32_t inviteType, const std::string& text);

    // ---- what the player may do now
    // Not while a match of another kind is searched; the tip says so.
    bool CheckCanMatch(std::int32_t matchType, bool showTip) const;
    bool CanInvite(const ContactsData& contact) const;
    bool CanFollow(const ContactsData& contact) const;

    // ---- invitations and requests to join, one a player
    void AddInviteData(const net::CSNotifyRoomInvite& notify) { Add(std::make_shared<InviteData>(notify)); }
    void AddJoinRoomData(const net::CSNotifyApplyJoinRoom& notify) { Add(std::make_shared<InviteData>(notify, InviteTypeOf(notify.ApplyPlayerData.Uin))); }
    bool IsAlreadyInvite(std::uint32_t uin) const { return m_inviteDatas.ContainsKey(uin); }
    void RemoveInviteData(std::uint32_t uin);
    void RemoveDataAcceptInvite();
    void CheckCloseTip() const;
    const InviteTable& GetAllInviteDatas() const { return m_inviteDatas; }
    std::vector<std::shared_ptr<InviteData>> GetAllInviteList() const;

    // Times are server seconds.
    void AddIgnore(std::uint32_t uin, std::int32_t time) { m_ignoreDatas[uin] = time; }
    bool IsInIgnore(std::uint32_t uin, std::int32_t time) const;
    void AddInviteJoinCdData(std::uint32_t uin, std::int32_t time) { m_inviteCDDatas[uin] = time; }
    // Whether the player was invited or followed a moment ago, and for how long that counts.
    bool IsInInviteCd(float& leftTime, std::uint32_t uin, std::int32_t time, bool showTip) const;

    // ---- "come and join", said in a chat channel
    void SendTeamQuery(std::int32_t chatType, std::int32_t matchType, const std::string& HostName, std::uint32_t roomNo, std::int32_t recruitDesc,
                       std::int32_t playerCnt);
    static std::string GetTeamChatInfo(std::int32_t matchType, std::int32_t playerCnt, std::uint32_t roomNo, std::int32_t recruitDesc);

    // ---- seconds of a running search for a ranked match
    std::int32_t MasterRankingTime() const { return m_masterRankingTime; }
    void SetMasterRankingTime(std::int32_t seconds) { m_masterRankingTime = seconds; }
    void StartTimer();
    void StopTimer();

private:
    void Add(std::shared_ptr<InviteData> data);
    void OnTimeOut(std::uint32_t uin);
    void ClearInvites();
    void ForgetRoom();
    void OnRecruitSent();
    void UpdateRankingTime() { ++m_masterRankingTime; }

    InviteTable m_inviteDatas;
    std::map<std::uint32_t, std::int32_t> m_ignoreDatas, m_inviteCDDatas;
    std::uint64_t m_lastRoomId = 0;
    float m_leftAt = -100;
    engine::Ref<GameTimer> m_roomTimer;  // as long as the room is awaited
    float m_lastRecruitTime = -100;
    net::CSNotifyRoomDirtyData m_roomDirtyData;
    bool m_isHost = false, m_isConfirm = false;
    std::int32_t m_masterRankingTime = 0;
    engine::Ref<GameTimer> m_rankGameTimer;
};
