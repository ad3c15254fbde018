// The reward for rating the game in the store: whether it is offered, and whether the player has it.
#pragma once
#include <memory>
#include <vector>

#include "core/DataCenterModule.h"
#include "net/CSMsgDelegate.h"
#include "protocol/Shared.h"

namespace net {
struct CSGetPingLunActAwardRes;
struct CSNotifyPingLunActCfg;
struct CSNotifyPingLunActData;
}  // namespace net

class SuggestNetMgr : public DataCenterModule<SuggestNetMgr> {
public:
    void Init() override;
    bool CheckPingLunActOpen() const;  // for this player
    bool CanGetAward() const { return m_getAwardTime <= 0; }
    const std::vector<net::CSBootyAwardItem>& SuggestActAwardList() const { return m_suggestActAwardList; }
    void ReqGetPingLunActAward();

    // The server's offer.
    void OnCfg(CSMsgResult result, std::shared_ptr<const net::CSNotifyPingLunActCfg> msg);

private:
    void OnData(CSMsgResult result, std::shared_ptr<const net::CSNotifyPingLunActData> msg);
    void OnAward(CSMsgResult result, std::shared_ptr<const net::CSGetPingLunActAwardRes> msg);

    std::vector<net::CSBootyAwardItem> m_suggestActAwardList;
    std::int32_t m_getAwardTime = 0;  // above 0: the player has it
    bool m_isPingLunActOpen = false;
    std::uint32_t m_openLv = 0;
};
