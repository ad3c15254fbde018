// Requests of the bag.
#pragma once
#include <cstdint>
#include <memory>

#include "core/Singleton.h"
#include "net/CSMsgDelegate.h"

class BagNetMgr : public Singleton<BagNetMgr> {
public:
    // The marks of new things, which the server keeps: `RedNodeType` and the id.
    void RecordRedNodeReq(std::int32_t type, std::uint32_t id);
    void ClearRedNodeReq(std::int32_t type, std::uint32_t id);

private:
    template <class Res> void HandleRedNodeRes(CSMsgResult result, std::shared_ptr<const Res> msg);
};
