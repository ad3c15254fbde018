/*
 * Sends the friend requests and turns the server's messages into calls to FriendMgr, tips and UI
 * events. Messages take two ways: Init registers handlers by message type, which also serve what
 * the server sends unasked, while some requests carry a callback for their own answer. The
 * handlers check the result before they use the message. Lists are not changed when a request is
 * sent, only when a message comes back. The one state kept here is m_applyProc, which links an
 * answer to an application with the choice made.
 */
#include "social/FriendNetMsgMgr.h"

#include "events/IBattleUI.h"
#include "events/IChatUI.h"
#include "net/GameClient.h"
#include "protocol/Battle.h"
#include "protocol/Likes.h"
#include "social/FriendMgr.h"
#include "ui/ServerAnswer.h"

using namespace net;

namespace {

constexpr std::int32_t kTextNoFriendAnymore = 20190011, kTextRequestSent = 20190012, kTextCoinsCollected = 20190033, kTextCoinsSent = 20190034,
                       kTextFriendAdded = 20190037, kTextAliasSaved = 20190041;

// Without a callback, whatever comes back has to reach a handler registered in Init.
template <class Req> void Send(Req request) { GameClient::Instance().SendCSMsg(std::move(request)); }
template <class Req> void Send(Req request, CSMsgDelegate answer) { GameClient::Instance().SendCSMsg(std::move(request), std::move(answer)); }

// Passes a list on to the manager.
template <auto kUpdate, class Res> void Update(const Res& msg) { (FriendMgr::Instance().*kUpdate)(msg); }

}  // namespace

// kTell is fixed at compile time, so each pair of message type and manager method becomes its own
// handler. The message is dereferenced only after the error check has passed.
template <class Res, void (*kTell)(const Res&)> void FriendNetMsgMgr::Handle(CSMsgResult result, Msg<Res> msg) {
    if (!VyxUtil::CheckHaveError(result, msg)) kTell(*msg);
}
// Only the error check runs; a good message of this kind changes no list.
template <class Res> void FriendNetMsgMgr::HandleNothing(CSMsgResult result, Msg<Res> msg) { VyxUtil::CheckHaveError(result, msg); }

// FriendMgr::OnInit calls this before the login requests go out. A new message type without its
// own callback needs a line here to reach the manager.
void FriendNetMsgMgr::Init() {
    GameClient& client = GameClient::Instance();
    using Mgr = FriendMgr;
    using This = FriendNetMsgMgr;
    client.RegCmdHandle({this, &This::Handle<CSFriendDataRes, Update<&Mgr::UpdateFriendData>>});
    client.RegCmdHandle({this, &This::Handle<CSFriendRecommendRes, Update<&Mgr::UpdateFriendReCommend>>});
    client.RegCmdHandle({this, &This::Handle<CSFriendApplyListRes, Update<&Mgr::UpdateFriendApplyList>>});
    client.RegCmdHandle({this, &This::Handle<CSQueryBlackListDataRes, Update<&Mgr::UpdateFriendBlackList>>});
    client.RegCmdHandle({this, &This::HandleNothing<CSNotifyAgreeFriend>});
    client.RegCmdHandle({this, &This::HandleNothing<CSNotifyRefuseFriend>});
    client.RegCmdHandle({this, &This::HandleFriendDelRes});
    client.RegCmdHandle({this, &This::Handle<CSFriendMoneyListRes, Update<&Mgr::UpdateFriendCoinList>>});
    client.RegCmdHandle({this, &This::HandleNothing<CSFriendMoneyNotify>});
    client.RegCmdHandle({this, &This::Handle<CSFriendSendMoneyRecordRes, Update<&Mgr::UpdateFriendCoinRecordData>>});
    client.RegCmdHandle({this, &This::HandleLikeData});
    client.RegCmdHandle({this, &This::HandleLastGame});
    client.RegCmdHandle({this, &This::HandleBattleEndBooty});
    client.RegCmdHandle({this, &This::HandleAlias});
}

// ---- requests

void FriendNetMsgMgr::FriendDataReq() { Send(CSFriendDataReq{}); }
void FriendNetMsgMgr::FriendReCommendReq() { Send(CSFriendRecommendReq{}); }
void FriendNetMsgMgr::FriendApplyListReq() { Send(CSFriendApplyListReq{}); }
void FriendNetMsgMgr::FriendBlackListReq() { Send(CSQueryBlackListDataReq{}); }
void FriendNetMsgMgr::FriendCoinListReq() { Send(CSFriendMoneyListReq{}); }
void FriendNetMsgMgr::FriendSendMoneyRecordReq() { Send(CSFriendSendMoneyRecordReq{}); }
void FriendNetMsgMgr::FriendReqLastGame(bool showWait) {
    // HandleLastGame serves both as this request's callback and as the registered handler, so the
    // list is updated the same way on either path.
    GameClient::Instance().SendCSMsg(CSFriendLastGameReq{}, {this, &FriendNetMsgMgr::HandleLastGame}, showWait);
}
void FriendNetMsgMgr::GetPlayerLikeData(std::uint32_t uin) { Send(CSGetPlayerLikeData{.TargetUin = uin}); }

void FriendNetMsgMgr::FriendSearchReq(const std::string& serchName, std::uint32_t uin) {
    Send(CSFriendSearchReq{.Name = serchName, .Uin = uin}, {this, &FriendNetMsgMgr::HandleSearchRes});
}
void FriendNetMsgMgr::FriendAddReq(std::uint64_t roleId, std::int32_t applyType) {
    Send(CSFriendApplyReq{.ApplyUin = roleId, .ApplyType = static_cast<std::uint16_t>(applyType)}, {this, &FriendNetMsgMgr::HandleAddRes});
}
void FriendNetMsgMgr::HandleFriendAddReq(std::uint64_t roleId, ApplyProcEnum proType) {
    // The choice is remembered because HandleApplyProcRes decides by it whether to show the tip.
    m_applyProc = proType;
    Send(CSFriendApplyProcReq{.Proc = static_cast<std::uint8_t>(proType), .Uin = roleId}, {this, &FriendNetMsgMgr::HandleApplyProcRes});
}
// No callback is given: HandleFriendDelRes is registered in Init and handles deletions by either
// side.
void FriendNetMsgMgr::FriendDelReq(std::uint64_t roleId) { Send(CSFriendDelReq{.DelUin = static_cast<std::uint32_t>(roleId)}); }
void FriendNetMsgMgr::SetFriendBlackReq(std::uint64_t roleId) {
    Send(CSAddBlackListReq{.Uin = roleId}, {this, &FriendNetMsgMgr::HandleBlackRes<CSAddBlackListRes>});
}
void FriendNetMsgMgr::FriendDelBlackReq(std::uint64_t roleId) {
    Send(CSDelBlackListReq{.Uin = roleId}, {this, &FriendNetMsgMgr::HandleBlackRes<CSDelBlackListRes>});
}
void FriendNetMsgMgr::SetFriendAliasReq(const std::string& aliasName, std::uint64_t roleId) {
    Send(CSFriendSetAliasReq{.TargetUin = roleId, .Alias = aliasName}, {this, &FriendNetMsgMgr::HandleAliasRes});
}

void FriendNetMsgMgr::FriendGetCoinReq(std::uint32_t uin, bool onekey, engine::Handler<std::uint32_t> getCoinSuccCb) {
    // The lambda copies uin and the callback, since the answer comes after this method has
    // returned. On success the caller's callback runs first, while the gift is still in the coin
    // list, and gets the uin that was asked for; the removal uses the one the server names.
    Send(CSFriendGetMoneyReq{.IsOneClick = onekey, .Uin = uin}, MsgHandler<CSFriendGetMoneyRes>(this, [=](CSMsgResult result, Msg<CSFriendGetMoneyRes> msg) {
             if (IsRefused(result, msg)) return;
             getCoinSuccCb(uin);
             UISys::Mgr().ShowTipMsg(kTextCoinsCollected);
             FriendMgr::Instance().DelFriendTiList(msg->GetedUin);
         }));
}
void FriendNetMsgMgr::FriendSendCoinReq(std::uint32_t uin, bool onekey, bool showTip) {
    Send(CSFriendSendMoneyReq{.IsOneClick = onekey, .Uin = uin}, MsgHandler<CSFriendSendMoneyRes>(this, [=](CSMsgResult result, Msg<CSFriendSendMoneyRes> msg) {
             // The answer is checked for refusal even when no tip is wanted; showTip silences only
             // the success.
             if (!IsRefused(result, msg) && showTip) UISys::Mgr().ShowTipMsg(kTextCoinsSent);
         }));
}

// ---- what the server tells

void FriendNetMsgMgr::HandleFriendDelRes(CSMsgResult result, Msg<CSFriendDelRes> msg) {
    if (IsRefused(result, msg)) return;
    const std::string name = FriendMgr::Instance().DelFriendData(msg->DelUin);
    // The tip is for a friendship ended by the other side. The name is empty when the player was
    // not listed as a friend, and then nothing is shown.
    if (msg->IsPassive == 1 && !name.empty()) UISys::Mgr().ShowTipMsg(kTextNoFriendAnymore, name);
}

void FriendNetMsgMgr::HandleLikeData(CSMsgResult result, Msg<CSNotifyLikeData> msg) {
    // The message itself is passed on, not its content as in Handle, because the manager keeps it.
    if (!VyxUtil::CheckHaveError(result, msg)) FriendMgr::Instance().UpdateFriendLikeRecordData(msg);
}
void FriendNetMsgMgr::HandleLastGame(CSMsgResult result, Msg<CSFriendLastGameRes> msg) {
    if (!VyxUtil::CheckHaveError(result, msg)) FriendMgr::Instance().HandleLastGameFriendData(*msg);
}
void FriendNetMsgMgr::HandleAlias(CSMsgResult result, Msg<CSNotifyAliasData> msg) {
    // This is where a friend's alias really changes in the lists; an alias for someone who is no
    // friend is ignored by the manager.
    if (!VyxUtil::CheckHaveError(result, msg)) FriendMgr::Instance().UpdateFriendAlias(msg->TargetUin, msg->Alias);
}

void FriendNetMsgMgr::HandleBattleEndBooty(CSMsgResult result, Msg<CSBattleEndBootyNotify> msg) {
    if (result != CSMsgResult::NoError || !msg) return UISys::Mgr().ShowTipMsg(result);
    FriendMgr::Instance().UpdateBattleEndBooty(msg);
    GameEvent::Get<IBattleUI>()->UpdateBattleResultAward(msg);  // once for what is kept, once for what has come
}

// ---- answers

void FriendNetMsgMgr::HandleSearchRes(CSMsgResult result, Msg<CSFriendSearchRes> msg) {
    if (!IsRefused(result, msg)) FriendMgr::Instance().UpdateSearchData(msg->SearchRoleData);
}
void FriendNetMsgMgr::HandleAddRes(CSMsgResult result, Msg<CSFriendApplyRes> msg) {
    if (!IsRefused(result, msg)) UISys::Mgr().ShowTipMsg(kTextRequestSent);
}

void FriendNetMsgMgr::HandleApplyProcRes(CSMsgResult result, Msg<CSFriendApplyProcRes> msg) {
    // Only accepting, for one or for all, brings the tip; turning somebody down succeeds silently.
    if (!IsRefused(result, msg) && (m_applyProc == APPLY_PROC_PASS || m_applyProc == APPLY_PROC_ALLPASS)) UISys::Mgr().ShowTipMsg(kTextFriendAdded);
    // This runs for refused answers too, which may come without a message, hence the check.
    if (msg) FriendMgr::Instance().DelFriendApplyList(msg->Uin);  // a refused one is of no use any more
}

template <class Res> void FriendNetMsgMgr::HandleBlackRes(CSMsgResult result, Msg<Res> msg) {
    // After blocking or unblocking, the whole black list is fetched again instead of being edited
    // here. The blocked player therefore leaves the friends only when that list arrives and
    // UpdateFriendBlackList goes through it.
    if (!IsRefused(result, msg)) FriendBlackListReq();
}

void FriendNetMsgMgr::HandleAliasRes(CSMsgResult result, Msg<CSFriendSetAliasRes> msg) {
    if (IsRefused(result, msg)) return;
    // Only the tip and the closing of the dialog happen here; the new alias reaches the contact
    // through HandleAlias.
    UISys::Mgr().ShowTipMsg(kTextAliasSaved);
    GameEvent::Get<IChatUI>()->CloseAliasNameUI();
}
