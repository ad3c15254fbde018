/*
 * Keeps the last list and the player's own place for each pair of ranking and period. Answers from
 * the server fill the two maps independently, and either one raises the same
 * `OnPlayerRankChanged`, so a listener can't tell from it which of them is new. Logout empties
 * both.
 */
#include "PlayerRankDataMgr.h"

#include "RankConfigMgr.h"
#include "core/GameEvent.h"
#include "core/MakeRoom.h"
#include "events/IPlayerRankUI.h"
#include "protocol/Ranking.h"

void PlayerRankDataMgr::ClearALLRank() {
    m_playerRankDic.clear();
    m_selfInfoDic.clear();
}

static constexpr std::size_t kMostRankings = 16;

void PlayerRankDataMgr::UpdateRankInfo(std::shared_ptr<const net::CSGetPlayerRankRes> res) {
    const Key key(res->RankTypeID, res->RankSubType);
    MakeRoom(m_playerRankDic, key, kMostRankings);
    RankList& list = m_playerRankDic[key];
    list.clear();
    // Each row points into the answer and shares its ownership, so nothing is copied and the whole
    // answer lives as long as one row is held.
    for (std::size_t i = 0; i < res->RankCnt; ++i) list.emplace_back(res, &res->RankList[i]);
    GameEvent::Get<IPlayerRankUI>()->OnPlayerRankChanged(key.first, key.second);
}

void PlayerRankDataMgr::UpdateSelfInfo(std::shared_ptr<const net::CSGetPlayerSelfRankRes> res) {
    const Key key(res->RankTypeID, res->RankSubType);
    MakeRoom(m_selfInfoDic, key, kMostRankings);
    m_selfInfoDic[key] = {res, &res->SelfData};
    GameEvent::Get<IPlayerRankUI>()->OnPlayerRankChanged(key.first, key.second);
}

PlayerRankDataMgr::RankList PlayerRankDataMgr::GetRankListByType(std::uint32_t type, std::uint32_t subType) const {
    const auto found = m_playerRankDic.find({type, subType});
    if (found == m_playerRankDic.end()) return {};
    RankList list = found->second;
    const auto config = RankConfigMgr::Instance().GetRankCfgById(type);
    // Cuts a copy, so the stored list stays whole. With `MaxShow` 50, 80 rows become 50; with 0 or
    // no config all 80 are returned.
    if (config && config->MaxShow > 0 && list.size() > static_cast<std::size_t>(config->MaxShow)) list.resize(static_cast<std::size_t>(config->MaxShow));
    return list;
}

std::shared_ptr<const net::CSSelfInfo> PlayerRankDataMgr::GetSelfInfo(std::uint32_t type, std::uint32_t subType) const {
    const auto found = m_selfInfoDic.find({type, subType});
    return found == m_selfInfoDic.end() ? nullptr : found->second;
}
