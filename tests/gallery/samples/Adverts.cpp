/*
 * Stocks the two advert windows without a server: offers, limits and the contents of boxes are
 * built as messages and handed to AdDataMgr's own handlers, as if they had arrived. Fill runs
 * before either window opens, and two of the states then act on the open window. Offer keeps its
 * messages between calls, so a set of offers has to begin with the gold one.
 */
#include "protocol/Adverts.h"
#include "economy/AdAddGoldUI.h"
#include "economy/AdDataMgr.h"
#include "economy/AdFreeBoxUI.h"
#include "events/ICommUI.h"
#include "gallery/Sample.h"
#include "gallery/samples/Lobby.h"

namespace {

using namespace net;

// Each call adds one offer and sends the whole list again, so after the fourth call in Fill the
// manager has been given all four. AdTypeCount is both the length and the next free place.
void Offer(std::int32_t type, std::int32_t watched, std::int32_t each, std::int32_t most) {
    static CSNotifyAdData data;
    static CSNotifyAdConfigData config;
    // Gold starts the list over. Without this, each state would append to what the last one left,
    // until the arrays are full.
    if (type == AD_TYPE_GOLD_HAND) data.AdTypeCount = config.AdTypeCount = 0;
    data.AdTypeDataList[static_cast<std::size_t>(data.AdTypeCount++)] = {.AdType = type, .WatchNum = watched, .DailyWatchNum = watched, .IsActive = 1};
    config.AdTypeConfigDataList[static_cast<std::size_t>(config.AdTypeCount++)] = {.AdType = type, .DailyMaxWatchNum = most, .ActiveParam = each};
    // Sends a copy, since the static message goes on changing with later calls.
    AdDataMgr::Instance().OnAdData(CSMsgResult::NoError, std::make_shared<CSNotifyAdData>(data));
    AdDataMgr::Instance().OnAdConfig(CSMsgResult::NoError, std::make_shared<CSNotifyAdConfigData>(config));
}

void Fill() {
    sample::FillLobby();
    Offer(AD_TYPE_GOLD_HAND, 2, 1, 5);
    Offer(AD_TYPE_FREE_BOX_RARE, 0, 1, 3);
    Offer(AD_TYPE_FREE_BOX_EPIC, 1, 3, 3);
    Offer(AD_TYPE_FREE_BOX_LEGEND, 1, 1, 1);

    CSNotifyAdBoxCfg boxes{.BoxCount = 3};
    const char* names[] = {"Rare box", "Epic box", "Legendary box"};
    for (std::size_t i = 0; i < 3; ++i) {
        CSAdBoxCfgEntry& box = boxes.BoxCfgList[i];
        // Counts up from the rare type, which needs the three box types to have consecutive
        // values. Quality runs 3, 4, 5.
        box = {.AdType = AD_TYPE_FREE_BOX_RARE + static_cast<std::int32_t>(i),
               .BoxName = names[i],
               .IconName = "box_" + std::to_string(i + 1),
               .Quality = static_cast<std::uint8_t>(3 + i)};
        box.BootyList.AwardItemCnt = 2;
        box.BootyList.AwardItem[0] = {.AwardItemType = BOOTY_ITEM_TYPE_GOLD, .AwardItemCnt = 12000};
        box.BootyList.AwardItem[1] = {.AwardItemType = BOOTY_ITEM_TYPE_DIAMOND, .AwardItemCnt = 10};
        // Both extra rewards are filled in below, but the count decides: none for the rare box,
        // one for the epic, two for the legendary.
        box.ExtraBootyList.AwardItemCnt = static_cast<std::int32_t>(i);
        box.ExtraBootyList.AwardItem[0] = {.AwardItemType = BOOTY_ITEM_TYPE_ITEM, .AwardItemID = 1001, .AwardItemCnt = 1};
        box.ExtraBootyList.AwardItem[1] = {.AwardItemType = BOOTY_ITEM_TYPE_ITEM, .AwardItemID = 3202, .AwardItemCnt = 1};
    }
    AdDataMgr::Instance().OnAdBoxCfg(CSMsgResult::NoError, std::make_shared<CSNotifyAdBoxCfg>(boxes));
}

// In "none" the gold offer is sent again with 5 of 5 watched while the window is open; as it is
// gold, it is then the only offer in the list.
const gallery::Sample<AdAddGoldUI> gold({
    {"", [](AdAddGoldUI&) {}, Fill},
    {"none", [](AdAddGoldUI&) { Offer(AD_TYPE_GOLD_HAND, 5, 1, 5); }, Fill},
});
// Entry 2 is the legendary box, the one with both extra rewards.
const gallery::Sample<AdFreeBoxUI> boxes({
    {"", [](AdFreeBoxUI&) {}, Fill},
    {"info", [](AdFreeBoxUI&) { GameEvent::Get<ICommUI>()->ShowAdDetailInfo(AdDataMgr::Instance().GetAdBoxCfgEntries()[2]); }, Fill},
});

}  // namespace
