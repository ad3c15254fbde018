// Rewards for sharing.
#pragma once
#include "core/Singleton.h"

class ShareDataMgr : public Singleton<ShareDataMgr> {
public:
    void Init() {}
    void OnRoleLogout() {}
};
