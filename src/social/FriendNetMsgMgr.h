// Requests of the friends lists.
#pragma once
#include <cstdint>

#include "core/Singleton.h"

class FriendNetMsgMgr : public Singleton<FriendNetMsgMgr> {
public:
    void FriendReqLastGame() {}
    void FriendAddReq(std::uint64_t /*roleId*/, std::int32_t /*applyType*/) {}
};
