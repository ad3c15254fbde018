/*
 * Feeds JSON texts to AccountAuthMgr::ParseAuthResult and checks the fields or the error code that
 * come back. One test covers complete answers, the other covers gaps and text that is no answer at
 * all.
 */
#include "login/AccountAuthMgr.h"

#include "Support.h"

namespace {

// The closing brace is left off so that a test can append more fields or just end the object.
constexpr const char* kWhole = R"({"ret":0,"info":"","uin":7,"authtime":9,"loginkey":"k","channelname":"c","channeltype":2)";

TEST(AccountAuth, ReadsTheAnswerOfTheAccountService) {
    const auto plain = AccountAuthMgr::ParseAuthResult(std::string(kWhole) + "}");
    ASSERT_TRUE(plain);
    EXPECT_EQ(std::tuple(plain->ret, plain->uin, plain->authtime, plain->loginkey, plain->channelname, plain->channeltype), std::tuple(0, 7u, 9u, "k", "c", 2));
    EXPECT_EQ(std::tuple(plain->createtime, plain->isbind, plain->regionid), std::tuple(0u, false, 0));
    const auto full = AccountAuthMgr::ParseAuthResult(std::string(kWhole) + R"(,"createtime":"1700000000","is_bind_guest":1,"regionid":3})");
    EXPECT_EQ(std::tuple(full->createtime, full->isbind, full->regionid), std::tuple(1700000000u, true, 3));

    // 4294967301 is 2^32 + 5, so 5 is left in 32 bits. A createtime that is no number does not
    // spoil the rest.
    EXPECT_EQ(AccountAuthMgr::ParseAuthResult(
                  R"({"ret":0,"info":"","uin":4294967301,"authtime":9,"loginkey":"k","channelname":"c","channeltype":2,"createtime":"soon"})")
                  ->uin,
              5u);
}

TEST(AccountAuth, KnowsWhatIsMissing) {
    // The negative code tells how far the fields reach: no info gives -2, no uin -3, no
    // channelname -4, no channeltype -5. A ret of 7 is passed on although the uin is missing.
    const std::pair<const char*, int> cases[] = {
        {R"({"ret":0})", -2},
        {R"({"ret":0,"info":""})", -3},
        {R"({"ret":0,"info":"","uin":7,"authtime":9,"loginkey":"k"})", -4},
        {R"({"ret":0,"info":"","uin":7,"authtime":9,"loginkey":"k","channelname":"c"})", -5},
        {R"({"ret":7,"info":"bound"})", 7},
    };
    for (auto [text, ret] : cases) EXPECT_EQ(AccountAuthMgr::ParseAuthResult(text)->ret, ret) << text;
    EXPECT_FALSE(AccountAuthMgr::ParseAuthResult("<html>secret</html>"));
    EXPECT_FALSE(AccountAuthMgr::ParseAuthResult("[]"));
    // An answer can carry a login key, so rejected text must stay out of the log.
    for (const std::string& line : test::Logged()) EXPECT_EQ(line.find("secret"), line.npos);
}

}  // namespace
