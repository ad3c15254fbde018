/*
 * Lets the player choose a count for one offer, shows what it costs and sends the purchase after a
 * confirmation. InitUI must come first, because the buttons use m_offer without a test. Each
 * change of the count goes through SetBuyNum, which keeps it within the limits and refreshes the
 * cost. If the money is short, a shortage of diamonds can lead on to the diamond shop instead.
 */
#include "economy/ShopBuyGoodsUI.h"

#include <algorithm>
#include <limits>

#include "battle/ActorHelper.h"
#include "core/TextConfigMgr.h"
#include "economy/ActivityDataMgr.h"
#include "economy/ShopDataHelper.h"
#include "economy/ShopItem.h"
#include "economy/ShopNetMsgMgr.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "events/IActorLogicEvent.h"
#include "events/ICommUI.h"
#include "events/IShopLogicEvent.h"
#include "login/DataCenterSys.h"
#include "resources/ItemConfigMgr.h"
#include "resources/Progress.h"
#include "ui/ConfirmParam.h"
#include "ui/UICommonCfg.h"

static const RegisterWindow<ShopBuyGoodsUI> registered;

void ShopBuyGoodsUI::ScriptGenerator() {
    BindClick("bkg/m_btnClose", &ShopBuyGoodsUI::Close);
    Bind(m_tfShop, "Content/m_tfShop");
    Bind(m_textName, "Content/m_textName");
    Bind(m_imgCost, "Content/tPrice/m_imgCost");
    Bind(m_textCost, "Content/tPrice/m_textCost");
    Bind(m_textDes, "Content/m_textDes");
    Bind(m_rectMoney, "Content/m_rectMoney");
    Bind(m_imgMoney, "Content/m_rectMoney/m_imgMoney");
    Bind(m_textMoney, "Content/m_rectMoney/m_textMoney");
    Bind(m_textTitle, "bkg/m_textTitle");
    Bind(m_goCount, "Content/m_goCount");
    Bind(m_textBuyNum, "Content/m_goCount/m_textBuyNum");
    BindClick("Content/m_goCount/m_btnAdd", &ShopBuyGoodsUI::OnClickAdd);
    BindClick("Content/m_goCount/m_btnSubtract", &ShopBuyGoodsUI::OnClickSubtract);
    BindClick("Content/m_goCount/m_btnMax", &ShopBuyGoodsUI::OnClickMax);
    BindClick("Content/m_btnBuy", &ShopBuyGoodsUI::OnClickBuy);
}
void ShopBuyGoodsUI::BindMemberProperty() { m_rewardItem = CreateWidgetByType<ShopItem>(m_tfShop); }
void ShopBuyGoodsUI::RegisterEvent() {
    AddUIEvent(IShopLogicEvent_Event::OnShopItemChange, {this, &ShopBuyGoodsUI::OnShopItemChange});
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerCurrencyChange, {this, [this](std::uint32_t type, std::uint32_t, std::uint32_t) {
                                                                        // The event may arrive before InitUI has stored an
                                                                        // offer, hence the test. Other currencies do not
                                                                        // touch the cost line.
                                                                        if (m_offer && type == static_cast<std::uint32_t>(m_offer->CurrencyType)) RefreshCost();
                                                                    }});
}

// A reduced offer may end while the player still thinks.
void ShopBuyGoodsUI::OnShopItemChange() {
    const ShopSys::Offer now = m_offer ? ShopSys::Instance().GetShopItemDataByGoodsId(m_offer->GoodsType, m_offer->ShopID) : nullptr;
    // Compares the price held since InitUI with the present one: 80 against 100 closes the window,
    // so the player cannot confirm an outdated price. A change in the stock alone does not close
    // it.
    if (now && now->CurrencyNum != m_offer->CurrencyNum) Close();
}

void ShopBuyGoodsUI::InitUI(const ShopSys::Offer& svrData) {
    constexpr std::int32_t kTextBuy = 20901304, kTextHowMany = 20901306;
    m_offer = svrData;
    m_leftCnt = m_offer->BuyMaxItemCnt;
    // An ItemCount of 0 means unlimited stock, and then only the maximum per purchase counts.
    // Otherwise the smaller number wins: at most 10 at once with 3 left gives 3.
    if (m_offer->ItemCount != 0) m_leftCnt = std::min<std::int64_t>(m_leftCnt, ShopDataHelper::GetLeftNum(*m_offer));

    m_rewardItem->UpdateUI(m_offer, false);
    m_rewardItem->SetSelected(false);
    m_rewardItem->HidePrice();  // it stands beside the card
    const auto goods = ItemConfigMgr::Instance().GetGoodsConfig(static_cast<std::int32_t>(m_offer->ItemID));
    // Goods that the table does not know are described by the texts that came with the offer.
    m_textName->SetText(goods ? goods->Name : m_offer->GoodsName);
    m_textDes->SetText(goods ? goods->FuncDesc : m_offer->GoodsDesc);
    const bool isFree = ShopDataHelper::IsFree(*m_offer);
    m_imgCost->Owner().SetActive(!isFree);
    m_textCost->SetText(isFree ? TextConfigMgr::Instance().GetText(20220002) : std::to_string(m_offer->CurrencyNum));
    const std::string currency = UICommonCfg::GetCurrencyIconName(m_offer->CurrencyType, false);
    UICommonCfg::SetSprite(m_imgCost, currency);
    UICommonCfg::SetSprite(m_imgMoney, currency);
    // Comes after m_offer and m_leftCnt are set, since it reads both, and it fills the cost line
    // as well.
    SetBuyNum(1);
    // With a single piece left there is nothing to choose, so the counter goes and the title
    // changes. An offer with unlimited stock keeps its counter even if only one may be bought at
    // once.
    const bool isOnlyOne = m_offer->ItemCount != 0 && m_leftCnt == 1;
    m_goCount->SetActive(!isOnlyOne);
    m_textTitle->SetText(TextConfigMgr::Instance().GetText(isOnlyOne ? kTextBuy : kTextHowMany));
}

void ShopBuyGoodsUI::SetBuyNum(std::int64_t num) {
    constexpr std::int64_t kMost = std::numeric_limits<std::int32_t>::max();
    // The lower bound is applied first, so the upper one wins. With a limit of 5, a count of 0
    // becomes 1 and 9 becomes 5; with limited stock and nothing left the result is 0, which
    // OnClickBuy refuses. Without a limit the cap is the largest int32, the type in which the
    // request carries the count.
    m_buyNum = std::min(std::max<std::int64_t>(num, 1), m_offer->ItemCount != 0 || m_leftCnt > 0 ? m_leftCnt : kMost);
    m_textBuyNum->SetText(std::to_string(m_buyNum));
    RefreshCost();
}

// Multiplies in 64 bits and caps the result, because callers cast it to uint32. For example,
// 2147483647 pieces at 3 cost 6442450941, which becomes 4294967295 instead of wrapping to a small
// sum.
std::int64_t ShopBuyGoodsUI::Cost() const { return std::min<std::int64_t>(m_buyNum * m_offer->CurrencyNum, std::numeric_limits<std::uint32_t>::max()); }

void ShopBuyGoodsUI::RefreshCost() {
    constexpr std::int32_t kEnough = 20010060, kTooMuch = 20010061;
    m_rectMoney->SetActive(!ShopDataHelper::IsFree(*m_offer));
    const bool isEnough = ActorHelper::CheckCurrencyEnough(m_offer->CurrencyType, static_cast<std::uint32_t>(Cost()), false);
    m_textMoney->SetText(TextConfigMgr::Instance().GetText(isEnough ? kEnough : kTooMuch, Cost()));
    // The new text may be wider or narrower than the old one, so the row is laid out again.
    engine::Layout::Rebuild(m_rectMoney);
}

void ShopBuyGoodsUI::OnClickMax() {
    // Free offers end here, which also keeps the division below from dividing by zero. Unlimited
    // free goods give 1, as there is no largest number to offer.
    if (ShopDataHelper::IsFree(*m_offer)) return SetBuyNum(m_offer->ItemCount != 0 ? m_leftCnt : 1);
    // Whole pieces that the money covers: 250 at a price of 100 gives 2. A result of 0 is raised
    // to 1 by SetBuyNum, which also applies the limit.
    if (const auto player = DataCenterSys::Instance().CurPlayerData())
        SetBuyNum(player->GetMoney(static_cast<std::uint32_t>(m_offer->CurrencyType)) / m_offer->CurrencyNum);
}

void ShopBuyGoodsUI::OnClickBuy() {
    // The count is 0 when a limited offer has nothing left.
    if (m_buyNum < 1) return;
    const auto cost = static_cast<std::uint32_t>(Cost());
    if (!ActorHelper::CheckCurrencyEnough(m_offer->CurrencyType, cost, true)) return OfferDiamonds();
    ActorHelper::ShowConfirmUICostDiamond(m_offer->CurrencyType, cost,
                                          {this,
                                           [this] {
                                               // Runs only once the player has confirmed. The
                                               // request reads the offer and the count from the
                                               // window, so it goes out before Close.
                                               ShopNetMsgMgr::Instance().BuyShopItemReq(m_offer->ShopID, static_cast<std::int32_t>(m_buyNum));
                                               Close();
                                           }},
                                          {});
}

void ShopBuyGoodsUI::OfferDiamonds() {
    // Only missing diamonds can be made up for in the diamond shop, and only while charging is
    // open. In other cases no dialog follows.
    if (m_offer->CurrencyType != ResDef::CURRENCY_DIAMOND || !ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ACTIVITY_TYPE_CHARGE)) return;
    auto dialog = std::make_shared<ConfirmParam>();
    dialog->m_MedalID = ID_LABEL_COMM_TIP;
    dialog->m_contenId = 20030006;
    dialog->BtnText = TextConfigMgr::Instance().GetText(ID_LABEL_COMM_CONFIRM);
    dialog->m_confirmCallback = {this, [] { UISys::Mgr().ShowWindow("ShopDiamondUI"); }};
    GameEvent::Get<ICommUI>()->ShowConfirmUI(dialog);
}
