/*
 * Keeps the latest product list and the latest player data as the server sent them, and answers
 * every membership question from these two messages. They arrive separately, so a membership
 * counts as active only once both are there and the first product's type has an entry in the data.
 * Each accepted message replaces the one before and tells the UI; logout drops both.
 */
#include "VipDataMgr.h"

#include "core/VyxUtil.h"
#include "events/IVipUI.h"
#include "login/FuncOpenMgr.h"
#include "net/GameClient.h"
#include "protocol/Charge.h"
#include "ui/UICommonCfg.h"

using namespace net;

void VipDataMgr::Init() {
    // Gives the UI code its membership test as a function, which asks afresh at each call.
    UICommonCfg::IsMember = [] { return Instance().HaveActiveVip(); };
    GameClient::Instance().RegCmdHandle({this, &VipDataMgr::OnNotifyVipData});
    GameClient::Instance().RegCmdHandle({this, &VipDataMgr::OnNotifyVipCfg});
}

void VipDataMgr::OnRoleLogout() {
    m_vipCfg = nullptr;
    m_vipData = nullptr;
}

std::span<const CSVipActCfgEntry> VipDataMgr::GetVipCfgList() const { return m_vipCfg ? m_vipCfg->UsedCfgList() : std::span<const CSVipActCfgEntry>(); }

std::shared_ptr<const CSVipActDataEntry> VipDataMgr::GetVipDataEntry(std::uint32_t vipType) const {
    // The returned pointer shares ownership of the whole message, so the entry outlives a newer
    // message that replaces m_vipData. Without data the loop never starts.
    for (int i = 0; m_vipData && i < m_vipData->DataCnt; ++i)
        if (const CSVipActDataEntry& entry = m_vipData->DataList[static_cast<std::size_t>(i)]; entry.VipType == vipType) return {m_vipData, &entry};
    return nullptr;
}

std::shared_ptr<const CSVipActDataEntry> VipDataMgr::OwnEntry() const {
    const auto products = GetVipCfgList();
    return products.empty() ? nullptr : GetVipDataEntry(products[0].VipType);
}

bool VipDataMgr::HaveActiveVip() const {
    if (!FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_VIP_PRIVILEGE, false)) return false;
    const auto entry = OwnEntry();
    return entry && entry->LeftDays != 0;
}
// OwnEntry() can be used unchecked here, because HaveActiveVip() is true only if it found an
// entry.
bool VipDataMgr::HaveGetTodayAward() const { return HaveActiveVip() && OwnEntry()->IsAwardDaily != 0; }

engine::Color VipDataMgr::GetVipNameTopColor() { return UICommonCfg::ParseColor("fffac4"); }
engine::Color VipDataMgr::GetVipNameBottomColor() { return UICommonCfg::ParseColor("ffca28"); }

void VipDataMgr::OnNotifyVipData(CSMsgResult result, std::shared_ptr<const CSNotifyVipActData> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    m_vipData = std::move(msg);
    GameEvent::Get<IVipUI>()->OnVipDataChange();
}
void VipDataMgr::OnNotifyVipCfg(CSMsgResult result, std::shared_ptr<const CSNotifyVipActCfg> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    m_vipCfg = std::move(msg);
    GameEvent::Get<IVipUI>()->OnVipDataChange();
}
