// What time gives, and what it takes: offers, things that were lent, places in the rankings.
#include <algorithm>
#include <regex>

#include "Game.h"
#include "engine/Number.h"
#include "protocol/Account.h"
#include "protocol/Bag.h"
#include "protocol/Heads.h"
#include "protocol/Ranking.h"
#include "protocol/RoomLogin.h"
#include "protocol/Shop.h"
#include "server/Belongings.h"
#include "server/Caller.h"
#include "server/Career.h"
#include "server/Membership.h"
#include "server/PublicCard.h"

namespace {

using namespace net;
using testing::Contains, testing::HasSubstr, testing::Not;

constexpr std::uint32_t kDay = 86400;

// All values of a field, in the order in which they were told.
std::vector<std::string> All(const std::vector<std::string>& told, const std::string& field) {
    std::vector<std::string> values;
    // Takes the value up to a space, quote, comma or closing bracket, and steps over an opening
    // bracket and quote: DelFashionList=[103] gives 103. Of a list only the first element is
    // taken.
    const std::regex pattern(field + R"(=\[?"?([^ "\],}]*))");
    for (const std::string& line : told)
        for (std::sregex_iterator at(line.begin(), line.end(), pattern), end; at != end; ++at) values.push_back((*at)[1]);
    return values;
}

// The order of the members matters: they are made from top to bottom, so the game has started
// before the world and ann exist.
struct Days : testing::Test {
    struct Game {
        Game() { test::StartGame(); }
    } game;
    server::World world;
    test::Caller ann{world, "ann"};

    Days() {
        ann.LogIn();
        server::RoleOf(ann.player).Gold = server::RoleOf(ann.player).Diamond = 10'000;
    }
    // She stays in the lobby.
    std::vector<std::string> Pass(std::uint32_t seconds) {
        // Moving the time tells nobody anything by itself. The loop and the tick that follow let
        // the server act on it, and what ann was told meanwhile is returned.
        server::World::MoveTime(seconds);
        engine::Loop::Instance().StepSeconds(3601, 1);
        world.Tick();
        return ann.Heard();
    }
};

TEST_F(Days, BringOffersBackAndEndOthers) {
    constexpr std::int32_t kBox = 10, kWolfCard = 12;
    const auto buy = [&](std::int32_t offer, std::int32_t count) { return ann.Try(CSBuyShopItemReq{.ShopID = offer, .ItemCount = count}); };
    const auto reduced = [&] {
        std::string told = ann.Ask(CSGetShopItemReq{.ShopType = SHOP_TYPE_HOT}).front();
        // Cut before the first "Discount=", the text ends within the offer that is reduced, so the
        // last ItemID left is the one of that offer.
        told = told.substr(0, told.find("Discount="));
        return All({told}, "ItemID").back();
    };
    EXPECT_EQ(buy(kBox, 1), 0);
    EXPECT_EQ(buy(kWolfCard, 5), 0);
    // The free box can be had once a day: a second one is refused until Pass has moved the time on
    // by a day.
    EXPECT_NE(buy(kBox, 1), 0);
    EXPECT_THAT(Pass(kDay), Contains(HasSubstr("CSGetShopItemRes")));  // the free box shines in the lobby again
    EXPECT_EQ(buy(kBox, 1), 0);

    const std::string first = reduced();
    // A value that cannot be read becomes 0, which the check below catches before the subtraction
    // could wrap around.
    const std::uint32_t end = engine::NumberOrZero<std::uint32_t>(All(ann.Ask(CSGetShopItemReq{.ShopType = SHOP_TYPE_HOT}), "Endtime").front());
    ASSERT_GT(end, server::World::Now());
    EXPECT_LE(end - server::World::Now(), 7 * kDay);
    // Moves exactly to the end of the offer, when another thing must be reduced and the card can
    // be bought five times again.
    Pass(end - server::World::Now());
    EXPECT_NE(reduced(), first);
    EXPECT_EQ(buy(kWolfCard, 5), 0);
}

TEST_F(Days, TakeBackWhatWasLentAndNothingElse) {
    const auto worn = [&] { return server::RoleOf(ann.player).FashionID; };
    // The gift lends fashion 103 for three days: it is still worn after two, and after the third
    // ann is told that it is gone and wears 101 again.
    EXPECT_EQ(ann.Try(CSGetChannelGiftReq{.Seq = "LANTERN"}), 0);
    EXPECT_EQ(ann.Try(CSWearFashionReq{.FashionID = 103}), 0);
    server::MakeMember(ann.player, 3);
    EXPECT_EQ(ann.Try(CSSetDecorationReq{.DecorationType = 1, .DecorationID = 2001}), 0);
    Pass(2 * kDay);
    EXPECT_EQ(worn(), 103);
    EXPECT_THAT(Pass(kDay), Contains(HasSubstr("DelFashionList=[103]")));
    EXPECT_EQ(worn(), 101);
    // The frame came with the membership, and it is taken off after the same three days.
    EXPECT_EQ(server::RoleOf(ann.player).HeadFrame, 0);
    EXPECT_NE(ann.Try(CSWearFashionReq{.FashionID = 103}), 0);

    // What was bought meanwhile stays.
    test::Caller bob(world, "bob");
    bob.LogIn();
    server::RoleOf(bob.player).Diamond = 10'000;
    EXPECT_EQ(bob.Try(CSGetChannelGiftReq{.Seq = "LANTERN"}), 0);
    server::MakeMember(bob.player, 3);
    // Bob has the same things on loan as ann, but also buys these two offers. After ten days he
    // must still have both the fashion and the frame on.
    for (const std::int32_t offer : {2, 7}) EXPECT_EQ(bob.Try(CSBuyShopItemReq{.ShopID = offer, .ItemCount = 1}), 0);
    EXPECT_EQ(bob.Try(CSWearFashionReq{.FashionID = 103}), 0);
    EXPECT_EQ(bob.Try(CSSetDecorationReq{.DecorationType = 1, .DecorationID = 2001}), 0);
    // Pass would tick the world and listen to ann, so only the time is moved here, and Bob logs in
    // again afterwards.
    server::World::MoveTime(10 * kDay);
    bob.LogIn();
    EXPECT_EQ(server::RoleOf(bob.player).FashionID, 103);
    EXPECT_EQ(server::RoleOf(bob.player).HeadFrame, 2001);
}

TEST_F(Days, HaveRankingsOfTheirOwn) {
    // Nine ranked wins are enough to put ann at the head of the star ranking, which is checked
    // below once they are a day old.
    for (int wins = 0; wins < 9; ++wins) server::FinishMatch(ann.player, {.matchType = MatchTypeRank, .hasWon = true});
    // Each round moves the time by a day. The stars have to come first, for only then are ann's
    // wins yesterday's when that ranking is asked for.
    for (const std::int32_t type : {RANKID_PLAYER_STAR, RANKID_PLAYER_CHARM}) {
        const auto ranking = [&](std::int32_t period) { return ann.Ask(CSGetPlayerRankReq{.RankTypeID = type, .RankSubType = period, .TopCnt = 20}).front(); };
        for (const std::int32_t period : {RANK_SUBTYPE_TODAY, RANK_SUBTYPE_YESTERDAY, RANK_SUBTYPE_WEEK}) {
            std::vector<int> shown;
            for (const std::string& number : All({ranking(period)}, "SpecParam")) shown.push_back(std::stoi(number));
            EXPECT_GE(shown.size(), 12u);
            // Sorted from high to low; equal numbers may stand next to each other.
            EXPECT_TRUE(std::ranges::is_sorted(shown, std::greater())) << type << ", " << period << ": " << testing::PrintToString(shown);
        }
        const std::string before = ranking(RANK_SUBTYPE_TOP);
        EXPECT_THAT(before, HasSubstr("RankStats=1"));
        EXPECT_THAT(before, HasSubstr("RankStats=2"));
        server::World::MoveTime(kDay);
        // A day later the names at the top, or their order, must have changed.
        EXPECT_NE(All({ranking(RANK_SUBTYPE_TOP)}, "RoleName"), All({before}, "RoleName"));
        if (type == RANKID_PLAYER_STAR) {
            EXPECT_EQ(All({ranking(RANK_SUBTYPE_YESTERDAY)}, "RoleName").front(), "ann");
        }
    }
}

TEST_F(Days, BeginWithABonusAndOpenWhatALevelOpens) {
    const auto open = [&] { return ann.Ask(CSGuideFuncOpenedReq{}).front(); };
    // The space and the comma keep 11 from being found inside a longer number such as 111.
    EXPECT_THAT(open(), Not(HasSubstr(" 11,")));
    // The two matches are finished in this order, and only the first brings the bonus of 12.
    const CSBattleEndBootyNotify first = server::FinishMatch(ann.player, {}), second = server::FinishMatch(ann.player, {});
    EXPECT_EQ(first.AddExp, 12);
    EXPECT_EQ(second.AddExp, 0);
    // Heard has to come before the next open(), for Ask throws away what was told without being
    // asked for.
    EXPECT_THAT(ann.Heard(), Contains(testing::AllOf(HasSubstr("CSGuideFuncOpenedRes"), HasSubstr(" 11,"))));
    EXPECT_THAT(open(), HasSubstr(" 11,"));
}

}  // namespace
