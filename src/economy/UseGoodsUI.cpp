/*
 * Lets the player pick an amount between one and what is owned, then sends the request to use it.
 * `Init` supplies the goods and must come before the buttons are of use, since their handlers read
 * `m_goodsInfo`. Each change of the amount goes through `SetUseNum`, which keeps number, text and
 * bar together.
 */
#include "economy/UseGoodsUI.h"

#include <algorithm>

#include "economy/BagItem.h"
#include "economy/GoodsInfo.h"
#include "economy/ShopNetMsgMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "events/IShopUI.h"
#include "ui/UICommonCfg.h"
#include "ui/VyxButton.h"

static const RegisterWindow<UseGoodsUI> registered;

void UseGoodsUI::ScriptGenerator() {
    Bind(m_textTitle, "bkg/m_textTitle");
    Bind(m_itemReward, "Content/m_itemReward");
    Bind(m_textName, "Content/m_textName");
    Bind(m_textDes, "Content/m_textDes");
    Bind(m_imgVal, "Content/goUse/ImageVal/m_imgVal");
    Bind(m_textBuyNum, "Content/goUse/m_textBuyNum");
    BindClick<VyxButton>("Content/goUse/m_dbtnAdd", &UseGoodsUI::OnClickAdd);
    BindClick<VyxButton>("Content/goUse/m_dbtnSubtract", &UseGoodsUI::OnClickSubtract);
    BindClick("Content/goUse/m_btnMax", &UseGoodsUI::OnClickMax);
    BindClick("Content/m_btnUse", &UseGoodsUI::OnClickUse);
    Bind(m_textBtnName, "Content/m_btnUse/m_textBtnName");
    BindClick("m_btnClose", &UseGoodsUI::Close);
}
void UseGoodsUI::BindMemberProperty() { m_bagItem = CreateWidgetByType<BagItem>(m_itemReward); }
// The window closes on the success event, not on the click, so it stays open while the request is
// under way or if it fails.
void UseGoodsUI::RegisterEvent() { AddUIEvent(IShopUI_Event::UseItemSuccessRes, {this, &UseGoodsUI::Close}); }

// Without goods the window closes at once, before any field is filled.
void UseGoodsUI::Init(std::shared_ptr<const UseGoodsParam> param) {
    if (!param || !param->m_GoodsInfo) return Close();
    m_goodsInfo = param->m_GoodsInfo;
    m_bagItem->RefreshData(m_goodsInfo);
    // The name is shown by `m_textName` in the colour of its quality, so the widget's own name is
    // hidden.
    m_bagItem->SetTextNameState(false);
    m_textName->SetText(m_goodsInfo->ItemName());
    m_textName->SetColor(UICommonCfg::GetQualityColor(m_goodsInfo->ColorQuality()));
    m_textTitle->SetText(param->m_textTitle);
    m_textBtnName->SetText(param->m_textBtnName);
    m_textDes->SetText(m_goodsInfo->FuncDesc());
    // Starts with the whole stack selected.
    OnClickMax();
}

// Clamps to the stack first and then to at least 1: with 5 owned, 9 becomes 5 and 0 becomes 1. The
// bar grows with the share, so 3 of 5 gives 0.6 * 170 = 102 wide. An empty stack gives width 0
// instead of a division by zero.
void UseGoodsUI::SetUseNum(std::uint32_t num) {
    constexpr float kWidth = 170, kHeight = 42;
    const std::uint32_t all = m_goodsInfo->ItemNum();
    m_useNum = std::max(std::min(num, all), 1u);
    m_textBuyNum->SetText(std::to_string(m_useNum));
    m_imgVal->SetSizeDelta({all ? static_cast<float>(m_useNum) / static_cast<float>(all) * kWidth : 0, kHeight});
}

// At the limit a tip explains why nothing changes; `SetUseNum` alone would clamp silently.
void UseGoodsUI::OnClickAdd() {
    if (m_goodsInfo->ItemNum() <= m_useNum) return UISys::Mgr().ShowTipMsg(20550009);
    SetUseNum(m_useNum + 1);
}
void UseGoodsUI::OnClickSubtract() {
    if (m_useNum == 1) return UISys::Mgr().ShowTipMsg(20550010);
    SetUseNum(m_useNum - 1);
}
void UseGoodsUI::OnClickMax() { SetUseNum(m_goodsInfo->ItemNum()); }
void UseGoodsUI::OnClickUse() { ShopNetMsgMgr::Instance().ItemUseReq(m_goodsInfo->ItemGID(), m_useNum, m_goodsInfo->ItemID()); }
