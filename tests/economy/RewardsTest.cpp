// What the player was given, and the card that tells about a thing.
#include "economy/GetRewardUI.h"
#include "engine/Image.h"
#include "events/ICommUI.h"
#include "events/IShopUI.h"
#include "match/InLobby.h"

using namespace net;

namespace {

// Raises the reward window through its event, without a server, and reads back the cells it shows.
// Small lists are expected in kRow and larger ones in kGrid.
struct Rewards : test::InLobby {
    void Give(std::vector<CSBootyAwardItem> items, bool showExp) {
        auto awards = std::make_shared<CSBootyAwardList>();
        // The count doubles as the index of the next free entry and is raised after use, so it
        // ends up equal to the number of items.
        for (const CSBootyAwardItem& item : items) awards->AwardItem[static_cast<std::size_t>(awards->AwardItemCnt++)] = item;
        GameEvent::Get<ICommUI>()->ShowGetRewardUI(awards, showExp);
        Run(0.5);
    }
    // Describes each cell as its icon and amount, such as "gift_1 ×3". A root that isn't shown
    // gives an empty list. This name hides test::Shown inside the struct, so calls to the other
    // one need their prefix.
    static std::vector<std::string> Shown(std::string_view root) {
        std::vector<std::string> shown;
        if (const auto parent = test::Shown(root))
            for (const auto& item : parent->Children())
                shown.push_back(std::string(item->Get<engine::Image>("animeNode/m_goComm/m_imgIcon")->SpriteName()) + " " +
                                item->Get<engine::Label>("animeNode/m_textNum")->Text());
        return shown;
    }
    const std::string kRow = "GetRewardUI/m_rectBg/m_rectRoot1", kGrid = "GetRewardUI/m_rectBg/Scroll View/Viewport/m_rectRoot2";
};

TEST_F(Rewards, ShowTheBestFirstAndTellAboutEach) {
    const CSBootyAwardItem experience{.AwardItemType = BOOTY_ITEM_TYPE_EXP, .AwardItemCnt = 5},
        daisies{.AwardItemType = BOOTY_ITEM_TYPE_ITEM, .AwardItemID = 2001, .AwardItemCnt = 3},
        card{.AwardItemType = BOOTY_ITEM_TYPE_ITEM, .AwardItemID = 1002, .AwardItemCnt = 1};
    // Experience is left out unless asked for, so nothing remains to show and the window must not
    // open at all.
    Give({experience}, false);
    EXPECT_FALSE(test::Shown("GetRewardUI"));

    // The card is given last but must come first. When experience is shown too, it takes its place
    // between the card and the daisies.
    Give({daisies, experience, card}, false);
    EXPECT_EQ(Shown(kRow), (std::vector<std::string>{"item_wolfcard ×1", "gift_1 ×3"}));
    Give({daisies, experience, card}, true);
    EXPECT_EQ(Shown(kRow), (std::vector<std::string>{"item_wolfcard ×1", "cur_exp ×5", "gift_1 ×3"}));

    // The first cell is the card. Its tip opens on top of the reward window, and news of a used
    // item closes the tip.
    test::Click(test::ScreenPoint(*test::Shown(kRow)->Child(0)));
    Run(0.1);
    ASSERT_TRUE(test::Shown("GoodsTipUI"));
    EXPECT_TRUE(test::Shown("GetRewardUI"));
    GameEvent::Get<IShopUI>()->UseItemSuccessRes();
    Run(0.1);
    EXPECT_FALSE(test::Shown("GoodsTipUI"));

    // Six cells no longer go into the row: they move to the grid, the row is hidden and the
    // background is 450 high.
    Give(std::vector(6, daisies), false);
    EXPECT_EQ(Shown(kGrid).size(), 6u);
    EXPECT_FALSE(test::Shown(kRow));
    EXPECT_EQ(test::Shown("GetRewardUI/m_rectBg")->Height(), 450);
}

}  // namespace
