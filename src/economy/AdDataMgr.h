// Rewarded video adverts: which the server offers, how often they may be watched, and what became of one that was started.
// A reward comes from the server alone.
//
//     if (AdDataMgr::Instance().CanShowAd(net::AD_TYPE_GOLD_HAND)) …    AdDataMgr::Instance().ShowAd(net::AD_TYPE_GOLD_HAND);
#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "core/Singleton.h"
#include "net/CSMsgDelegate.h"
#include "platform/AdCallbacks.h"

namespace net {
struct CSAdBoxCfgEntry;
struct CSAdConfigDataEntry;
struct CSAdTypeDataEntry;
struct CSFinWatchAdRes;
struct CSNotifyAdBoxCfg;
struct CSNotifyAdConfigData;
struct CSNotifyAdData;
struct CSNotifySupplyGiftData;
struct CSNotifyWatchAd;
}  // namespace net

class AdDataMgr : public Singleton<AdDataMgr>, public ADCallbackInterface {
public:
    bool ShowSupplyBoxUI = false;  // a supply gift has come

    void Init();
    void OnRoleLogout();

    std::shared_ptr<const net::CSAdTypeDataEntry> GetAdData(std::int32_t adType) const;
    std::shared_ptr<const net::CSAdConfigDataEntry> GetAdConfigDataEntry(std::int32_t adType) const;
    std::vector<std::shared_ptr<const net::CSAdBoxCfgEntry>> GetAdBoxCfgEntries() const;
    std::shared_ptr<const net::CSNotifySupplyGiftData> GetSupplyBoxData() const { return m_supplyData; }
    void ClearSupplyBoxData() { m_supplyData = nullptr; }

    bool CanShowAd(std::int32_t adType) const;
    // Seconds left without adverts; below 0 when they are over.
    std::int64_t GetFreeAdTime(std::int32_t adType) const;
    // Whether the player gets the reward without the video.
    bool CanPassAd(std::int32_t adType) const;
    // Free boxes and the gold advert only.
    bool CheckRedPoint(std::int32_t adType) const;

    void LoadAdReadyEvent(std::int32_t adType);
    void ShowAd(std::int32_t adType, const std::vector<std::int32_t>& specParam = {});
    void ReqFinWatchAD(std::int32_t adType, bool isPassAd, bool isCallback);

    // What the server offers.
    void OnAdData(CSMsgResult result, std::shared_ptr<const net::CSNotifyAdData> msg);
    void OnAdConfig(CSMsgResult result, std::shared_ptr<const net::CSNotifyAdConfigData> msg);
    void OnAdBoxCfg(CSMsgResult result, std::shared_ptr<const net::CSNotifyAdBoxCfg> msg);

    void OnError(std::int32_t errCode, const std::string& error) override;
    void OnSuccess(const std::string& param) override;

private:
    static std::string GetADParam(const net::CSAdConfigDataEntry& config);
    static void ReportBeginWatchAdLog(std::int32_t adType, const std::vector<std::int32_t>& specParam);
    void OnSupplyGift(CSMsgResult result, std::shared_ptr<const net::CSNotifySupplyGiftData> msg);
    void OnWatchAd(CSMsgResult result, std::shared_ptr<const net::CSNotifyWatchAd> msg);
    void OnFinWatchAd(CSMsgResult result, std::shared_ptr<const net::CSFinWatchAdRes> msg);

    std::map<std::int32_t, std::shared_ptr<const net::CSAdTypeDataEntry>> m_dictAdData;
    std::map<std::int32_t, std::shared_ptr<const net::CSAdConfigDataEntry>> m_dictAdCfg;
    std::shared_ptr<const net::CSNotifyAdBoxCfg> m_adBoxCfg;
    std::map<std::int32_t, std::int32_t> m_dictAdLastTime;  // server seconds at which each type was last started
    std::shared_ptr<const net::CSNotifySupplyGiftData> m_supplyData;
};
