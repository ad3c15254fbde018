// Payments of real money: an order from the payment service, then the platform or a web page takes the payment. It is
// done when the game server says so.
#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "net/CSMsgDelegate.h"

namespace net {
struct CSNotifyChargeSucc;
}

class ChargeMgr : public engine::Ending {
public:
    ChargeMgr();
    void Ask(std::uint32_t goodID);  // whether the player wants to pay
    void StartCharge(std::uint32_t goodID);

private:
    void OnCreateOrder(CSMsgResult result, std::string response);
    void OnNotifyChargeSucc(CSMsgResult result, std::shared_ptr<const net::CSNotifyChargeSucc> msg);
};
