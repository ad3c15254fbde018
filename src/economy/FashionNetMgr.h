// Requests of the wardrobe. What they change comes back as fresh data from the server.
#pragma once
#include <cstdint>
#include <memory>

#include "core/Singleton.h"
#include "events/IBagUI.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSActiveFashionRes;
struct CSUnWearFashionRes;
struct CSWearFashionRes;
}  // namespace net

class FashionNetMgr : public Singleton<FashionNetMgr> {
public:
    void ActiveFashionReq(std::uint32_t fashionId);  // unlocks it
    void WearFashionReq(std::uint32_t fashionId);
    void UnWearFashionReq(std::uint32_t fashionId);

private:
    void HandleActiveFashionRes(CSMsgResult result, std::shared_ptr<const net::CSActiveFashionRes> msg);
    void HandleWearFashionRes(CSMsgResult result, std::shared_ptr<const net::CSWearFashionRes> msg);
    void HandleUnWearFashionRes(CSMsgResult result, std::shared_ptr<const net::CSUnWearFashionRes> msg);
};
