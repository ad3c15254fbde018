// Requests of the friends lists.
#pragma once
#include <cstdint>

#include "core/Singleton.h"

class FriendNetMsgMgr : public Singleton<FriendNetMsgMgr> {
public:
    void FriendReqLastGame() {}
    void FriendAddReq(std::uint64_t /*roleId*/, std::int32_t /*applyType*/) {}
    void FriendDelReq(std::uint64_t /*roleId*/) {}
    void SetFriendBlackReq(std::uint64_t /*roleId*/) {}
    void FriendDelBlackReq(std::uint64_t /*roleId*/) {}
    void GetPlayerLikeData(std::uint32_t /*uin*/) {}
};
