/*
 * Lets the player pick a gift and an amount for another player and sends it, asking first when
 * part of it must be bought. An Init overload stores the target and calls Refresh, which redraws
 * the gifts, the details, the amounts and the price. A click on a gift returns as the
 * SelectSendGiftID event and a change in the bag as another; both end in Refresh. A click on an
 * amount goes straight to SelectCount. OnClickSendBtn works from m_targetUin, m_giftConfig and
 * m_useNum, the state that these steps share.
 */
#include "social/SendGiftUI.h"

#include <algorithm>

#include "battle/ActorHelper.h"
#include "core/TextConfigMgr.h"
#include "economy/BootyHelper.h"
#include "economy/CurrencyDisplayBlock.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IActorLogicEvent.h"
#include "events/ICommUI.h"
#include "events/IFriendUI.h"
#include "login/OtherPlayerData.h"
#include "progression/PlayerHeadItem.h"
#include "progression/SettingNetMgr.h"
#include "protocol/Shared.h"
#include "social/ChatData.h"
#include "social/FriendCfgMgr.h"
#include "social/SendCountItem.h"
#include "social/SendGiftItem.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"
#include "ui/DSpriteHelper.h"
#include "ui/RTIParam.h"
#include "ui/UICommonCfg.h"

static const RegisterWindow<SendGiftUI> registered;

void SendGiftUI::ScriptGenerator() {
    BindClick("m_btnClose", &SendGiftUI::Close);
    Bind(m_tfGifts, "m_rectBg/m_scrollView/m_tfGifts");
    Bind(m_itemGift, "m_rectBg/m_scrollView/m_tfGifts/m_itemGift");
    m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>("m_rectBg/m_itemPlayerHead");
    Bind(m_textSendName, "m_rectBg/m_textSendName");
    Bind(m_imgItemIcon, "m_rectBg/m_imgItemIcon");
    Bind(m_textItemNum, "m_rectBg/m_textItemNum");
    Bind(m_textItemInfo, "m_rectBg/m_textItemInfo");
    Bind(m_textHas, "m_rectBg/Has/m_textHas");
    Bind(m_textMeiLiVal, "m_rectBg/Charm/m_textMeiLiVal");
    Bind(m_tfDesc, "m_rectBg/m_tfDesc");
    Bind(m_tfCount, "m_rectBg/m_tfCount");
    Bind(m_itemCount, "m_rectBg/m_tfCount/m_itemCount");
    Bind(m_imgCost, "m_rectBg/Cost/m_imgCost");
    Bind(m_textCost, "m_rectBg/Cost/m_textCost");
    BindClick("m_rectBg/m_btnSend", &SendGiftUI::OnClickSendBtn);
}

void SendGiftUI::RegisterEvent() {
    AddUIEvent(IFriendUI_Event::SelectSendGiftID, {this, &SendGiftUI::SelectSendGiftID});
    // The number owned affects both the label and the price, so a changed bag redraws the window.
    // This goes through InitCountList too, which selects the first amount again.
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerBagDataChange, {this, &SendGiftUI::Refresh});
}

void SendGiftUI::OnCreate() {
    // The two templates are hidden, so that they do not show up as a gift or an amount of their
    // own.
    m_itemGift->SetActive(false);
    m_itemCount->SetActive(false);
    CreateWidgetByType<CurrencyDisplayBlock>("m_tfCurrency")->SetShowType(CurrencyDisplayBlock::kGold | CurrencyDisplayBlock::kDiamonds);
}

// The kinds of target name their fields differently, so the Init overloads pick out id and name,
// while the head item takes the whole object. The id is kept in 32 bits and has to fit them.
template <class Target> void SendGiftUI::ShowTarget(const Target& target, std::uint64_t roleId, const std::string& name) {
    m_targetUin = static_cast<std::uint32_t>(roleId);
    m_playerHeadItem->SetValue(target);
    m_textSendName->SetText(name);
    Refresh();
}
void SendGiftUI::Init(const net::CSRoleBaseShowData& target) { ShowTarget(target, target.Uin, target.RoleName); }
void SendGiftUI::Init(const ChatBaseData& target) { ShowTarget(target, target.roleId, target.roleName); }
void SendGiftUI::Init(const OtherPlayerData& target) { ShowTarget(target, target.roleid, target.roleName); }

void SendGiftUI::SelectSendGiftID(std::uint32_t giftId) {
    // Should the lookup give nothing, Refresh draws the list with no gift marked and leaves the
    // details as they were.
    m_giftConfig = FriendCfgMgr::Instance().GetGiftConfig(giftId);
    Refresh();
}

void SendGiftUI::Refresh() {
    // Comes before the test below, because on the first run it is what chooses a gift.
    ShowGiftList();
    if (!m_giftConfig) return;
    const BootyBaseShowData gift = BootyHelper::GetShowDataByBootyItemType(net::BOOTY_ITEM_TYPE_ITEM, static_cast<std::int32_t>(m_giftConfig->ItemID));
    m_textItemInfo->SetText(gift.ItemName);
    DSpriteHelper::SetSprite(m_imgItemIcon, gift.Icon);
    m_textHas->SetText(std::to_string(ActorHelper::GetItemNum(m_giftConfig->ItemID)));
    m_textMeiLiVal->SetText(std::to_string(m_giftConfig->AddCharm));
    InitCountList();
    InitDesc();
}

// The first is chosen when nothing is yet.
void SendGiftUI::ShowGiftList() {
    TableList<ResDef::SendGiftConfig> gifts = FriendCfgMgr::Instance().GetGiftConfigs();
    // Gifts with equal SortID keep the order in which they were given.
    std::ranges::stable_sort(gifts, {}, [](const auto& gift) { return gift->SortID; });
    // Rows are missing just until the first gifts have been shown, so later refreshes keep the
    // player's choice. This must come before AdjustIconNum, which fills m_giftItems.
    if (m_giftItems.empty() && !gifts.empty()) m_giftConfig = gifts.front();
    AdjustIconNum(m_giftItems, static_cast<int>(gifts.size()), m_tfGifts, m_itemGift);
    for (std::size_t i = 0; i < gifts.size(); ++i) {
        m_giftItems[i]->Init(gifts[i]);
        m_giftItems[i]->RefreshSelect(gifts[i] == m_giftConfig);
    }
}

void SendGiftUI::InitCountList() {
    const auto* counts = FriendCfgMgr::Instance().GetGiftCountConfigs(m_giftConfig->GiftID);
    // A gift without a list of amounts is treated like an empty list and gets no buttons.
    AdjustIconNum(m_sendCountItems, counts ? static_cast<int>(counts->size()) : 0, m_tfCount, m_itemCount);
    // Runs over the buttons and not over counts, which may be null; there are no buttons in that
    // case, so it is not read.
    for (std::size_t i = 0; i < m_sendCountItems.size(); ++i) {
        m_sendCountItems[i]->Init((*counts)[i]->ItemNumMin);
        m_sendCountItems[i]->BindClickEvent({this, &SendGiftUI::OnClickCount});
    }
    // The first amount is chosen for a new gift. With no buttons the last amount stays, which is 0
    // in a fresh window.
    SelectCount(m_sendCountItems.empty() ? m_useNum : m_sendCountItems.front()->Count());
}

void SendGiftUI::OnClickCount(SendCountItem& item) { SelectCount(item.Count()); }

// The one place that changes m_useNum, so that the buttons, the number and the price stay in step
// with it. It needs a chosen gift for the currency and the price.
void SendGiftUI::SelectCount(std::uint32_t count) {
    m_useNum = count;
    for (const Ref<SendCountItem>& item : m_sendCountItems) item->SelectState(count);
    m_textItemNum->SetText("×" + std::to_string(count));
    const auto currency = static_cast<std::int32_t>(m_giftConfig->CurrencyType);
    DSpriteHelper::SetSprite(m_imgCost, UICommonCfg::GetCurrencyIconName(currency, false));
    // Taking the smaller number keeps the unsigned subtraction from wrapping: for 10 wanted and 3
    // owned it gives 7, for 10 wanted and 15 owned it gives 10 - 10 = 0. At a price of 20, the 7
    // missing ones cost 140.
    const std::uint32_t missing = count - std::min(count, ActorHelper::GetItemNum(m_giftConfig->ItemID));  // owned ones cost nothing
    m_textCost->SetText(std::to_string(missing * m_giftConfig->CurrencyCount));
}

// One line for each number that the gift has.
void SendGiftUI::InitDesc() {
    constexpr std::int32_t kFirstText = 20570005;
    for (std::size_t i = 0; i < m_giftConfig->FuncParam.size(); ++i) {
        const std::int32_t value = m_giftConfig->FuncParam[i];
        // The lines are laid out beforehand and matched by position, so m_tfDesc needs at least as
        // many children as FuncParam has entries.
        Node& line = *m_tfDesc->Children()[i];
        // A value of 0 or less hides its line, but the line keeps its place and the later ones
        // still match.
        line.SetActive(value > 0);
        // The texts have consecutive ids in the order of FuncParam: the third value, at index 2,
        // uses 20570007.
        line.Get<Label>()->SetText(TextConfigMgr::Instance().GetText(kFirstText + static_cast<std::int32_t>(i), value));
    }
}

void SendGiftUI::OnClickSendBtn() {
    if (!m_giftConfig) return;
    constexpr std::int32_t kTextBuy = 20570002;
    const std::uint32_t owned = ActorHelper::GetItemNum(m_giftConfig->ItemID);
    // With enough in the bag nothing has to be bought, so the gift goes out without a question.
    if (owned >= m_useNum) return SettingNetMgr::Instance().GiveGiftReq(m_targetUin, m_giftConfig->GiftID, m_useNum);

    const TextConfigMgr& texts = TextConfigMgr::Instance();
    // Cannot wrap, since the branch above has returned when enough are owned. With 10 wanted, 4
    // owned and a price of 5, the question names 6 pieces and a cost of 30.
    const std::uint32_t cost = (m_useNum - owned) * m_giftConfig->CurrencyCount;
    const auto currency = static_cast<std::int32_t>(m_giftConfig->CurrencyType);
    auto param = std::make_shared<ButtonTipTitleConfirmUIParam>();
    param->m_title = texts.GetText(ID_LABEL_COMM_TIP);
    // The gift's name is read back from the label that Refresh filled.
    param->m_content = texts.GetText(kTextBuy, m_useNum - owned, m_textItemInfo->Text(), cost, UICommonCfg::GetCurrencyName(currency));
    param->m_pivotType = static_cast<std::int32_t>(TextPivotType::Left);
    // Of these places, index 1 is the one given an action below, so that button leads to the
    // purchase.
    param->m_arrBtnIcon = {"sy_button_red", "sy_button_blue", ""};
    // What was asked about: the choice may be another by the time of the answer.
    param->m_arrBtnAction[1] = {this, [target = m_targetUin, gift = m_giftConfig->GiftID, count = m_useNum, currency, cost] {
                                    // The money is checked at the time of the answer, as it may
                                    // have been spent while the question stood open. The request
                                    // carries the full amount, the owned pieces included.
                                    if (ActorHelper::CheckCurrencyEnough(currency, cost, true)) SettingNetMgr::Instance().GiveGiftReq(target, gift, count);
                                }};
    GameEvent::Get<ICommUI>()->ShowTipTitleConfirmUI(param);
}
