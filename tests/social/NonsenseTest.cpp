#include <limits>

#include "economy/ShopDataHelper.h"
#include "match/InLobby.h"
#include "protocol/Mail.h"
#include "protocol/Ranking.h"
#include "server/Answer.h"

namespace {

constexpr std::int32_t kLeast = std::numeric_limits<std::int32_t>::min(), kMost = std::numeric_limits<std::int32_t>::max();

struct Nonsense : test::InLobby {
    // As the server answers what comes over the wire.
    template <class Reply, class Request>
    Reply Ask(const Request& request) {
        Reply reply;
        server::CopyEqualFields(Request::kRecord, &request, Reply::kRecord, &reply);
        server::Answer::Find(Request::kCmd)->run(*me->lobby.lock(), &request, &reply);
        return reply;
    }
};

TEST_F(Nonsense, InRequestsIsAnswered) {
    net::CSMailGetAllAttachReq mails;
    mails.MailCount = static_cast<std::int32_t>(mails.AllMailID.size());
    const auto taken = Ask<net::CSMailGetAllAttachRes>(mails);
    EXPECT_EQ(taken.MailCount, mails.MailCount);
    EXPECT_NE(taken.MailGetAllAttach[0].Result.Ret, 0);
    for (const std::int32_t period : {kLeast, -1, kMost}) Ask<net::CSGetPlayerRankRes>(net::CSGetPlayerRankReq{.RankTypeID = 2, .RankSubType = period});
}

TEST(NonsenseInOffers, LeavesNumbersThatCanBeShown) {
    struct Case { std::int32_t items, bought, left; };
    for (const Case& one : {Case{5, 2, 3}, Case{2, 5, 0}, Case{kLeast, 1, 0}, Case{kMost, -1, kMost}})
        EXPECT_EQ(ShopDataHelper::GetLeftNum({.ItemCount = one.items, .BuyCount = one.bought}), one.left) << one.items;
}

}  // namespace
