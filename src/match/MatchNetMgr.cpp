/*
 * Sends match, room and invitation requests and handles the server's answers and notices. A
 * request leaves together with the handler for its answer; handlers check for errors first, then
 * pass results to MatchSys, BattleSys or the events that windows listen to. Notices are registered
 * in the constructor, so the object must exist before they can be handled. Between request and
 * answer it remembers the time of the last search request, the last reply to an invitation and the
 * callback for leaving a room.
 */
#include "match/MatchNetMgr.h"

#include "battle/BattleClient.h"
#include "battle/BattleSys.h"
#include "battle/RealTimeTalkMgr.h"
#include "core/GameEvent.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "core/VyxUtil.h"
#include "events/IBattleUI.h"
#include "events/ICommUI.h"
#include "events/ICustomRoomUI.h"
#include "events/IMatchLogic.h"
#include "events/IMatchUI.h"
#include "match/MatchSys.h"
#include "net/GameClient.h"
#include "protocol/Bag.h"
#include "resources/ParamConfigMgr.h"
#include "ui/ConfirmParam.h"
#include "ui/ServerAnswer.h"

using namespace net;

namespace {

// Drops the result of SendCSMsg. Giving up a match needs that result and therefore calls the
// client directly.
template <class Req> void Send(Req request, CSMsgDelegate answer) { GameClient::Instance().SendCSMsg(std::move(request), std::move(answer)); }

}  // namespace

MatchNetMgr::MatchNetMgr() {
    GameClient& client = GameClient::Instance();
    client.RegCmdHandle({this, &MatchNetMgr::HandleNotifyEnterBattleRoom});
    client.RegCmdHandle({this, &MatchNetMgr::HandleNotifyRoomDirtyData});
    client.RegCmdHandle({this, &MatchNetMgr::HandleNotifyRoomInvite});
    client.RegCmdHandle({this, &MatchNetMgr::HandleNotifyJoinRoom});
    client.RegCmdHandle({this, &MatchNetMgr::HandleNotifyReconnectBattleRoom});
    // One template serves both kinds of refusal, registered once for each message type.
    client.RegCmdHandle({this, &MatchNetMgr::HandleNotifyRefuse<CSNotifyRefuseInvite>});
    client.RegCmdHandle({this, &MatchNetMgr::HandleNotifyRefuse<CSNotifyRefuseApply>});
}

// For answers that need no further step on success: IsRefused is called for its own handling of a
// refusal, and its result is not used.
template <class Res> void MatchNetMgr::HandleResult(CSMsgResult result, Msg<Res> msg) { IsRefused(result, msg); }

// ---- the search for a match

void MatchNetMgr::ReqStartMatch(std::int32_t matchType) {
    const std::int32_t now = TimeUtil::GetServerSeconds(), elapsed = now - m_recordTime;
    const std::int32_t interval = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::MatchReqInterval);
    // With an interval of 5 and 2 seconds elapsed the tip says 4. At 5 elapsed the request is
    // still held back with a tip of 1, and at 6 it goes out. A negative elapsed time, from a clock
    // that moved back, does not block.
    if (elapsed >= 0 && elapsed <= interval) return UISys::Mgr().ShowTipMsg(ID_LABEL_MATCH_CLICK_CD, interval - elapsed + 1);
    // Set on sending, so a request that the server refuses starts the interval as well.
    m_recordTime = now;
    Send(CSStartMatchReq{.MatchType = matchType}, {this, &MatchNetMgr::HandleStartMatchRes});
}

void MatchNetMgr::HandleStartMatchRes(CSMsgResult result, Msg<CSStartMatchRes> msg) {
    if (IsRefused(result, msg)) return;
    // A penalty comes in an answer that is not itself a refusal, so it needs its own check before
    // the search is shown as started.
    if (msg->PunishEndTime != 0) return UISys::Mgr().ShowTipMsg(ID_TIPS_REQ_TO_MANY);
    // Only the normal match is announced this way; the ranked window learns of its search from
    // OnRoomInfoChange.
    if (msg->MatchType == MatchTypeMatch) GameEvent::Get<IMatchUI>()->RefreshMatchStatus(true);
}

void MatchNetMgr::ReqCancelMatch() {
    // Cancelling restarts the interval too, so a new search right after it has to wait.
    m_recordTime = TimeUtil::GetServerSeconds();
    Send(CSCancelMatchReq{}, {this, &MatchNetMgr::HandleCancelMatchRes});
}

void MatchNetMgr::HandleCancelMatchRes(CSMsgResult result, Msg<CSCancelMatchRes> msg) {
    if (IsRefused(result, msg)) return;
    GameEvent::Get<IMatchUI>()->RefreshMatchStatus(false);
    // Also ends the count that the ranked window leaves running in MatchSys when it is closed
    // during a search.
    MatchSys::Instance().StopTimer();
}

// ---- rooms

void MatchNetMgr::ReqCreateRoom(std::int32_t matchType, const CustomRoomUserParam& param) {
    Send(CSCreateRoomReq{.MatchType = matchType, .UserParam = param}, {this, &MatchNetMgr::HandleEnterRoomRes<CSCreateRoomRes>});
}
void MatchNetMgr::JoinRoomByRoomNoReq(std::uint32_t roomNo) {
    Send(CSJoinRoomByRoomNoReq{.RoomNo = roomNo}, {this, &MatchNetMgr::HandleEnterRoomRes<CSJoinRoomByRoomNoRes>});
}
// Creating and joining share this handler: success only closes the chooser, and nothing of the
// room is read from the answer.
template <class Res> void MatchNetMgr::HandleEnterRoomRes(CSMsgResult result, Msg<Res> msg) {
    if (!IsRefused(result, msg)) GameEvent::Get<ICustomRoomUI>()->CloseCustomRoomChooseUI();
}

void MatchNetMgr::QuitRoomReq(engine::Handler<> callBack) {
    // There is a single slot, so a second request before the answer replaces the first callback. A
    // refusal leaves it stored and uncalled.
    m_quitRoomCallBack = std::move(callBack);
    Send(CSQuitRoomReq{}, {this, &MatchNetMgr::QuitRoomRes});
}
void MatchNetMgr::QuitRoomRes(CSMsgResult result, Msg<CSQuitRoomRes> msg) {
    if (IsRefused(result, msg)) return;
    // An empty message clears the room first, so the callback already runs without one.
    MatchSys::Instance().UpdateRoomDirtyData({});  // whatever the server said of a room before
    // The slot is emptied before the call, so a callback that asks to leave again can store a new
    // one without losing it.
    std::exchange(m_quitRoomCallBack, {})();
    RealTimeTalkMgr::Instance().TeamRoomLeave();
}

void MatchNetMgr::SetRoomUserParamReq(const CustomRoomUserParam& param) {
    Send(CSSetRoomUserParamReq{.UserParam = param}, {this, &MatchNetMgr::HandleResult<CSSetRoomUserParamRes>});
}
void MatchNetMgr::ReqPlayerReady(bool ready) { Send(CSRoomPlayerReadyReq{.Ready = ready}, {this, &MatchNetMgr::HandleResult<CSRoomPlayerReadyRes>}); }
void MatchNetMgr::ExchangeRoomPosReq(std::uint32_t TargetPos) {
    Send(CSExchangeRoomPosReq{.TargetPos = TargetPos}, {this, &MatchNetMgr::HandleResult<CSExchangeRoomPosRes>});
}
void MatchNetMgr::ReqStartCustomRoom() { Send(CSStartCustomRoomReq{}, {this, &MatchNetMgr::HandleResult<CSStartCustomRoomRes>}); }
void MatchNetMgr::ReqKickRoomPlayer(std::uint32_t targetUin) {
    Send(CSKickRoomPlayerReq{.TargetUin = targetUin}, {this, &MatchNetMgr::HandleResult<CSKickRoomPlayerRes>});
}
void MatchNetMgr::ReqTransferRoomHost(std::uint32_t uin) {
    Send(CSTransferRoomHostReq{.TargetUin = uin}, {this, &MatchNetMgr::HandleResult<CSTransferRoomHostRes>});
}

void MatchNetMgr::HandleNotifyRoomDirtyData(CSMsgResult result, Msg<CSNotifyRoomDirtyData> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    GameEvent::Get<IMatchLogic>()->OnRoomInfoChangeByDirty(msg);  // while the former room still stands
    MatchSys::Instance().UpdateRoomDirtyData(*msg);
}

// ---- invitations and requests to join

void MatchNetMgr::ReqInvite(std::uint32_t targetUin, std::int32_t inviteType) {
    Send(CSInviteReq{.TargetUin = targetUin, .InviteType = inviteType}, {this, &MatchNetMgr::HandleResult<CSInviteRes>});
}
void MatchNetMgr::ReqHandleInvite(std::uint32_t inviteUin, bool accept, const std::string& refuseReason) {
    // Remembered here because the handler takes it from this field and not from the answer.
    m_lastHandleInvite = accept;
    Send(CSHandleInviteReq{.InviteUin = inviteUin, .Result = accept, .RefuseReason = refuseReason}, {this, &MatchNetMgr::HandleDealInviteMessRes});
}
void MatchNetMgr::HandleDealInviteMessRes(CSMsgResult result, Msg<CSHandleInviteRes> msg) {
    // After a decline there is nothing left to do: MatchInviteUI::Answer has already removed that
    // entry.
    if (!IsRefused(result, msg) && m_lastHandleInvite) MatchSys::Instance().RemoveDataAcceptInvite();
}
void MatchNetMgr::ReqApplyJoinRoom(std::uint32_t uin) { Send(CSApplyJoinRoomReq{.TargetUin = uin}, {this, &MatchNetMgr::HandleResult<CSApplyJoinRoomRes>}); }
void MatchNetMgr::ReqAdmitApplyJoinRoom(std::uint32_t applyUin, bool isAdmit, const std::string& refuseReason) {
    Send(CSAdmitApplyJoinRoomReq{.ApplyUin = applyUin, .IsAdmit = isAdmit, .RefuseReason = refuseReason},
         {this, &MatchNetMgr::HandleResult<CSAdmitApplyJoinRoomRes>});
}

void MatchNetMgr::HandleNotifyRoomInvite(CSMsgResult result, Msg<CSNotifyRoomInvite> msg) {
    if (!VyxUtil::CheckHaveError(result, msg)) MatchSys::Instance().AddInviteData(*msg);
}
void MatchNetMgr::HandleNotifyJoinRoom(CSMsgResult result, Msg<CSNotifyApplyJoinRoom> msg) {
    if (!VyxUtil::CheckHaveError(result, msg)) MatchSys::Instance().AddJoinRoomData(*msg);
}
// Fits any notice that has RefuseRoleName and RefuseReason; both are put into the tip.
template <class Notify> void MatchNetMgr::HandleNotifyRefuse(CSMsgResult result, Msg<Notify> msg) {
    if (!VyxUtil::CheckHaveError(result, msg)) UISys::Mgr().ShowTipMsg(ID_LABEL_MATCH_TEAM_REFUSE_REASON, msg->RefuseRoleName, msg->RefuseReason);
}

// ---- into a match and out of it

void MatchNetMgr::HandleNotifyEnterBattleRoom(CSMsgResult result, Msg<CSNotifyEnterBattleRoom> msg) {
    if (IsRefused(result, msg)) return;
    BattleSys::Instance().StartEnterRoom(msg->RoomInfo);
    // Entering a match ends the search, so its clock stops here just as it does on a cancel.
    MatchSys::Instance().StopTimer();
}

void MatchNetMgr::HandleNotifyReconnectBattleRoom(CSMsgResult result, Msg<CSNotifyReconnectBattleRoom> msg) {
    constexpr std::int32_t kTextCredit = 20901020;
    if (VyxUtil::CheckHaveError(result, msg)) return;
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    auto question = std::make_shared<ConfirmParam>();
    question->m_MedalID = ID_LABEL_COMM_TIP;
    question->m_content = texts.GetText(ID_LABEL_MATCH_RECONNECT_TEXT) + "\n" + texts.GetText(kTextCredit);
    question->BtnText = texts.GetText(ID_LABEL_COMM_CONFIRM);
    // The lambda keeps its own copy of msg, because the player may answer long after this handler
    // has returned.
    question->m_confirmCallback = {this, [msg] { BattleSys::Instance().StartEnterRoom(msg->RoomInfo); }};
    // Declining to reconnect is not neutral: it asks the server to give the match up.
    question->m_cancelCallback = {this, &MatchNetMgr::RequestGiveupBattleRoom};
    GameEvent::Get<ICommUI>()->ShowConfirmUI(question);
}

// Only the lobby's answer takes the player home, so the match's own server hears nothing while the lobby is out of reach.
void MatchNetMgr::RequestGiveupBattleRoom() {
    // Built once, so that lobby and battle server receive the same packet.
    const CSPkg packet = ProtoUtil::BuildCSMsg(CSGiveupBattleRoomReq{});
    const bool isAsked = GameClient::Instance().SendCSMsg(packet, {this, &MatchNetMgr::HandleGiveupBattleRoomRes}, true);
    // Skipped when the player is in no battle room, as when he declines the question about
    // reconnecting.
    if (isAsked && BattleSys::Instance().CurrBattleRoom()) BattleClient::Instance().SendCSMsg(packet);
}
void MatchNetMgr::HandleGiveupBattleRoomRes(CSMsgResult result, Msg<CSGiveupBattleRoomRes> msg) {
    // The servers may have heard it although no answer came: who stayed would wait in a match that has forgotten him.
    if (result == CSMsgResult::NoError && IsRefused(result, msg)) return;
    // Reached on success and when the call itself failed; only a refusal that really arrived has
    // returned above.
    MatchSys::Instance().SetSelfStatus(MATCH_PLAYER_STATUS_INIT);
    // Giving up from the reconnect question happens outside a battle room, and then there is
    // nothing to leave.
    if (BattleSys::Instance().CurrBattleRoom()) BattleSys::Instance().LeaveRoom();
}

void MatchNetMgr::RequestUseBattleSideCard(std::int32_t battleSide) {
    Send(CSUseBattleSideCardReq{.BattleSide = battleSide}, {this, &MatchNetMgr::OnUseBattleSideCardRes});
}
void MatchNetMgr::OnUseBattleSideCardRes(CSMsgResult result, Msg<CSUseBattleSideCardRes> msg) {
    if (IsRefused(result, msg)) return;
    UISys::Mgr().ShowTipMsg(ID_LABEL_MATCH_USE_IDCARD_SUCCESS);
    // Sent only after the server has accepted the card; the request itself announces nothing to
    // the battle windows.
    GameEvent::Get<IBattleUI>()->OnSideCardUseSuccess();
}
