/*
 * Runs a real client against a practice server in one process and disturbs the line between them.
 * Enter logs the client in; server.switches then makes the server silent, late or faulty, for one
 * command or for all. Run moves both sides on. Answers are collected in "answers" and events of
 * the connection in "told", so most checks compare these lists. The rule behind them is that each
 * request ends exactly once, with an answer or a time-out.
 */
#include <set>

#include "net/HttpConnection.h"
#include "net/Practice.h"
#include "protocol/Friends.h"
#include "protocol/Likes.h"

namespace {

using namespace net;

struct ConnectionTest : test::PracticeTest {
    std::vector<std::string> answers;
    // Writes the result and then the content, as in "0 name". A request that timed out has no
    // message and becomes "3 none".
    template <class T> void Note(CSMsgResult result, std::shared_ptr<const T> msg) {
        answers.push_back(std::to_string(static_cast<int>(result)) + (msg ? " " + Text(*msg) : " none"));
    }
    static std::string Text(const CSQueryRandNameRes& msg) { return msg.Name.empty() ? "" : "name"; }
    static std::string Text(const CSCloseInviteShockRes& msg) { return std::to_string(msg.Result.Ret); }
    static std::string Text(const CSNotifyCreditData& msg) { return "credit " + std::to_string(msg.Credit); }
    static std::string Text(const CSRoleLoginRes& msg) { return msg.RoleData.BaseData.RoleName; }
    static std::string Text(const CSRoleCreateRes& msg) { return msg.RoleName; }

    void Ask() { client->SendCSMsg(CSQueryRandNameReq{}, {this, &ConnectionTest::Note<CSQueryRandNameRes>}); }
    static auto All(int count, std::string answer) { return std::vector<std::string>(count, answer); }
};

TEST_F(ConnectionTest, LogsInAndPlaysTheRoleIn) {
    Enter();
    client->RegCmdHandle({this, &ConnectionTest::Note<CSNotifyCreditData>});
    client->SendCSMsg(CSRoleCreateReq{.RoleName = "Ann"}, {this, &ConnectionTest::Note<CSRoleCreateRes>});
    client->SendCSMsg(CSRoleLoginReq{.RoleID = client->uin}, {this, &ConnectionTest::Note<CSRoleLoginRes>});
    client->SendCSMsg(CSCloseInviteShockReq{}, {this, &ConnectionTest::Note<CSCloseInviteShockRes>});  // nobody wrote an answer for it
    Run(0.1);
    // The credit was not asked for: the server sends it after the login, before it answers the
    // next request. The last answer is an empty one with the result 0.
    EXPECT_EQ(answers, (std::vector<std::string>{"0 Ann", "0 Ann", "0 credit 100", "0 0"}));
}

TEST_F(ConnectionTest, AnAccountKeepsItsFirstPassword) {
    EXPECT_EQ(Web("/auth?uuid=ann&passwd=hush").Integer("ret"), 0);
    EXPECT_NE(Web("/auth?uuid=ann&passwd=other").Integer("ret"), 0);
    client->uin = 10001;
    client->loginKey = "guessed";
    client->Connect("127.0.0.1", server.LobbyPort(), false);
    Run(0.2);
    // The line itself is accepted; it is the made-up key that is refused.
    EXPECT_EQ(client->told, (std::vector<std::string>{"connected", "refused"}));
}

TEST_F(ConnectionTest, ServersMisbehave) {
    Enter();
    server.switches = {.only = CSQueryRandNameReq::kCmd, .silent = true};
    Ask();
    // Nothing yet at 4.9 seconds, the time-out at 5.5: a request waits about five.
    Run(4.9);
    EXPECT_TRUE(answers.empty());
    Run(0.6);
    EXPECT_EQ(answers, All(1, "3 none"));

    server.switches = {.only = CSQueryRandNameReq::kCmd, .late = 2};
    Ask();
    Run(1.9);
    EXPECT_EQ(answers.size(), 1u);
    Run(0.2);
    EXPECT_EQ(answers.back(), "0 name");
    // The request gives up at about 5 seconds and its answer comes at 7. The run covers both, so a
    // late answer that was still delivered would be a fourth entry.
    server.switches.late = 7;  // after its time-out it reaches nobody
    Ask();
    Run(10);
    EXPECT_EQ(answers, (std::vector<std::string>{"3 none", "0 name", "3 none"}));

    // The messages now arrive in pieces, and the client has to put them together before it reads
    // them.
    server.switches = {.splitAfter = 1};
    Ask();
    Ask();
    Run(4);
    EXPECT_EQ(answers.size(), 5u);
    EXPECT_EQ(answers.back(), "0 name");
    EXPECT_TRUE(client->IsEntered());
}

TEST_F(ConnectionTest, ABadFrameClosesAndTheNextConnectionWorks) {
    Enter();
    test::ExpectLog("Complex Pkg Crc not match");
    test::ExpectLog("connection: fatal error info");
    // Only this one answer is spoiled, so the login after the reconnection still gets through.
    server.switches = {.only = CSQueryRandNameReq::kCmd, .spoilChecksum = true};
    Ask();
    Run(1);
    EXPECT_TRUE(answers.empty());
    EXPECT_EQ(client->told, (std::vector<std::string>{"connected", "connected again"}));
    EXPECT_TRUE(client->IsEntered());
    server.switches = {};
    Ask();
    Run(6);
    // The newer request is answered first. The older one lost its answer with the connection and
    // ends by its time-out.
    EXPECT_EQ(answers, (std::vector<std::string>{"0 name", "3 none"})) << "each request ends once";
}

TEST_F(ConnectionTest, CutTenTimesEveryRequestEndsOnce) {
    Enter();
    int asked = 0;
    for (int cut = 0; cut < 10; ++cut) {
        Run(0.05 * cut);
        for (int i = 0; i < 7; ++i, ++asked) {
            Ask();
            // The first four requests get 0.02 seconds to be answered; the last three are still on
            // their way at the cut. In odd rounds the server has read them before it closes, in
            // even ones it has not.
            if (i == 3) Run(0.02);
        }
        if (cut % 2) server.Poll();
        server.CloseAll();
        // Longer than the time-out and the way back together, so no request of this round may
        // still be open.
        Run(8);
        EXPECT_TRUE(client->IsEntered()) << cut;
        EXPECT_EQ(answers.size(), static_cast<std::size_t>(asked));
    }
    EXPECT_EQ(std::set(answers.begin(), answers.end()), (std::set<std::string>{"0 name", "3 none"}));
}

TEST_F(ConnectionTest, ASilentServerIsNoticedByItsHeartbeat) {
    Enter();
    // A minute of rest must not be taken for a loss.
    Run(60);
    EXPECT_TRUE(client->IsEntered());
    EXPECT_EQ(client->told, std::vector<std::string>{"connected"});
    test::ExpectLog("heat beat timeout: 2");
    test::ExpectLog("heat beat timeout: 1");
    server.switches.silent = true;
    Run(18);
    EXPECT_FALSE(client->IsEntered());
    server.switches = {};
    Run(8);
    EXPECT_TRUE(client->IsEntered());
}

TEST_F(ConnectionTest, AsksThePlayerAfterItsOwnAttempts) {
    Enter();
    // The server lets the client connect and closes again, so each attempt gives "connected again"
    // and "refused". After the third the client stops and asks; it comes back only through
    // Reconnect.
    server.switches.close = true;
    server.CloseAll();
    Run(60);
    EXPECT_EQ(client->told, (std::vector<std::string>{"connected", "connected again", "refused", "connected again", "refused", "connected again", "refused",
                                                      "asked, reason 2"}))
        << "two attempts and one more";
    server.switches = {};
    client->Reconnect();
    Run(1);
    EXPECT_TRUE(client->IsEntered());
}

TEST_F(ConnectionTest, WhoIsBackBeforeHeAnsweredComesBackTheNextTime) {
    Enter();
    server.switches.silent = true;
    server.CloseAll();
    for (int i = 0; i < 90 && !client->told.back().starts_with("asked"); ++i) Run(1);
    ASSERT_EQ(client->told.back(), "asked, reason 2");
    server.switches = {};
    // The client is back while the question is still open. That question must not keep it from
    // trying by itself at the next loss.
    client->SetStatus(GameClientStatus::StatusEnter);  // as a late answer to the last attempt does
    Run(1);
    server.CloseAll();
    Run(8);
    EXPECT_TRUE(client->IsEntered());
    EXPECT_EQ(client->told.back(), "connected again");
}

TEST_F(ConnectionTest, NoSecretReachesALog) {
    constexpr auto kAll = static_cast<std::uint32_t>(DLogLevel::ALL);
    struct Keep : IDLogHandler {
        std::string text;
        void Log(const DLogEvent& event) override { text += event.Message + "\n"; }
    };
    auto kept = std::make_shared<Keep>();
    // Both loggers write at their highest level into one text, so that even the most detailed
    // lines are searched.
    DLogger::SetLogHandler(kept);
    BLogger::SetLogHandler(kept);
    DLogger::SetLevel(kAll);
    BLogger::SetLevel(kAll);

    DHttpRequest::RegistImp(std::make_shared<HttpRequestImp>());
    struct Ignore : engine::Ending {
        void Answer(CSMsgResult, std::string) {}
    } ignore;
    DHttpRequest::Request(server.WebUrl() + "/auth?uuid=ann&passwd=hush", {&ignore, &Ignore::Answer}, 0, true);
    // Nobody listens on port 1. A failed request may log its address, and the password is part of
    // it.
    DHttpRequest::Request("http://127.0.0.1:1/auth?uuid=ann&passwd=hush", {&ignore, &Ignore::Answer}, 0, true);
    Enter();
    server.switches.spoilChecksum = true;
    test::ExpectLog("fatal error info");
    Ask();
    Run(1);
    for (const std::string& line : test::Logged()) kept->text += line + "\n";
    // Shows that the login was logged at all; otherwise the missing secrets would prove nothing.
    EXPECT_THAT(kept->text, testing::HasSubstr("CSActLoginReq"));
    for (const std::string& secret : {std::string("hush"), client->loginKey, std::string("=practice")})
        EXPECT_THAT(kept->text, testing::Not(testing::HasSubstr(secret)));
}

TEST_F(ConnectionTest, ADelayedActionThatFailsEndsAlone) {
    test::ExpectLog("a delayed action");
    int done = 0;
    server.world.After(0, [&] { ++done; });
    // Stands between two others, so the count of 2 shows that the one before and the one after it
    // both ran.
    server.world.After(0, [] { throw std::runtime_error("lost"); });
    server.world.After(0.01, [&] { ++done; });
    Run(0.1);
    EXPECT_EQ(done, 2);
}

}  // namespace
