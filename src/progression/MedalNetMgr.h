// Asks for the player's medals, and hears of new ones.
#pragma once
#include <memory>

#include "core/DataCenterModule.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSMedalDataRes;
}

class MedalNetMgr : public DataCenterModule<MedalNetMgr> {
public:
    void Init() override;
    void SendMedalReq();

private:
    void ResMedalData(CSMsgResult result, std::shared_ptr<const net::CSMedalDataRes> msg);
};
