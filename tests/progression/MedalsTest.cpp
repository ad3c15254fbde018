/*
 * Hands medal messages directly to MedalDataMgr, without a lobby, and compares the resulting order
 * as short strings. The fixture serves both medal tables before each test, so the ids 1 to 5 mean
 * the same throughout. Full messages, partial ones, another player's medals and logout are each
 * checked through that one string form, while the comparison itself and the share picture are
 * tested on their own.
 */
#include "Support.h"
#include "Tables.h"
#include "core/GameEvent.h"
#include "progression/MedalConfigMgr.h"
#include "progression/MedalDataMgr.h"
#include "protocol/Account.h"

namespace {

struct Medals : testing::Test {
    MedalDataMgr& medals = MedalDataMgr::Instance();

    Medals() {
        // 1 to 3 are won by deeds, 4 and 5 with items; 3 and 5 are hidden from who does not have them.
        GameEvent::Init();
        test::ServeTable("MedalBaseConfig", {"MedalID", "MedalName", "ActiveType", "IsBlockMedal", "ShareBgId"},
                         {{"1", "One", "1", "0", "7"},
                          {"2", "Two", "1", "0", "7"},
                          {"3", "Three", "1", "1", "7"},
                          {"4", "Four", "2", "0", "7"},
                          {"5", "Five", "2", "1", "8"}});
        test::ServeTable("MedalShareConfig", {"ShareBgId", "ShareBg"}, {{"7", "seven"}});
    }
    // MedalNum is both the count and the next free index: it starts at 0 and grows with each
    // entry, so it ends as the number of entries sent.
    void Tell(bool all, std::initializer_list<net::CSMedalEntry> entries) {
        auto message = std::make_shared<net::CSMedalDataRes>();
        message->IsAll = all;
        for (const auto& entry : entries) message->MedalList[static_cast<std::size_t>(message->MedalNum++)] = entry;
        medals.CheckSvrMedalData(message);
    }
    // "1*2x5 4": the order, with the stars and the count of who has one.
    static std::string Shown(const MedalList& list) {
        std::string text;
        // A medal that is not owned shows as its bare id, so "2*1x4 1 4" is medal 2 with one star
        // and a count of 4, then 1 and 4 not owned.
        for (const auto& medal : list) {
            text += (text.empty() ? "" : " ") + std::to_string(medal->MedalId);
            if (medal->IsActive) text += "*" + std::to_string(medal->StarNum) + "x" + std::to_string(medal->ActiveCount);
        }
        return text;
    }
};

TEST_F(Medals, OfThePlayerGrowAndAreShownInOrder) {
    // 99 is not in the table and must not show up. 3 and 5 are blocked and not owned, so they are
    // missing too.
    Tell(true, {{.MedalID = 2, .Star = 1, .ActiveNum = 4}, {.MedalID = 99}});
    EXPECT_EQ(Shown(medals.PlayerMedals()), "2*1x4 1 4");
    EXPECT_FALSE(medals.NeedShowGetMedalUI);
    EXPECT_FALSE(medals.AddMedalDatas());

    // A partial message changes medal 2 and adds 3 and 4, and it is what makes the window for new
    // medals necessary. Owned ones come first, and among them the deeds 2 and 3 stand before the
    // item medal 4.
    Tell(false, {{.MedalID = 2, .Star = 2, .ActiveNum = 9}, {.MedalID = 3, .Star = 1, .ActiveNum = 1}, {.MedalID = 4}});
    EXPECT_EQ(Shown(medals.PlayerMedals()), "2*2x9 3*1x1 4*0x0 1");
    EXPECT_TRUE(medals.NeedShowGetMedalUI);
    EXPECT_EQ(medals.AddMedalDatas()->MedalNum, 3);

    medals.OnRoleLogout();
    EXPECT_TRUE(medals.PlayerMedals().empty() && !medals.AddMedalDatas() && !medals.NeedShowGetMedalUI);
    // An empty full list still brings up the table's medals, except for the blocked ones.
    Tell(true, {});
    EXPECT_EQ(Shown(medals.PlayerMedals()), "1 2 4");
}

TEST_F(Medals, OfOthersAreTheirs) {
    Tell(true, {{.MedalID = 1, .Star = 1, .ActiveNum = 1}});
    // 5 is sent first but sorted behind 2. It is visible here because the other player has it, and
    // the last check shows that the player's own list was not touched.
    const net::CSMedalsEntry theirs[] = {{.MedalID = 5}, {.MedalID = 2, .Star = 3, .ActiveNum = 8}};
    EXPECT_EQ(Shown(medals.GetOtherPlayerMedals(theirs)), "2*3x8 5*0x0 1 4");
    EXPECT_EQ(Shown(medals.GetOtherPlayerMedals({})), "1 2 4");
    EXPECT_EQ(Shown(medals.PlayerMedals()), "1*1x1 2 4");
}

TEST_F(Medals, SurviveAnOrderWithACircle) {
    // An unowned deed comes before an unowned item, the item before an owned deed with a higher
    // id, and that deed before the first. Such a relation is not transitive, so it must not be
    // given to std::sort, which requires a strict weak order.
    ResDef::MedalBaseConfig deed{.MedalID = 5, .ActiveType = DisplayMedal::kProgress}, item{.MedalID = 7, .ActiveType = DisplayMedal::kItem};
    const DisplayMedal first(deed), second(item);
    deed.MedalID = 9;
    DisplayMedal third(deed);
    third.UpdateActiveState(1, 4, true);
    EXPECT_TRUE(first.ComesBefore(second) && second.ComesBefore(third) && third.ComesBefore(first));
    EXPECT_FALSE(first.ComesBefore(first));
}

TEST_F(Medals, AreSharedOnAPictureOfTheirGroup) {
    // Group 7 has a single picture, which makes the random choice certain. Group 8 has no row and
    // gets the fallback name.
    EXPECT_EQ(MedalConfigMgr::Instance().GetRomdomShareByMedal(7), "seven");
    EXPECT_EQ(MedalConfigMgr::Instance().GetRomdomShareByMedal(8), "fx_bg_chenghaoshare");
}

}  // namespace
