// Requests of the friends lists, and what the server tells of them unasked.
#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "core/Singleton.h"
#include "engine/Handler.h"
#include "net/CSMsgDelegate.h"
#include "protocol/Friends.h"

namespace net {
struct CSBattleEndBootyNotify;
struct CSNotifyLikeData;
}  // namespace net

class FriendNetMsgMgr : public Singleton<FriendNetMsgMgr> {
public:
    void Init();

    // ---- the lists; the server may send them again at any time
    void FriendDataReq();
    void FriendReCommendReq();
    void FriendApplyListReq();
    void FriendBlackListReq();
    void FriendCoinListReq();
    void FriendSendMoneyRecordReq();
    void FriendReqLastGame(bool showWait = true);
    void GetPlayerLikeData(std::uint32_t uin);

    // `uin`: the name as a number, 0 when it is none.
    void FriendSearchReq(const std::string& serchName, std::uint32_t uin);
    void FriendAddReq(std::uint64_t roleId, std::int32_t applyType);            // a FriendApplyType
    void HandleFriendAddReq(std::uint64_t roleId, net::ApplyProcEnum proType);  // role 0 when it is about all
    void FriendDelReq(std::uint64_t roleId);
    void SetFriendBlackReq(std::uint64_t roleId);
    void FriendDelBlackReq(std::uint64_t roleId);
    void SetFriendAliasReq(const std::string& aliasName, std::uint64_t roleId);

    // Takes the coins that a friend has sent, or with `onekey` all that wait. The callback gets the same uin.
    void FriendGetCoinReq(std::uint32_t uin, bool onekey, engine::Handler<std::uint32_t> getCoinSuccCb);
    void FriendSendCoinReq(std::uint32_t uin, bool onekey, bool showTip);

private:
    template <class Res> using Msg = std::shared_ptr<const Res>;
    template <class Res, void (*kTell)(const Res&)> void Handle(CSMsgResult result, Msg<Res> msg);
    template <class Res> void HandleNothing(CSMsgResult result, Msg<Res> msg);  // but an error is told

    void HandleFriendDelRes(CSMsgResult result, Msg<net::CSFriendDelRes> msg);
    void HandleLikeData(CSMsgResult result, Msg<net::CSNotifyLikeData> msg);
    void HandleLastGame(CSMsgResult result, Msg<net::CSFriendLastGameRes> msg);
    void HandleBattleEndBooty(CSMsgResult result, Msg<net::CSBattleEndBootyNotify> msg);
    void HandleAlias(CSMsgResult result, Msg<net::CSNotifyAliasData> msg);

    void HandleSearchRes(CSMsgResult result, Msg<net::CSFriendSearchRes> msg);
    void HandleAddRes(CSMsgResult result, Msg<net::CSFriendApplyRes> msg);
    void HandleApplyProcRes(CSMsgResult result, Msg<net::CSFriendApplyProcRes> msg);
    template <class Res> void HandleBlackRes(CSMsgResult result, Msg<Res> msg);
    void HandleAliasRes(CSMsgResult result, Msg<net::CSFriendSetAliasRes> msg);

    net::ApplyProcEnum m_applyProc = net::APPLY_PROC_PASS;  // the last answer to an application
};
