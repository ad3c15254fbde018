// The paid membership: what it gives, and whether the player has it. The first product that the server names is the only
// one that counts.
#pragma once
#include <memory>
#include <span>

#include "core/DataCenterModule.h"
#include "engine/Math.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSNotifyVipActCfg;
struct CSNotifyVipActData;
struct CSVipActCfgEntry;
struct CSVipActDataEntry;
}  // namespace net

class VipDataMgr : public DataCenterModule<VipDataMgr> {
public:
    void Init() override;
    void OnRoleLogout() override;

    // Valid until the next frame.
    std::span<const net::CSVipActCfgEntry> GetVipCfgList() const;
    std::shared_ptr<const net::CSVipActDataEntry> GetVipDataEntry(std::uint32_t vipType) const;

    bool HaveActiveVip() const;
    bool HaveGetTodayAward() const;
    bool CheckVipRed() const { return HaveActiveVip() && !HaveGetTodayAward(); }

    static engine::Color GetVipNameTopColor();
    static engine::Color GetVipNameBottomColor();

    // The server's messages.
    void OnNotifyVipData(CSMsgResult result, std::shared_ptr<const net::CSNotifyVipActData> msg);
    void OnNotifyVipCfg(CSMsgResult result, std::shared_ptr<const net::CSNotifyVipActCfg> msg);

private:
    std::shared_ptr<const net::CSVipActDataEntry> OwnEntry() const;

    std::shared_ptr<const net::CSNotifyVipActCfg> m_vipCfg;
    std::shared_ptr<const net::CSNotifyVipActData> m_vipData;
};
