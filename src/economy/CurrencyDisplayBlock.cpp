/*
 * Builds the three items of the bar, fills them from the current player's data and handles their
 * clicks. BindMemberProperty must run before OnCreate and before any event, since the update
 * methods fetch items with at(), which throws for a missing type. Events only say that something
 * changed; the values are read again from DataCenterSys, and without a player the old display
 * stays.
 */
#include "economy/CurrencyDisplayBlock.h"

#include "core/BaseConfigInfo.h"
#include "core/TextConfigMgr.h"
#include "economy/AdDataMgr.h"
#include "engine/Layout.h"
#include "events/IActorLogicEvent.h"
#include "events/ICommUI.h"
#include "login/DataCenterSys.h"
#include "login/PlayerLevelConfigMgr.h"
#include "protocol/Adverts.h"
#include "ui/UISys.h"

void CurrencyDisplayBlock::BindMemberProperty() {
    constexpr std::pair<Type, std::string_view> kItems[] = {{Type::TOP_DIS_ITEM_TYPE_EXP, "top/layout/ExpDisplayBlockItem"},
                                                            {Type::TOP_DIS_ITEM_TYPE_GOLD, "top/layout/GoldDisplayBlockItem"},
                                                            {Type::TOP_DIS_ITEM_TYPE_DIAMOND, "top/layout/DiamondDisplayBlockItem"}};
    constexpr engine::Vec2 kSizeForLongNumbers{200, 60};
    // In these two areas the gold and diamond nodes get a fixed size of 200 by 60; the level item
    // keeps its own. This has to precede the layout rebuild below, which then works with the new
    // sizes.
    const bool hasLongNumbers = BaseConfigInfo::LocalAreaType == LocalAreaType::TW || BaseConfigInfo::LocalAreaType == LocalAreaType::US;
    Bind(m_rectTrfLayout, "top/layout");
    for (const auto& [type, path] : kItems) {
        const Ref<Node> go = FindChild(path);
        const Ref<CurrencyDisplayBlockItem> item = CreateWidget<CurrencyDisplayBlockItem>(go);
        m_dicGos[type] = go;
        m_dicItems[type] = item;
        item->InitUI(type);
        // Number and icon share one handler, so a click on either does the same.
        item->SetCallBack({this, &CurrencyDisplayBlock::ClickCB}, {this, &CurrencyDisplayBlock::ClickCB});
        if (hasLongNumbers && type != Type::TOP_DIS_ITEM_TYPE_EXP) go->SetSizeDelta(kSizeForLongNumbers);
    }
    engine::Layout::Rebuild(m_rectTrfLayout);
}

void CurrencyDisplayBlock::RegisterEvent() {
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerExpChange, {this, [this](std::uint32_t, std::uint32_t) { UpdateExp(); }});
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerLevelChange, {this, &CurrencyDisplayBlock::UpdateExp});
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerGoldChange, {this, [this](std::uint32_t, std::uint32_t) { UpdateGold(); }});
    AddUIEvent(IActorLogicEvent_Event::OnMainPlayerDiamondChange, {this, [this](std::uint32_t, std::uint32_t) { UpdateDiamond(); }});
    // Gold listens to advert changes because its red point depends on the gold advert, not on the
    // amount. UpdateGold refreshes both together.
    AddUIEvent(ICommUI_Event::AdDataChg, {this, &CurrencyDisplayBlock::UpdateGold});
    AddUIEvent(ICommUI_Event::AdWatchNotify, {this, [this](std::int32_t adType) {
                                                  if (adType == net::AD_TYPE_GOLD_HAND) UpdateGold();
                                              }});
}

void CurrencyDisplayBlock::OnCreate() {
    UpdateExp();
    UpdateGold();
    UpdateDiamond();
    // Clears blocks set earlier, so NoClickCB has an effect only when called after creation.
    m_blockClick.fill(false);
    SetShowType(kLevel | kGold | kDiamonds);
}

void CurrencyDisplayBlock::UpdateExp() {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    if (!player) return;
    const Ref<CurrencyDisplayBlockItem> item = Item(Type::TOP_DIS_ITEM_TYPE_EXP);
    item->SetIconTextActive(true);
    item->SetIconText(std::to_string(player->Level()));
    // Without a config for this level the level number is still renewed, but the progress and its
    // text keep what they showed before.
    if (const auto level = PlayerLevelConfigMgr::Instance().GetPlayerLevelConfig(player->Level()))
        item->SetProgress(static_cast<std::int32_t>(player->Exp), static_cast<std::int32_t>(level->Exp));
}

void CurrencyDisplayBlock::UpdateGold() {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    if (!player) return;
    Item(Type::TOP_DIS_ITEM_TYPE_GOLD)->SetVal(TextConfigMgr::Instance().GetThousandFormatStr(player->Gold));
    Item(Type::TOP_DIS_ITEM_TYPE_GOLD)->SetRedPoint(AdDataMgr::Instance().CheckRedPoint(net::AD_TYPE_GOLD_HAND));
}

void CurrencyDisplayBlock::UpdateDiamond() {
    if (const auto player = DataCenterSys::Instance().CurPlayerData())
        Item(Type::TOP_DIS_ITEM_TYPE_DIAMOND)->SetVal(TextConfigMgr::Instance().GetThousandFormatStr(player->Diamond));
}

void CurrencyDisplayBlock::SetShowType(std::uint32_t mask) {
    // Each type's number is its bit position, which is why kLevel is 2, kGold 4 and kDiamonds 8. A
    // mask of 12 hides the level (12 >> 1 & 1 is 0) and shows gold and diamonds (12 >> 2 & 1 and
    // 12 >> 3 & 1 are 1). A new type needs a constant that follows this.
    for (const auto& [type, item] : m_dicItems) item->Show(mask >> static_cast<int>(type) & 1);
    engine::Layout::Rebuild(m_rectTrfLayout);
}

void CurrencyDisplayBlock::ClickCB(Type type) {
    // The type itself is the index, 1 to 3, so slot 0 of the four stays unused. The level item
    // passes this check but has no action below.
    if (m_blockClick[static_cast<std::size_t>(type)]) return;
    if (type == Type::TOP_DIS_ITEM_TYPE_DIAMOND) UISys::Mgr().ShowWindow("ShopDiamondUI");
    if (type == Type::TOP_DIS_ITEM_TYPE_GOLD) GameEvent::Get<ICommUI>()->ShowAdAddGoldUI();
}

engine::Vec3 CurrencyDisplayBlock::GetItemPos(std::uint32_t currencyType) const {
    constexpr float kLeftOfIt = 150;
    // The currency number is taken as an item type without conversion, so both enums must agree on
    // gold and diamonds. A number with no item gives the zero vector. An item at local x 400 gives
    // x 250, with y and z 0.
    const auto go = m_dicGos.find(static_cast<Type>(currencyType));
    return go == m_dicGos.end() ? engine::Vec3{} : engine::Vec3{go->second->LocalPosition().x - kLeftOfIt, 0, 0};
}
