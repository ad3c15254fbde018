// Goods and rewards to the limits of what windows show.
#pragma once
#include "core/TimeUtil.h"
#include "economy/BootyHelper.h"
#include "login/DataCenterSys.h"
#include "progression/HeadDataMgr.h"
#include "protocol/Account.h"
#include "protocol/Heads.h"
#include "resources/ItemConfigMgr.h"
#include "resources/Items.h"

namespace sample {

// Takes the type first, whereas GenData takes it last; all three are integers, so the compiler
// would not notice a mix-up.
inline BootyBaseShowData Reward(std::int32_t type, std::uint32_t id, std::int32_t count) {
    BootyBaseShowData data;
    data.GenData(id, count, type);
    return data;
}

// All goods that there are; half of the outfits and decorations.
inline void FillBag() {
    PlayerData& player = *DataCenterSys::Instance().CurPlayerData();
    net::CSBagData bag{.IsAll = 1};
    for (const auto& goods : ItemConfigMgr::Instance().GetAllGoosdCfg()) {
        // ItemCnt is both the next free index and the final count, so ItemData needs room for
        // every configured item.
        net::CSItemData& item = bag.ItemData[static_cast<std::size_t>(bag.ItemCnt++)];
        // Full stacks give the largest number each item can show. The GID equals the item id,
        // which is why 1002 below can name an item directly.
        item = {.ItemGID = goods->ItemID, .ItemID = goods->ItemID, .StackCnt = goods->MaxStack};
    }
    player.BagData().UpdateBagItemData(bag, false);
    player.BagData().NewEquipItemGidList = {1002};

    net::CSFashionData wardrobe{.FashionCount = 3};
    wardrobe.FashionList[0] = {.FashionID = 101, .IsWear = 1};
    // Expires in 90061 seconds, which is one day, one hour, one minute and one second, so each
    // unit of a countdown is non-zero.
    wardrobe.FashionList[1] = {.FashionID = 102, .EndTime = static_cast<std::uint32_t>(TimeUtil::GetServerSeconds()) + 90061};
    wardrobe.FashionList[2] = {.FashionID = 201, .IsWear = 1};
    player.FashionData().UpdateAllFashionData(wardrobe);
    player.BagData().NewFashionItemGidList = {102};

    auto decorations = std::make_shared<net::CSNotifyDecorationData>();
    decorations->IsAll = 1;
    for (std::uint32_t type = 1; type <= 3; ++type) {
        net::CSDecorationTypeEntry& group = decorations->DecorationTypeList[decorations->DecorationTypeCnt++];
        // This assignment replaces the whole entry, list included, so the two decorations must be
        // written after it. Type 1 gets 2000, active, and 2001, new; type 3 gets 4000 and 4001.
        group = {.DecorationType = type, .DecorationID = 1000 * (type + 1), .DecorationCnt = 2};
        group.DecorationList[0] = {.DecorationID = 1000 * (type + 1), .IsActive = 1};
        group.DecorationList[1] = {.DecorationID = 1000 * (type + 1) + 1, .IsNew = 1};
    }
    HeadDataMgr::Instance().NotifyDecorationData(decorations);
}

}  // namespace sample
