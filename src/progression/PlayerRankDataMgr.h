// The rankings as last received, by ranking (`net::CSRankIDCommonList`) and period (`net::RankSubType`).
#pragma once
#include <map>
#include <memory>
#include <utility>
#include <vector>

#include "core/ILogicSys.h"

namespace net {
struct CSGetPlayerRankRes;
struct CSGetPlayerSelfRankRes;
struct CSPlayerRankData;
struct CSSelfInfo;
}  // namespace net

class PlayerRankDataMgr : public BaseLogicSys<PlayerRankDataMgr> {
public:
    using RankList = std::vector<std::shared_ptr<const net::CSPlayerRankData>>;

    void OnRoleLogout() override { ClearALLRank(); }
    void ClearALLRank();

    void UpdateRankInfo(std::shared_ptr<const net::CSGetPlayerRankRes> res);
    void UpdateSelfInfo(std::shared_ptr<const net::CSGetPlayerSelfRankRes> res);

    // As many as the ranking shows.
    RankList GetRankListByType(std::uint32_t type, std::uint32_t subType) const;
    // The player's own place; none: never asked for.
    std::shared_ptr<const net::CSSelfInfo> GetSelfInfo(std::uint32_t type, std::uint32_t subType) const;

private:
    using Key = std::pair<std::uint32_t, std::uint32_t>;
    std::map<Key, RankList> m_playerRankDic;
    std::map<Key, std::shared_ptr<const net::CSSelfInfo>> m_selfInfoDic;
};
