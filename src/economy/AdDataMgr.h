// Rewarded adverts: none on this phone.
#pragma once
#include <cstdint>

#include "core/Singleton.h"
#include "protocol/Adverts.h"

class AdDataMgr : public Singleton<AdDataMgr> {
public:
    void Init() {}
    bool CanShowAd(std::int32_t /*adType*/) const { return false; }
    bool CheckRedPoint(std::int32_t /*adType*/) const { return false; }
    void LoadAdReadyEvent(std::int32_t /*adType*/) {}
    void ShowAd(std::int32_t /*adType*/) {}
    // Seconds during which none has to be watched.
    std::int32_t GetFreeAdTime(std::int32_t /*adType*/) const { return 0; }
    const net::CSAdConfigDataEntry* GetAdConfigDataEntry(std::int32_t /*adType*/) const { return nullptr; }
    void OnRoleLogout() {}
};
