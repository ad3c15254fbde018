// Rewards for sharing.
#pragma once
#include <cstdint>

#include "core/Singleton.h"

class ShareDataMgr : public Singleton<ShareDataMgr> {
public:
    void Init() {}
    bool isShareOpen(std::int32_t /*shareType*/) const { return false; }
    void OnRoleLogout() {}
};
