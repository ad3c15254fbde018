/*
 * Shows what the membership gives and lets the player buy it or take the daily reward. `Refresh`
 * redraws rewards, buttons and remaining time from `VipDataMgr` whenever its data changes, while
 * the price comes separately from `ShopSys`. A timer counts the remaining time down locally
 * between refreshes. `Refresh` also sets `m_vipType`, which the time display and the claim both
 * rely on.
 */
#include "economy/VIPPrivilegeUI.h"

#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "economy/ShopSys.h"
#include "economy/VIPPrivilegeAwardItem.h"
#include "economy/VIPPrivilegeItem.h"
#include "economy/VipCfgMgr.h"
#include "economy/VipDataMgr.h"
#include "economy/VipNetMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "engine/LayoutGroup.h"
#include "events/IShopLogicEvent.h"
#include "events/IVipUI.h"
#include "login/FuncOpenMgr.h"
#include "protocol/Charge.h"
#include "ui/LocalizationManager.h"
#include "ui/UISpriteHelper.h"
#include "ui/UISys.h"

static const RegisterWindow<VIPPrivilegeUI> registered;

namespace {

constexpr std::int32_t kTextNoMember = 20670001, kTextPrice = 20670002, kTextHasTaken = 20670003, kTextTimeLeft = 20670004, kTextMember = 20670009,
                       kTextAlreadyMember = 20670010;

}  // namespace

void VIPPrivilegeUI::ScriptGenerator() {
    Bind(m_rectRoot1, "leftNode/rewardNode1/m_scrollView1/Viewport/m_rectRoot1");
    Bind(m_tfHasGet1, "leftNode/rewardNode1/m_tfHasGet1");
    Bind(m_rectRoot2, "leftNode/rewardNode2/m_scrollView2/Viewport/m_rectRoot2");
    Bind(m_tfHasGet2, "leftNode/rewardNode2/m_tfHasGet2");
    Bind(m_itemReward, "leftNode/m_itemReward");
    Bind(m_rectPrivilege, "rightNode/m_scrollPrivilege/Viewport/m_rectPrivilege");
    Bind(m_itemPrivilege, "rightNode/m_scrollPrivilege/Viewport/m_rectPrivilege/m_itemPrivilege");
    BindClick(m_btnBuy, "m_btnBuy", &VIPPrivilegeUI::OnClickBuy);
    Bind(m_textBuy, "m_btnBuy/m_textBuy");
    BindClick(m_btnGet, "m_btnGet", &VIPPrivilegeUI::OnClickGet);
    BindClick("m_btnClose", &VIPPrivilegeUI::Close);
    Bind(m_textTime, "m_textTime");
    m_itemReward->SetActive(false);
    m_itemPrivilege->SetActive(false);
}

void VIPPrivilegeUI::RegisterEvent() {
    AddUIEvent(IShopLogicEvent_Event::OnShopDataChange, {this, &VIPPrivilegeUI::OnShopDataChange});
    AddUIEvent(IVipUI_Event::OnVipDataChange, {this, &VIPPrivilegeUI::Refresh});
}

// The privileges are built only here, as they come from configuration. Passing true lets the price
// be requested if it is not known yet.
void VIPPrivilegeUI::OnCreate() {
    ShowPrivileges();
    Refresh();
    RefreshCost(true);
}
// The timer calls back into this window, so it must not outlive it.
void VIPPrivilegeUI::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_gameTimer); }

void VIPPrivilegeUI::ShowPrivileges() {
    constexpr std::uint8_t kNoAdverts = 1;
    // A copy of the list, so erasing from it leaves the configuration as it was.
    auto privileges = VipCfgMgr::Instance().GetAllPrivilegeCfgs();
    // The privilege without adverts is left out while the advert box function is closed, since it
    // would then promise nothing.
    if (!FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_FREE_AD_BOX, false))
        std::erase_if(privileges, [](const auto& privilege) { return privilege->Type == kNoAdverts; });
    AdjustIconNum(m_itemList, static_cast<int>(privileges.size()), m_rectPrivilege, m_itemPrivilege);
    for (std::size_t i = 0; i < privileges.size(); ++i) m_itemList[i]->UpdateUI(*privileges[i]);
}

void VIPPrivilegeUI::Refresh() {
    const VipDataMgr& vip = VipDataMgr::Instance();
    const auto products = vip.GetVipCfgList();
    // Until the products are known the window keeps what it shows; a later `OnVipDataChange` fills
    // it. Only the first product is used.
    if (products.empty()) return;
    const net::CSVipActCfgEntry& product = products[0];
    m_vipType = product.VipType;
    const bool isMember = vip.HaveActiveVip(), hasTaken = vip.HaveGetTodayAward();
    // The rewards given at once are in the first sub-entry, which may be absent; the daily ones
    // belong to the product itself.
    if (product.SubCfgCnt > 0) {
        constexpr std::int32_t kFillsTheRow = 3;
        const net::CSBootyAwardList& atOnce = product.SubCfgList[0].DirectBootyList;
        // One or two rewards are centred; from three on the row starts at its edge, so a longer
        // list scrolls from its first reward.
        m_rectRoot1->Get<engine::HorizontalGroup>()->SetAlong(atOnce.AwardItemCnt < kFillsTheRow ? engine::Align::Middle : engine::Align::Start);
        ShowAwards(m_rewardItems1, m_rectRoot1, atOnce, isMember);
    }
    // The two rows are marked by different facts: the first by being a member, this one by having
    // taken today's reward.
    ShowAwards(m_rewardItems2, m_rectRoot2, product.BootyList, hasTaken);
    m_tfHasGet1->SetActive(isMember);
    m_tfHasGet2->SetActive(hasTaken);
    ShowTime();
    m_btnBuy->Owner().SetActive(!isMember);
    m_btnGet->Owner().SetActive(isMember);
    UISpriteHelper::SetGray(&m_btnGet->Owner(), hasTaken);
}

// The widgets are fitted to the server's count before the loop, which runs over widgets and reads
// the award of the same index. The mark is set every time because widgets are reused between
// refreshes.
void VIPPrivilegeUI::ShowAwards(Awards& items, const Ref<Node>& parent, const net::CSBootyAwardList& awards, bool hasGot) {
    AdjustIconNum(items, awards.AwardItemCnt, parent, m_itemReward);
    for (std::size_t i = 0; i < items.size(); ++i) {
        items[i]->InitItem(awards.AwardItem[i]);
        items[i]->SetHasGet(hasGot);
    }
}

// ---- how long it lasts

void VIPPrivilegeUI::ShowTime() {
    const auto data = VipDataMgr::Instance().GetVipDataEntry(m_vipType);
    // Widened to 64 bits before subtracting. Missing data counts as no time left, and the text
    // then depends only on whether a membership is active.
    const std::int64_t left = data ? std::int64_t{data->EndTime} - TimeUtil::GetServerSeconds() : 0;
    if (left <= 0) {
        GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
        return m_textTime->SetText(TextConfigMgr::Instance().GetText(VipDataMgr::Instance().HaveActiveVip() ? kTextMember : kTextNoMember));
    }
    m_leftTime = engine::ToInteger<std::int32_t>(static_cast<double>(left));
    // Shown right away, so the text does not wait for the first tick.
    ShowLeftTime();
    GameTimerMgr::Instance().CreateLoopTimer(m_gameTimer, "VIPPrivilegeUI", 1, {this, &VIPPrivilegeUI::OnSecond});
}

// Counts down without asking the server: from 2 it shows 1, and from 1 it reaches 0, switches to
// the plain member text and stops the timer.
void VIPPrivilegeUI::OnSecond() {
    if (--m_leftTime > 0) return ShowLeftTime();
    m_textTime->SetText(TextConfigMgr::Instance().GetText(kTextMember));
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
}
void VIPPrivilegeUI::ShowLeftTime() {
    m_textTime->SetText(TextConfigMgr::Instance().GetText(kTextTimeLeft, TimeUtil::GetFormatTimeAuto(static_cast<float>(m_leftTime))));
}

// ---- buttons

void VIPPrivilegeUI::RefreshCost(bool reqUpdateWhenNull) {
    const auto goods = ShopSys::Instance().GetVipGoodsInfo();
    if (!goods) {
        if (reqUpdateWhenNull) ShopSys::Instance().UpdateDataFromSrv();
        return;
    }
    std::string price = TextConfigMgr::Instance().GetText(kTextPrice, goods->Price);
    LocalizationManager::Instance().GetMoneyShowText(price, goods->ShowPrice1, goods->ShowPrice2);
    m_textBuy->SetText(price);
}

// Members get a tip instead of a second purchase. If the product has not arrived, the click does
// nothing.
void VIPPrivilegeUI::OnClickBuy() {
    if (VipDataMgr::Instance().HaveActiveVip()) return UISys::Mgr().ShowTipMsg(kTextAlreadyMember);
    if (const auto goods = ShopSys::Instance().GetVipGoodsInfo()) ShopSys::Instance().Charge().Ask(goods->GoodsID);
}

// Membership is checked again on the click, as it may have ended since the button was shown. A
// reward already taken today gives a tip and sends no request.
void VIPPrivilegeUI::OnClickGet() {
    const VipDataMgr& vip = VipDataMgr::Instance();
    if (!vip.HaveActiveVip()) return;
    if (vip.HaveGetTodayAward()) return UISys::Mgr().ShowTipMsg(kTextHasTaken);
    VipNetMgr::Instance().VipActAwardReq(m_vipType);
}
