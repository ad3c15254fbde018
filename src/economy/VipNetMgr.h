// Asks for the daily reward of the membership.
#pragma once
#include <cstdint>
#include <memory>

#include "core/Singleton.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSVipActAwardRes;
}

class VipNetMgr : public Singleton<VipNetMgr> {
public:
    void VipActAwardReq(std::uint32_t vipType);

private:
    void VipActAwardRes(CSMsgResult result, std::shared_ptr<const net::CSVipActAwardRes> msg);
};
