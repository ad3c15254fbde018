/*
 * Asks for a ranking and hands on the answers, which come as two messages: the list and the
 * player's own place. `Init` registers a handler for each type of message, so they aren't tied to
 * a single request.
 */
#include "PlayerRankNetMgr.h"

#include "PlayerRankDataMgr.h"
#include "net/GameClient.h"
#include "protocol/Ranking.h"
#include "ui/ServerAnswer.h"

void PlayerRankNetMgr::Init() {
    GameClient::Instance().RegCmdHandle({this, &PlayerRankNetMgr::HandlePlayerSelfRankData});
    GameClient::Instance().RegCmdHandle({this, &PlayerRankNetMgr::HandlePlayerRankData});
}

void PlayerRankNetMgr::PlayerRankReq(std::uint32_t type, std::uint32_t subType, std::int32_t num, Callback callback) {
    // There is one slot for all rankings. A request without a callback empties it, and lists go to
    // the data again.
    m_callback = std::move(callback);
    GameClient::Instance().SendCSMsg(
        net::CSGetPlayerRankReq{.RankTypeID = static_cast<std::int32_t>(type), .RankSubType = static_cast<std::int32_t>(subType), .TopCnt = num});
}

void PlayerRankNetMgr::HandlePlayerRankData(CSMsgResult result, std::shared_ptr<const net::CSGetPlayerRankRes> msg) {
    if (IsRefused(result, msg)) return;
    // A list taken by the callback isn't stored, so it raises no `OnPlayerRankChanged`.
    if (m_callback) return m_callback(msg);
    PlayerRankDataMgr::Instance().UpdateRankInfo(msg);
}

void PlayerRankNetMgr::HandlePlayerSelfRankData(CSMsgResult result, std::shared_ptr<const net::CSGetPlayerSelfRankRes> msg) {
    if (IsRefused(result, msg)) return;
    PlayerRankDataMgr::Instance().UpdateSelfInfo(msg);
}
