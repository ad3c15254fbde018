// Rewarded adverts: none on this phone.
#pragma once
#include <cstdint>

#include "core/Singleton.h"

class AdDataMgr : public Singleton<AdDataMgr> {
public:
    void Init() {}
    bool CanShowAd(std::int32_t /*adType*/) const { return false; }
    void LoadAdReadyEvent(std::int32_t /*adType*/) {}
    void OnRoleLogout() {}
};
