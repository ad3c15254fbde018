/*
 * Shows the rating window with its reward of 300 gold and one item. The offer reaches
 * SuggestNetMgr as a server message would, in the step that takes no window.
 */
#include "economy/SuggestUI.h"

#include "economy/SuggestNetMgr.h"
#include "gallery/Sample.h"
#include "protocol/Binding.h"

static const gallery::Sample<SuggestUI> rating({{"", [](SuggestUI&) {},
                                                 [] {
                                                     auto offer = std::make_shared<net::CSNotifyPingLunActCfg>();
                                                     offer->IsOpen = 1;
                                                     // The two entries below fill slots 0 and 1; this
                                                     // count has to grow with them.
                                                     offer->BootyLists.AwardItemCnt = 2;
                                                     offer->BootyLists.AwardItem[0] = {.AwardItemType = net::BOOTY_ITEM_TYPE_GOLD, .AwardItemCnt = 300};
                                                     // An item needs an ID besides its amount, whereas
                                                     // the gold above does with type and amount.
                                                     offer->BootyLists.AwardItem[1] = {
                                                         .AwardItemType = net::BOOTY_ITEM_TYPE_ITEM, .AwardItemID = 1002, .AwardItemCnt = 1};
                                                     SuggestNetMgr::Instance().OnCfg(CSMsgResult::NoError, offer);
                                                 }}});
