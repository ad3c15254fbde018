/*
 * Checks how the mail manager orders, sorts out, deletes and pays out mail. The first two tests
 * log the role out and then hand headers straight to OnQueryMailList, so they know exactly what
 * the lists hold. The third relies on the three mails that the lobby brings and lets the server
 * answer its requests while Run passes.
 */
#include "social/MailDataMgr.h"

#include "match/InLobby.h"
#include "protocol/Mail.h"

namespace {

struct Mails : test::InLobby {
    MailDataMgr& mails = MailDataMgr::Instance();

    // MailCount serves as the index and grows with each header, so it ends equal to their number,
    // which must not exceed the fixed array.
    static void Receive(std::int16_t type, std::initializer_list<net::CSMailListData> headers) {
        auto list = std::make_shared<net::CSMailQueryListRes>();
        list->MailType = type;
        for (const auto& header : headers) list->MailListData[static_cast<std::size_t>(list->MailCount++)] = header;
        MailDataMgr::Instance().OnQueryMailList(CSMsgResult::NoError, list);
    }
    std::vector<std::uint64_t> Ids(MailUIType type = MailUIType::Sys) const {
        std::vector<std::uint64_t> ids;
        for (const auto& mail : mails.GetMailList(type)) ids.push_back(mail->MailID);
        return ids;
    }
};

TEST_F(Mails, StandInTheirListTheNewestFirst) {
    mails.OnRoleLogout();
    // 4000000000 is above 2147483647, so a comparison in signed 32 bits would put mail 2 last
    // instead of first.
    Receive(1, {{.MailID = 1, .SendTime = 100}, {.MailID = 2, .SendTime = 4000000000}, {.MailID = 3, .SendTime = 200}});
    // Mail 1 arrives again under another type, yet is expected once, and not among the gifts.
    Receive(2, {{.MailID = 4, .SendTime = 5, .ReadTime = 6}, {.MailID = 1, .SendTime = 9}});
    // Mail 5 has a type that belongs to neither list, and shows up in neither.
    Receive(7, {{.MailID = 5}});
    EXPECT_EQ(Ids(), (std::vector<std::uint64_t>{2, 3, 1}));
    EXPECT_EQ(Ids(MailUIType::Gift), std::vector<std::uint64_t>{4});
    EXPECT_TRUE(mails.CheckRedNode());
    EXPECT_FALSE(mails.CheckRedNodeByType(MailUIType::Gift));
}

TEST_F(Mails, GoWhenNothingIsLeftToReadOrTake) {
    mails.OnRoleLogout();
    const auto receive = [] {
        Receive(1, {{.MailID = 1, .SendTime = 4},
                    {.MailID = 2, .SendTime = 3, .ReadTime = 9},
                    {.MailID = 3, .SendTime = 2, .ReadTime = 9, .HaveAttach = 1},
                    {.MailID = 4, .SendTime = 1, .ReadTime = 9, .HaveAttach = 1, .AttachFetched = 1}});
    };
    receive();
    // Mail 2 is read and empty, mail 4 read and emptied, so both go; mail 1 is unread and mail 3
    // still holds something.
    mails.OnDelRewardedMail();
    EXPECT_EQ(Ids(), (std::vector<std::uint64_t>{1, 3}));
    mails.OnRoleLogout();
    receive();  // the server keeps everything
    // The deletion has to outlast the logout, or 2 and 4 would be back.
    EXPECT_EQ(Ids(), (std::vector<std::uint64_t>{1, 3}));
}

TEST_F(Mails, BringWhatTheyHoldOnce) {
    const std::uint32_t gold = DataCenterSys::Instance().CurPlayerData()->Gold;
    ASSERT_EQ(Ids().size(), 3u);
    mails.FetchAllMailAttach(MailUIType::Sys);
    Run(0.5);
    EXPECT_EQ(DataCenterSys::Instance().CurPlayerData()->Gold, gold + 500);
    mails.FetchMailAttach(3);
    Run(0.5);
    EXPECT_EQ(DataCenterSys::Instance().CurPlayerData()->Gold, gold + 500);
    EXPECT_EQ(Tip(), Text(20901436));
}

}  // namespace
