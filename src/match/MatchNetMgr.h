// What the client asks the lobby server about rooms and matches, and what the server tells unasked. No answer changes
// the room: that is always told by a notification.
#pragma once
#include <string>

#include "core/Singleton.h"
#include "engine/Handler.h"
#include "net/CSMsgDelegate.h"
#include "protocol/Match.h"

namespace net {
struct CSUseBattleSideCardRes;
}

class MatchNetMgr : public Singleton<MatchNetMgr> {
public:
    MatchNetMgr();

    // Both count as a click; a start soon after one is refused with a tip.
    void ReqStartMatch(std::int32_t matchType);
    void ReqCancelMatch();

    void ReqCreateRoom(std::int32_t matchType, const net::CustomRoomUserParam& param);
    void SetRoomUserParamReq(const net::CustomRoomUserParam& param);
    void JoinRoomByRoomNoReq(std::uint32_t roomNo);
    void QuitRoomReq(engine::Handler<> callBack = {});
    void ReqPlayerReady(bool ready);
    void ExchangeRoomPosReq(std::uint32_t TargetPos);
    void ReqStartCustomRoom();
    void ReqKickRoomPlayer(std::uint32_t targetUin);
    void ReqTransferRoomHost(std::uint32_t uin);

    void ReqInvite(std::uint32_t targetUin, std::int32_t inviteType);
    void ReqHandleInvite(std::uint32_t inviteUin, bool accept, const std::string& refuseReason);
    void ReqApplyJoinRoom(std::uint32_t uin);
    void ReqAdmitApplyJoinRoom(std::uint32_t applyUin, bool isAdmit, const std::string& refuseReason);

    // Leaves a running match for good, from inside or from the lobby.
    void RequestGiveupBattleRoom();
    void RequestUseBattleSideCard(std::int32_t battleSide);

private:
    template <class Res> using Msg = std::shared_ptr<const Res>;
    template <class Res> void HandleResult(CSMsgResult result, Msg<Res> msg);

    void HandleStartMatchRes(CSMsgResult result, Msg<net::CSStartMatchRes> msg);
    void HandleCancelMatchRes(CSMsgResult result, Msg<net::CSCancelMatchRes> msg);
    template <class Res> void HandleEnterRoomRes(CSMsgResult result, Msg<Res> msg);  // a room made or found
    void HandleDealInviteMessRes(CSMsgResult result, Msg<net::CSHandleInviteRes> msg);
    void QuitRoomRes(CSMsgResult result, Msg<net::CSQuitRoomRes> msg);
    void HandleGiveupBattleRoomRes(CSMsgResult result, Msg<net::CSGiveupBattleRoomRes> msg);
    void OnUseBattleSideCardRes(CSMsgResult result, Msg<net::CSUseBattleSideCardRes> msg);

    void HandleNotifyEnterBattleRoom(CSMsgResult result, Msg<net::CSNotifyEnterBattleRoom> msg);
    void HandleNotifyRoomDirtyData(CSMsgResult result, Msg<net::CSNotifyRoomDirtyData> msg);
    void HandleNotifyRoomInvite(CSMsgResult result, Msg<net::CSNotifyRoomInvite> msg);
    void HandleNotifyJoinRoom(CSMsgResult result, Msg<net::CSNotifyApplyJoinRoom> msg);
    void HandleNotifyReconnectBattleRoom(CSMsgResult result, Msg<net::CSNotifyReconnectBattleRoom> msg);
    template <class Notify> void HandleNotifyRefuse(CSMsgResult result, Msg<Notify> msg);

    std::int32_t m_recordTime = 0;  // server second of the last start or cancel
    bool m_lastHandleInvite = false;
    engine::Handler<> m_quitRoomCallBack;
};
