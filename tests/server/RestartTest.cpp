// A server that ends and starts again: whatever players were told before, they are told afterwards.
#include <regex>

#include "Game.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Paths.h"
#include "protocol/Adverts.h"
#include "protocol/Bag.h"
#include "protocol/Binding.h"
#include "protocol/Charge.h"
#include "protocol/Chat.h"
#include "protocol/Division.h"
#include "protocol/Friends.h"
#include "protocol/Heads.h"
#include "protocol/Likes.h"
#include "protocol/Mail.h"
#include "protocol/Match.h"
#include "protocol/Ranking.h"
#include "protocol/Shop.h"
#include "resources/Items.h"
#include "server/AccountFile.h"
#include "server/Belongings.h"
#include "server/Caller.h"
#include "server/Career.h"
#include "server/PublicCard.h"
#include "server/Rooms.h"
#include "server/WebAnswer.h"

namespace {

using namespace net;
using test::Caller;

// Lets two players live through a full day on one server, starts a second server from the same
// accounts file and compares what a player is told before and after. LiveADay makes the changes,
// Notes collects the answers as text, and Kept reads the file itself, so that a lasting thing
// which the day never touches is noticed too. Start has to run before anything else uses world or
// accounts, and callers of the old world must be gone before it runs again.
constexpr std::uint32_t kVillager = 900003, kStranger = 900007;

// All that the windows ask for, and what comes with a login. Times of the login itself are left out.
std::vector<std::string> Notes(Caller& player) {
    // The login comes first, and the order of the questions is fixed, because the two lists are
    // later compared entry by entry.
    std::vector<std::string> notes = player.LogIn();
    const auto ask = [&](const auto& question) {
        for (std::string& line : player.Ask(question)) notes.push_back(std::move(line));
    };
    for (const std::uint8_t shop : {SHOP_TYPE_FASHION, SHOP_TYPE_DECORATION, SHOP_TYPE_ITEM, SHOP_TYPE_HOT}) ask(CSGetShopItemReq{.ShopType = shop});
    ask(CSQueryGoodsInfoReq{});
    ask(CSGetHeadInfoReq{});
    ask(CSMedalDataReq{});
    ask(CSGetCreditRecordReq{});
    for (const std::int32_t ranking : {RANKID_PLAYER_STAR, RANKID_PLAYER_CHARM}) ask(CSGetPlayerRankReq{.RankTypeID = ranking, .TopCnt = 20});
    ask(CSGetLikeRecordReq{});
    // Asked about herself and about a villager, since likes and gifts leave traces on both sides.
    for (const std::uint32_t uin : {player.player.uin, kVillager}) {
        ask(CSGetPlayerLikeData{.TargetUin = uin});
        ask(CSGetPlayerGiftData{.TargetUin = uin});
        ask(CSGetReceiveGiftRecordReq{.Uin = uin});
        ask(CSRoleDetailReq{.RoleID = uin});
    }
    ask(CSFriendDataReq{});
    ask(CSFriendLastGameReq{});
    ask(CSFriendApplyListReq{});
    ask(CSFriendMoneyListReq{});
    ask(CSFriendSendMoneyRecordReq{});
    ask(CSQueryBlackListDataReq{});
    for (std::uint64_t mail = 1; mail <= 4; ++mail) ask(CSMailQueryDetailReq{.MailID = mail});
    ask(CSMailQueryListReq{});
    // Takes out the field with its number and the space before it: " SvrTime=120" disappears, the
    // rest of the line stays. These values follow the clock and would differ between two logins
    // even if nothing was lost.
    static const std::regex loginTimes(" ?(LastLoginTime|LastLogoutTime|SvrTime|RoomTime)=[0-9]+");
    for (std::string& note : notes) note = std::regex_replace(note, loginTimes, "");
    return notes;
}

struct RestartTest : testing::Test {
    const std::string path = engine::Paths::Data() + "/accounts.json";
    std::unique_ptr<server::World> world;
    // Declared after world and therefore destroyed before it, since it is built on *world.
    std::unique_ptr<server::AccountFile> accounts;

    RestartTest() { test::StartGame(); }
    void Start() {
        // The old AccountFile has to go first: the next line destroys the world it was made for.
        accounts.reset();
        world = std::make_unique<server::World>();
        accounts = std::make_unique<server::AccountFile>(*world, path);
    }
    // Villagers answer after a while.
    void Wait(double seconds) {
        test::StepSeconds(seconds);
        world->Tick();
    }
    // What the file holds of each lasting thing, of all players together.
    std::map<std::string, std::string> Kept() {
        // Saves first, so that the file shows the present state and not that of an earlier save.
        accounts->Save();
        std::map<std::string, std::string> kept;
        const auto file = engine::Json::Parse(engine::ReadFile(path).value_or(""));
        // The texts of all accounts are strung together under the name of the thing, so a change
        // in one player is enough to change the entry.
        for (const engine::Json& account : file->AsArray())
            for (const server::Lasting& thing : server::Lasting::All()) kept[thing.name] += account[thing.name].Write();
        return kept;
    }
    // Goes in by the web path "/order" and not as a request of the player, with the numbers as
    // text as in a query. A little over a second then passes so that the goods can arrive.
    void Order(const Caller& player, int package) {
        server::WebAnswer::Ask(*world, {.path = "/order", .query = {{"uin", std::to_string(player.player.uin)}, {"goodid", std::to_string(package)}}});
        Wait(1.1);
    }

    // Has to change each lasting thing at least once, in ann or in bob; the test checks this
    // afterwards. Whoever adds a server::Lasting adds a step here.
    void LiveADay(Caller& ann, Caller& bob) {
        // Each step must be accepted. Otherwise a refused request would change nothing and the
        // comparison would prove less than it seems to.
        const auto done = [&](Caller& who, const auto& request) { EXPECT_EQ(who.Try(request), 0) << request.kRecord.name; };
        server::World::MoveTime(30 * 86400);  // a season ends
        for (Caller* player : {&ann, &bob}) player->LogIn();
        // Enough of both currencies for the thirteen offers and for the gifts and money sent
        // later.
        server::RoleOf(ann.player).Gold = server::RoleOf(ann.player).Diamond = 100'000;
        for (std::int32_t offer = 1; offer <= 13; ++offer) done(ann, CSBuyShopItemReq{.ShopID = offer, .ItemCount = 1});
        for (const std::int32_t package : {1, 2, 4}) Order(ann, package);
        done(ann, CSVipActAwardReq{.VipType = 1});
        done(ann, CSGetPingLunActAwardReq{});
        done(ann, CSFinWatchAdReq{.AdType = AD_TYPE_GOLD_HAND});
        done(ann, CSNotifyShareReq{.ShareType = SHARE_TYPE_MEDAL});
        done(ann, CSGetChannelGiftReq{.Seq = "Lantern"});

        done(ann, CSItemUseReq{.ItemNum = 1, .ItemID = 1004});
        done(ann, CSItemUseReq{.ItemNum = 1, .ItemID = 1003});
        for (const std::int32_t fashion : {102, 201}) done(ann, CSWearFashionReq{.FashionID = fashion});
        done(ann, CSSetDecorationReq{.DecorationType = 1, .DecorationID = 2001});
        done(ann, CSClearRedNodeReq{RedNodeTypeClickDecoration, 2001});
        done(ann, CSRecordRedNodeReq{RedNodeTypeClickItem, 1101});
        // Unlocked before it is put on two steps below: a head she does not have is refused.
        done(ann, CSUnlockHeadReq{.HeadID = 1003});
        done(ann, CSUploadPhotoReq{.URL = "/abc.png"});
        done(ann, CSSetHeadReq{.HeadID = 1003});
        done(ann, CSRoleRenameReq{.RoleName = "Rosalind"});
        done(ann, CSSetPersonalSignReq{.Sign = "The lantern stays lit"});
        done(ann, CSSetLangReq{.Lang = 1});

        done(ann, CSFriendApplyReq{.ApplyUin = kVillager});
        done(ann, CSFriendApplyReq{.ApplyUin = bob.player.uin});
        // Bob has to agree himself, whereas the villager answers during the wait. Alias and money
        // come only after both, as they are for friends.
        done(bob, CSFriendApplyProcReq{.Proc = APPLY_PROC_PASS, .Uin = ann.player.uin});
        Wait(3);
        done(ann, CSFriendSetAliasReq{.TargetUin = kVillager, .Alias = "Neighbour"});
        done(ann, CSFriendSendMoneyReq{.Uin = kVillager});
        done(bob, CSFriendSendMoneyReq{.Uin = ann.player.uin});
        Wait(4);
        done(ann, CSAddBlackListReq{.Uin = kStranger});
        done(ann, CSSetBlockFriendReq{.IsBlock = 0});
        done(ann, CSGiveLikeReq{.TargetUin = kVillager});
        done(bob, CSGiveLikeReq{.TargetUin = ann.player.uin});
        done(ann, CSGiveGiftReq{.TargetUin = kVillager, .GiftID = 2, .GiftCnt = 3});
        done(bob, CSGiveGiftReq{.TargetUin = ann.player.uin, .GiftID = 1, .GiftCnt = 1});
        // Result is left out and so is 0, which declines; 1 would accept.
        done(ann, CSHandleInviteReq{.InviteUin = kVillager});  // no
        // One mail is read and another one emptied, so that both marks have to survive the
        // restart.
        done(ann, CSMailQueryDetailReq{.MailID = 1});
        done(ann, CSMailGetAttachReq{.MailID = 3});

        done(ann, CSChatSpeakReq{.ChatType = CS_CHAT_PRIATE, .ToRoleID = bob.player.uin, .Text = "See you at the mill"});
        done(ann, CSChatSpeakReq{.ChatType = CS_CHAT_WORLD, .Text = "Who is awake?"});
        Wait(2);  // somebody is
        server::Rooms& rooms = world->Of<server::Rooms>();
        // StartTestMatch returns the number of the match, which is handed straight to EndMatch:
        // the match counts as held without being played.
        rooms.EndMatch(*world, rooms.StartTestMatch(*world, server::PublicCard(ann.player)));
        // One match left early and one won, so that both kinds of result enter the record.
        server::LeaveMatchEarly(ann.player, MatchTypeRank);
        server::FinishMatch(ann.player, {.matchType = MatchTypeRank, .isWolf = true, .hasWon = true, .rightVotes = 1, .tasks = 3, .meetings = 2});
    }
};

TEST_F(RestartTest, KeepsWhatPlayersHaveAndDid) {
    Start();
    std::vector<std::string> before;
    {
        Caller ann(*world, "ann"), bob(*world, "bob");
        ann.LogIn();
        // Taken after ann's login, so the login alone does not count as a change for her.
        const auto fresh = Kept();
        bob.LogIn();  // his first one belongs to the day
        LiveADay(ann, bob);
        before = Notes(ann);
        // Without a lobby connection the news of the medal cannot reach him now and has to wait
        // for his next login, on the other server.
        bob.player.lobby.reset();
        server::FinishMatch(bob.player, {.hasWon = true});  // he hears of his medal when he is back
        // Kept also saves, so this loop puts the day and bob's late match into the file from which
        // the next server starts.
        for (const auto& [name, now] : Kept()) EXPECT_NE(now, fresh.at(name)) << "nobody above does what \"" << name << "\" keeps: add it to the day";
    }
    Start();
    // The same names as before lead to the same accounts, now read from the file.
    Caller ann(*world, "ann"), bob(*world, "bob");
    const std::vector<std::string> after = Notes(ann);
    // Stops here if the sizes differ, as the loop below uses one index for both lists.
    ASSERT_EQ(after.size(), before.size());
    for (std::size_t i = 0; i < before.size(); ++i) EXPECT_EQ(after[i], before[i]);
    // The brace right after the text shows that the letter carries no IsRead mark yet. It gets one
    // after CSChatIsRead and is gone after CSChatDelReq, each time seen with a new login.
    EXPECT_THAT(bob.LogIn(),
                testing::AllOf(testing::Contains(testing::HasSubstr(R"(Text="See you at the mill"})")), testing::Contains(testing::HasSubstr("MedalNum=1"))));
    bob.Ask(CSChatIsRead{.RoleID = ann.player.uin});
    EXPECT_THAT(bob.LogIn(), testing::Contains(testing::HasSubstr(R"(Text="See you at the mill" IsRead=1})")));
    bob.Ask(CSChatDelReq{.RoleID = ann.player.uin});
    EXPECT_THAT(bob.LogIn(), testing::Not(testing::Contains(testing::HasSubstr("See you at the mill"))));
}

}  // namespace
