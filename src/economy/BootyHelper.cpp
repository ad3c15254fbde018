/*
 * Turns rewards from server messages, table rows or plain numbers into one BootyBaseShowData and
 * opens the tip card for it. The GenData overloads lead to Fill, which takes words, icon and
 * quality from the config tables and then adds what belongs to the single reward: id, count and
 * type.
 */
#include "BootyHelper.h"

#include "economy/GoodsTipUI.h"
#include "economy/ShopDataHelper.h"
#include "protocol/Shared.h"
#include "resources/ItemConfigMgr.h"
#include "resources/Items.h"
#include "ui/UICommonCfg.h"

namespace {

std::int32_t CurrencyOf(std::int32_t bootyType) {
    switch (bootyType) {
        case net::BOOTY_ITEM_TYPE_EXP: return ResDef::CURRENCY_EXP;
        case net::BOOTY_ITEM_TYPE_GOLD: return ResDef::CURRENCY_GOLD;
        case net::BOOTY_ITEM_TYPE_DIAMOND: return ResDef::CURRENCY_DIAMOND;
        // 0 says that the type is no currency, and the caller's if relies on that to go on to the
        // goods table.
        default: return 0;
    }
}

}  // namespace

BootyBaseShowData BootyHelper::GetShowDataByBootyItemType(std::int32_t bootyType, std::int32_t id) {
    BootyBaseShowData data;
    // For a currency the id is ignored. If its config is missing, the data stays empty; the goods
    // table is not tried in its place.
    if (const std::int32_t currency = CurrencyOf(bootyType)) {
        if (const auto config = ItemConfigMgr::Instance().GetCurrencyTypeCfg(currency)) {
            data.ItemId = static_cast<std::int32_t>(config->CurrencyType);
            data.Icon = config->Icon;
            data.ItemName = config->CurrencyName;
            data.Quality = config->Quality;
            data.Des = config->Desc;
            data.GetWay = config->Explanation;
        }
    } else if (bootyType != net::BOOTY_ITEM_TYPE_RESERVED) {
        if (const auto config = ItemConfigMgr::Instance().GetGoodsConfig(id)) {
            data.ItemId = static_cast<std::int32_t>(config->ItemID);
            data.Icon = ShopDataHelper::IconOf(*config);
            data.ItemName = config->Name;
            data.Quality = config->Quality;
            data.Des = config->FuncDesc;
            data.GetWay = config->GetWayDesc;
        }
    }
    return data;
}

BootyBaseShowData BootyHelper::GetBaseShowData(const net::CSBootyAwardItem& item) {
    BootyBaseShowData data;
    data.GenData(item);
    return data;
}

void BootyHelper::CommonClickFunc(const BootyBaseShowData& data, float yOffset) {
    const auto tip = UISys::Mgr().ShowWindow<GoodsTipUI>();
    if (!tip) return;
    tip->Init(data);
    // An offset of exactly 0 means the middle, so it cannot be used to ask for the upper edge.
    yOffset == 0 ? tip->SetPosOnCenter() : tip->SetPosY(yOffset);
    tip->SetIconNumActive(false);
    tip->SetIconNameActive(false);
}

void BootyHelper::ClickItemFunc(const ResDef::BootyConfig* bootyCfg, const net::CSBootyAwardItem* bootyAward, float yOffset) {
    BootyBaseShowData data;
    // The table row wins when both are given; with neither, no card opens.
    if (bootyCfg) data.GenData(*bootyCfg);
    else if (bootyAward) data.GenData(*bootyAward);
    else return;
    CommonClickFunc(data, yOffset);
}

// A currency keeps the id that its source gave it.
void BootyBaseShowData::Fill(std::int32_t itemId, std::int32_t count, std::int32_t bootyType) {
    *this = BootyHelper::GetShowDataByBootyItemType(bootyType, itemId);
    // Has to follow the line above, which replaces the whole object. For gold that came with id 7,
    // the lookup puts CURRENCY_GOLD here and this line sets 7. The quality image likewise needs
    // the Quality just looked up.
    ItemId = itemId;
    QualityIconName = UICommonCfg::GetItemQualityImgName(Quality);
    type = bootyType;
    Num = count;
}

void BootyBaseShowData::GenData(const net::CSBootyAwardItem& item) {
    Fill(static_cast<std::int32_t>(item.AwardItemID), static_cast<std::int32_t>(item.AwardItemCnt), static_cast<std::int32_t>(item.AwardItemType));
}
void BootyBaseShowData::GenData(const ResDef::BootyConfig& config) { Fill(config.ItemID, config.ItemCnt, config.ItemType); }
void BootyBaseShowData::GenData(std::uint32_t itemId, std::int32_t count, std::int32_t bootyType) {
    // With id 0 the object is left as it was, even for a currency; the two overloads above fill it
    // without such a test.
    if (itemId != 0) Fill(static_cast<std::int32_t>(itemId), count, bootyType);
}
