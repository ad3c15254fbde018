// Requests for the rankings.
#pragma once
#include <memory>

#include "core/DataCenterModule.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSGetPlayerRankRes;
struct CSGetPlayerSelfRankRes;
}  // namespace net

class PlayerRankNetMgr : public DataCenterModule<PlayerRankNetMgr> {
public:
    using Callback = engine::Handler<std::shared_ptr<const net::CSGetPlayerRankRes>>;

    void Init() override;
    // The list comes with the player's own place. Lists that come until the next request go to the callback, if there is
    // one, and else to the data.
    void PlayerRankReq(std::uint32_t type, std::uint32_t subType, std::int32_t num, Callback callback = {});

private:
    void HandlePlayerRankData(CSMsgResult result, std::shared_ptr<const net::CSGetPlayerRankRes> msg);
    void HandlePlayerSelfRankData(CSMsgResult result, std::shared_ptr<const net::CSGetPlayerSelfRankRes> msg);
    Callback m_callback;
};
