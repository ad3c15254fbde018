// Requests that ask for what cannot be: each is refused with the reason, and changes nothing.
#include "Game.h"
#include "core/TextConfigMgr.h"
#include "engine/Json.h"
#include "protocol/Adverts.h"
#include "protocol/Bag.h"
#include "protocol/Binding.h"
#include "protocol/Charge.h"
#include "protocol/Friends.h"
#include "protocol/Heads.h"
#include "protocol/Likes.h"
#include "protocol/Mail.h"
#include "protocol/Shop.h"
#include "resources/Items.h"
#include "server/AccountFile.h"
#include "server/Belongings.h"
#include "server/Caller.h"
#include "server/PublicCard.h"
#include "server/Refusal.h"

namespace {

using namespace net;

// Sends requests that cannot be met and checks two things for each: that the text of the result
// code names the expected reason, and that nothing lasting has changed. For the second, this
// function writes each server::Lasting of a player as JSON into one string, which is compared
// before and after the request. The requests of the first test run in order on one player, and
// some depend on what an earlier one bought or blocked. The second test does the same for names
// that somebody else already has.
std::string Kept(server::Player& player) {
    std::string kept;
    for (const server::Lasting& thing : server::Lasting::All()) kept += thing.save(player).Write();
    return kept;
}

TEST(RefusalsTest, ChangeNothing) {
    test::StartGame();
    server::World world;
    test::Caller ann(world, "ann");
    ann.LogIn();
    CSRoleBaseData& role = server::RoleOf(ann.player);
    // Known amounts, so that the money refusals below do not depend on what a new player starts
    // with.
    role.Gold = role.Diamond = 1000;
    server::GiveGoods(ann.player, 3301, 1);  // a frame
    server::GiveGoods(ann.player, 1004, 2);  // boxes
    role.RoleRenameCount = 1;

    // Takes any request type. The code returned by Try is also the id of the text shown to the
    // player, so a part of that text is enough to tell the reasons apart.
    const auto refuse = [&](const auto& request, std::string_view reason) {
        SCOPED_TRACE(std::string(request.kRecord.name) + ": " + std::string(reason));
        // Taken anew for each request. Changes made between two calls, such as the purchase below,
        // are therefore no failure.
        const std::string before = Kept(ann.player);
        const std::int32_t text = ann.Try(request);
        EXPECT_THAT(TextConfigMgr::Instance().GetText(text), testing::HasSubstr(reason));
        EXPECT_EQ(Kept(ann.player), before);
    };
    const std::string longText(100, 'x');
    refuse(CSBuyShopItemReq{.ShopID = 0, .ItemCount = 1}, "not for sale");
    refuse(CSBuyShopItemReq{.ShopID = INT32_MIN, .ItemCount = 1}, "not for sale");
    refuse(CSBuyShopItemReq{.ShopID = 999, .ItemCount = 1}, "not for sale");
    // Offer 12 takes 1 to 5 at once: 0, -1 and 6 fall outside, and 5 is accepted below.
    refuse(CSBuyShopItemReq{.ShopID = 12, .ItemCount = 0}, "At most");
    refuse(CSBuyShopItemReq{.ShopID = 12, .ItemCount = -1}, "At most");
    refuse(CSBuyShopItemReq{.ShopID = 12, .ItemCount = 6}, "At most");
    // Enough for the five that must go through. They use up the offer, so that one more is sold
    // out and no longer a matter of the limit.
    role.Gold = 2000;
    EXPECT_EQ(ann.Try(CSBuyShopItemReq{.ShopID = 12, .ItemCount = 5}), 0);
    refuse(CSBuyShopItemReq{.ShopID = 12, .ItemCount = 1}, "Sold out");
    // Ann is too poor for either request, yet 2 pieces are refused for the number and 1 for the
    // money: the limit is looked at first.
    refuse(CSBuyShopItemReq{.ShopID = 3, .ItemCount = 2}, "At most");
    refuse(CSBuyShopItemReq{.ShopID = 3, .ItemCount = 1}, "enough money");
    refuse(CSBuyShopItemReq{.ShopID = 7, .ItemCount = 1}, "have this already");
    // She holds two boxes, so 0 is as wrong as 3.
    refuse(CSItemUseReq{.ItemNum = 0, .ItemID = 1004}, "enough of this item");
    refuse(CSItemUseReq{.ItemNum = 3, .ItemID = 1004}, "enough of this item");
    refuse(CSItemUseReq{.ItemNum = 2, .ItemID = 1003}, "At most");
    refuse(CSItemUseReq{.ItemNum = 1, .ItemID = 4711}, "not possible");
    refuse(CSActiveFashionReq{.FashionID = 101}, "have this already");
    refuse(CSActiveFashionReq{.FashionID = 103}, "enough of this item");
    refuse(CSActiveFashionReq{.FashionID = 4711}, "not for sale");
    refuse(CSWearFashionReq{.FashionID = 201}, "do not have this");
    refuse(CSUnlockDecorationReq{.DecorationType = 1, .DecorationID = 2001}, "have this already");
    refuse(CSSetDecorationReq{.DecorationType = 1, .DecorationID = 2002}, "do not have this");
    // 2001 is a decoration she has, but under type 1; the type must fit as well.
    refuse(CSSetDecorationReq{.DecorationType = 2, .DecorationID = 2001}, "not possible");
    refuse(CSSetHeadReq{.HeadID = 1004}, "do not have this");
    refuse(CSSetHeadReq{.GID = 3}, "do not have this");
    refuse(CSUnlockHeadReq{.HeadID = 1001}, "have this already");
    // This is 4294968298. Cut to 32 bits it would become 1002, so the check has to see the whole
    // number.
    refuse(CSUnlockHeadReq{.HeadID = (1ull << 32) + 1002}, "not for sale");
    refuse(CSDeletePhotoReq{.GID = 3}, "not possible");
    refuse(CSRoleRenameReq{}, "name");
    refuse(CSRoleRenameReq{.RoleName = longText.substr(0, 60)}, "At most");
    refuse(CSSetPersonalSignReq{.Sign = longText}, "At most");
    refuse(CSGetChannelGiftReq{.Seq = "moon"}, "unknown");
    refuse(CSGiveLikeReq{.TargetUin = 77}, "No such player");
    refuse(CSGiveGiftReq{.TargetUin = 77, .GiftID = 1, .GiftCnt = 1}, "No such player");
    refuse(CSGiveGiftReq{.TargetUin = 900001, .GiftID = 8, .GiftCnt = 1}, "not for sale");
    refuse(CSGiveGiftReq{.TargetUin = 900001, .GiftID = 1, .GiftCnt = 0}, "At most");
    // The number is refused before the price matters. 999 is within the limit, and there the money
    // runs out.
    refuse(CSGiveGiftReq{.TargetUin = 900001, .GiftID = 7, .GiftCnt = 4'294'967}, "At most");
    refuse(CSGiveGiftReq{.TargetUin = 900001, .GiftID = 7, .GiftCnt = 999}, "enough money");
    refuse(CSVipActAwardReq{.VipType = 1}, "not possible");
    refuse(CSFinWatchAdReq{.AdType = 99}, "not possible");
    refuse(CSMailGetAttachReq{.MailID = 1}, "not possible");
    refuse(CSMailQueryDetailReq{.MailID = 99}, "not possible");

    constexpr std::uint32_t kBlocked = 900005;
    test::Caller bob(world, "bob");
    // An IsBlock of 0 is the value that turns friend requests away, as the refusal for bob below
    // shows.
    bob.Ask(CSSetBlockFriendReq{.IsBlock = 0});
    // Done outside refuse, since this one does change what ann keeps.
    ann.Ask(CSAddBlackListReq{.Uin = kBlocked});
    refuse(CSFriendApplyReq{.ApplyUin = kBlocked}, "have blocked");
    refuse(CSFriendApplyReq{.ApplyUin = bob.player.uin}, "takes no friend requests");
    refuse(CSFriendApplyReq{.ApplyUin = 77}, "not possible");
}

TEST(RefusalsTest, NobodyTakesTheNameOfAnother) {
    test::StartGame();
    server::World world;
    test::Caller ann(world, "ann"), bo(world, "bo"), carl(world, "carl");
    const auto rename = [](test::Caller& who, const std::string& name) { return who.Try(CSRoleRenameReq{.RoleName = name}); };
    // Try returns plain numbers, so the enum value is cast once for the comparisons.
    constexpr auto kTaken = static_cast<std::int32_t>(server::Refusal::NameTaken);
    EXPECT_EQ(rename(ann, "Екатерина"), 0);
    // Upper and lower case count as the same name, in Cyrillic too, but a player's own name does
    // not stand in her way.
    EXPECT_EQ(rename(ann, "ЕКАТЕРИНА"), 0);  // her own
    EXPECT_EQ(rename(bo, "BO"), 0);
    // Carl fails with another case, with bo's old spelling after the change to "BO", and with
    // full-width letters. "fennel" is taken although none of the three players bears it.
    for (const char* name : {"екатерина", "bo", "ｂｏ", "fennel"}) EXPECT_EQ(rename(carl, name), kTaken) << name;

    carl.player.role.clear();  // without a role yet
    EXPECT_EQ(carl.Try(CSRoleCreateReq{.BodyType = 1, .RoleName = "Fennel"}), kTaken);
    // A refused creation must leave him without a role, or the next attempt with a free name would
    // not be a first creation.
    EXPECT_EQ(carl.player.role, "");
    EXPECT_EQ(carl.Try(CSRoleCreateReq{.BodyType = 1, .RoleName = "Carla"}), 0);
}

}  // namespace
