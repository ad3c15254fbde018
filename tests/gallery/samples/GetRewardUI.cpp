/*
 * Opens the reward window with 1, 5, 7 and 32 rewards to check its layout from a single item to a
 * crowd. Show builds the list with Rewards, passes it to Init and lets half a second go by before
 * the window is looked at.
 */
#include "economy/GetRewardUI.h"
#include "Support.h"
#include "gallery/Sample.h"
#include "gallery/samples/Goods.h"

namespace {

BootyBaseShowDataList Rewards(int count) {
    using namespace net;
    const BootyBaseShowData all[] = {sample::Reward(BOOTY_ITEM_TYPE_GOLD, 1, 500),   sample::Reward(BOOTY_ITEM_TYPE_ITEM, 1001, 1),
                                     sample::Reward(BOOTY_ITEM_TYPE_ITEM, 1002, 2),  sample::Reward(BOOTY_ITEM_TYPE_DIAMOND, 1, 20),
                                     sample::Reward(BOOTY_ITEM_TYPE_EXP, 1, 10000),  sample::Reward(BOOTY_ITEM_TYPE_ITEM, 1003, 1),
                                     sample::Reward(BOOTY_ITEM_TYPE_ITEM, 2001, 999)};
    BootyBaseShowDataList list;
    // Repeats the seven rewards when more are asked for: with 32, index 7 is the 500 gold again
    // and the last, 31 % 7 = 3, is the 20 diamonds.
    for (int i = 0; i < count; ++i) list.List.push_back(all[static_cast<std::size_t>(i) % std::size(all)]);
    return list;
}

void Show(GetRewardUI& window, int count) {
    window.Init(Rewards(count));
    test::StepSeconds(0.5);
}

const gallery::Sample<GetRewardUI> reward({
    {"", [](GetRewardUI& window) { Show(window, 7); }},
    {"few", [](GetRewardUI& window) { Show(window, 5); }},
    {"one", [](GetRewardUI& window) { Show(window, 1); }},
    {"most", [](GetRewardUI& window) { Show(window, 32); }},
});

}  // namespace
