// What the server tells of the season's divisions.
#pragma once
#include <memory>

#include "core/DataCenterModule.h"
#include "net/CSMsgDelegate.h"

namespace net {
// The handlers take these only through shared_ptr, so the full protocol header is not needed here.
struct CSNotifySeasonAwardCfg;
struct CSNotifySeasonAwardData;
}  // namespace net

class DivisionNetMgr : public DataCenterModule<DivisionNetMgr> {
public:
    // Registers both handlers below with GameClient.
    void Init() override;

private:
    void NotifySeasionAwardCfg(CSMsgResult result, std::shared_ptr<const net::CSNotifySeasonAwardCfg> msg);
    void NotifySeasonAward(CSMsgResult result, std::shared_ptr<const net::CSNotifySeasonAwardData> msg);
};
