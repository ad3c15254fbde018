/*
 * Shows the VIP window for a player without membership, for a member, and for a member who has
 * taken today's award. Fill sends what the window draws on: the product for sale, the awards, and
 * the player's own state. The window steps are empty, so the samples differ only in the arguments
 * to Fill.
 */
#include "economy/VIPPrivilegeUI.h"
#include "core/TimeUtil.h"
#include "economy/ShopSys.h"
#include "economy/VipDataMgr.h"
#include "gallery/Sample.h"
#include "gallery/samples/Lobby.h"
#include "protocol/Charge.h"
#include "protocol/Shop.h"

namespace {

using namespace net;

// Three awards are written whatever the count, and the count says how many are valid: 2 leaves out
// the item. It must not exceed 3 unless more slots are filled.
CSBootyAwardList Awards(int count) {
    CSBootyAwardList awards{.AwardItemCnt = count};
    awards.AwardItem[0] = {.AwardItemType = BOOTY_ITEM_TYPE_GOLD, .AwardItemCnt = 200};
    awards.AwardItem[1] = {.AwardItemType = BOOTY_ITEM_TYPE_DIAMOND, .AwardItemCnt = 100};
    awards.AwardItem[2] = {.AwardItemType = BOOTY_ITEM_TYPE_ITEM, .AwardItemID = 1002, .AwardItemCnt = 1};
    return awards;
}

void Fill(std::uint32_t days, bool hasTaken) {
    sample::FillLobby();
    auto goods = std::make_shared<CSQueryGoodsInfoRes>();
    goods->IsAll = 1;
    goods->GoodsCount = 1;
    goods->GoodsList[0] = {.GoodsID = 9, .Price = 30, .GoodType = 2, .ShowPrice1 = "$4.99"};
    ShopSys::Instance().UpdateData(goods);
    auto config = std::make_shared<CSNotifyVipActCfg>();
    config->CfgCnt = 1;
    // VipType 1 is also the type in the player's data below; the two must agree for the state to
    // belong to these awards.
    config->CfgList[0] = {.VipType = 1, .BootyList = Awards(3), .SubCfgCnt = 1};
    config->CfgList[0].SubCfgList[0].DirectBootyList = Awards(2);
    VipDataMgr::Instance().OnNotifyVipCfg(CSMsgResult::NoError, config);
    auto data = std::make_shared<CSNotifyVipActData>();
    data->DataCnt = 1;
    const auto now = static_cast<std::uint32_t>(TimeUtil::GetServerSeconds());
    // The end follows from the days left: 12 days put it 1036800 seconds ahead, and 0 days put it
    // at this very moment.
    data->DataList[0] = {.VipType = 1, .LeftDays = days, .EndTime = now + days * 86400, .IsAwardDaily = hasTaken};
    VipDataMgr::Instance().OnNotifyVipData(CSMsgResult::NoError, data);
}

const gallery::Sample<VIPPrivilegeUI> vip({
    {"", [](VIPPrivilegeUI&) {}, [] { Fill(0, false); }},
    {"member", [](VIPPrivilegeUI&) {}, [] { Fill(12, false); }},
    {"taken", [](VIPPrivilegeUI&) {}, [] { Fill(12, true); }},
});

}  // namespace
