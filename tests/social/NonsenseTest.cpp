/*
 * Feeds extreme numbers and endless streams of messages to the server and the client and expects
 * bounded, presentable results. The first test runs the server's handlers directly through Ask.
 * The second pushes thousands of strangers through the chat, friend and mail managers, and the
 * third computes shop offers at the edges of 32 bits.
 */
#include <limits>

#include "economy/ShopDataHelper.h"
#include "match/InLobby.h"
#include "protocol/Mail.h"
#include "protocol/Ranking.h"
#include "server/Answer.h"
#include "social/MailDataMgr.h"
#include "social/SampleChat.h"

namespace {

constexpr std::int32_t kLeast = std::numeric_limits<std::int32_t>::min(), kMost = std::numeric_limits<std::int32_t>::max();

struct Nonsense : test::InLobby {
    // As the server answers what comes over the wire.
    template <class Reply, class Request> Reply Ask(const Request& request) {
        Reply reply;
        server::CopyEqualFields(Request::kRecord, &request, Reply::kRecord, &reply);
        // The handler is found by the command number at run time, so Reply has to be the type that
        // belongs to Request; the template itself does not pair them. The lobby must still be
        // alive here.
        server::Answer::Find(Request::kCmd)->run(*me->lobby.lock(), &request, &reply);
        return reply;
    }
};

TEST_F(Nonsense, InRequestsIsAnswered) {
    net::CSMailGetAllAttachReq mails;
    // The count claims the whole array although no id was filled in. The answer has to keep that
    // count and refuse the first entry.
    mails.MailCount = static_cast<std::int32_t>(mails.AllMailID.size());
    const auto taken = Ask<net::CSMailGetAllAttachRes>(mails);
    EXPECT_EQ(taken.MailCount, mails.MailCount);
    EXPECT_NE(taken.MailGetAllAttach[0].Result.Ret, 0);
    // Nothing is compared: the handler only has to return for each period.
    for (const std::int32_t period : {kLeast, -1, kMost}) Ask<net::CSGetPlayerRankRes>(net::CSGetPlayerRankReq{.RankTypeID = 2, .RankSubType = period});
}

// The client keeps a number of them, and nobody pushes out a friend.
TEST_F(Nonsense, OfStrangersHasAnEnd) {
    // The strangers are 1000 to 3999, so the friend 7 is never among them, and they outnumber the
    // bound threefold.
    constexpr std::uint32_t kFriend = 7, kFirst = 1000, kStrangers = 3000;
    constexpr std::size_t kBound = 1000;
    FriendMgr& friends = FriendMgr::Instance();
    ChatSys& chat = ChatSys::Instance();
    const auto write = [](std::uint32_t uin) { sample::Say(sample::Words(sample::Card(uin, "Somebody", 1), "psst", net::CS_CHAT_PRIATE)); };
    net::CSFriendDataRes known{.IsAll = 1, .FriendCnt = 1};
    known.FriendData[0].RoleBaseData = sample::Card(kFriend, "Mira", 1);
    // Mira has to be a friend before the crowd writes, since her message is the one that must
    // survive it.
    friends.UpdateFriendData(known);
    write(kFriend);
    net::CSFriendApplyListRes application{.ApplyCnt = 1};
    const auto mail = std::make_shared<net::CSMailQueryListRes>(net::CSMailQueryListRes{.MailCount = 1, .MailType = 1});
    for (std::uint32_t uin = kFirst; uin < kFirst + kStrangers; ++uin) {
        write(uin);
        application.ApplyList[0].RoleBaseData = sample::Card(uin, "Somebody", 1);
        friends.UpdateFriendApplyList(application);
        friends.UpdateGiftData(std::make_shared<net::CSNotifyGiftData>(net::CSNotifyGiftData{.TargetUin = uin}));
        mail->MailListData[0].MailID = uin;
        MailDataMgr::Instance().OnQueryMailList(CSMsgResult::NoError, mail);
    }
    EXPECT_EQ(chat.GetPrivateChatData(kFriend).size(), 1u);
    // The oldest stranger's talk has made room, while the newest one's is kept.
    EXPECT_EQ(chat.GetPrivateChatData(kFirst).size(), 0u);
    EXPECT_EQ(chat.GetPrivateChatData(kFirst + kStrangers - 1).size(), 1u);
    EXPECT_LT(friends.GetFriendData(FriendUITabType::ApplyList).size(), kBound);
    EXPECT_FALSE(friends.GetGiftData(kFirst));
    EXPECT_TRUE(friends.GetGiftData(kFirst + kStrangers - 1));
    EXPECT_LT(MailDataMgr::Instance().GetMailList(MailUIType::Sys).size(), kBound);
    // A single talk is bounded too, even with a friend.
    for (std::uint32_t i = 0; i < kStrangers; ++i) write(kFriend);
    EXPECT_LT(chat.GetPrivateChatData(kFriend).size(), kBound);
}

TEST(NonsenseInOffers, LeavesNumbersThatCanBeShown) {
    struct Case {
        std::int32_t items, bought, left;
    };
    // 2 - 5 would be -3 and is shown as 0. The least number minus 1, and the greatest minus -1,
    // would both leave 32 bits, so they end at 0 and at the greatest number.
    for (const Case& one : {Case{5, 2, 3}, Case{2, 5, 0}, Case{kLeast, 1, 0}, Case{kMost, -1, kMost}})
        EXPECT_EQ(ShopDataHelper::GetLeftNum({.ItemCount = one.items, .BuyCount = one.bought}), one.left) << one.items;
}

}  // namespace
