/*
 * Follows GameClient through connecting, losing the stream and giving up, and ClientConnectWatcher
 * through a version check. A host in place of the game's windows writes what the player would
 * notice into Told, and wait events and replies go into the same list, so their order can be
 * compared. The practice server of the base fixture is polled by hand and answers as a test steps
 * it.
 */
#include "net/GameClient.h"

#include "core/BaseConfigInfo.h"
#include "core/GameCoreConfig.h"
#include "core/VyxPlatform.h"
#include "events/ICommUI.h"
#include "net/HttpConnection.h"
#include "net/IConnectionHost.h"
#include "net/Practice.h"
#include "platform/VyxNativeMgr.h"
#include "ui/ButtonTipTitleConfirmUIParam.h"

namespace {

struct Told {
    std::vector<std::string> lines;
    void Add(std::string line) { lines.push_back(std::move(line)); }
    std::vector<std::string> Take() { return std::exchange(lines, {}); }
};

struct Host : IConnectionHost {
    Told& told;
    explicit Host(Told& told) : told(told) {}
    void ShowTipMsg(std::int32_t id) override { told.Add("tip " + std::to_string(id)); }
    void ShowTipMsg(const std::string& text) override { told.Add("tip " + text); }
    void OnServerConnected(bool reconnect) override { told.Add(reconnect ? "connected again" : "connected"); }
    void AskForReconnect(std::int32_t, engine::Handler<>, engine::Handler<> cancel) override {
        // Declines at once and inside the call, so no test waits for a click.
        told.Add("asked");
        cancel();
    }
    void ReturnToLogin() override { told.Add("back to the login"); }
    bool IsInBattle() override { return inBattle; }
    bool inBattle = false;
};

struct GameClientTest : test::PracticeTest {
    Told told;
    // Host keeps a reference to told, which therefore has to be declared first.
    const std::shared_ptr<Host> host = std::make_shared<Host>(told);
    GameClientTest() {
        DConnectionHost::RegistImp(host);
        GameEvent::AddListener(ICommUI_Event::ShowWaitUI, {this, &GameClientTest::OnWait});
        GameEvent::AddListener(ICommUI_Event::FinWaitUI, {this, &GameClientTest::OnFinWait});
        GameClient::Instance().SetEncryptKey("practice");
    }
    void OnWait(std::uint32_t echo) { told.Add("wait " + std::to_string(echo)); }
    void OnFinWait(std::uint32_t echo) { told.Add("wait over " + std::to_string(echo)); }
    std::shared_ptr<ButtonTipTitleConfirmUIParam> dialog;
    void OnDialog(std::shared_ptr<ButtonTipTitleConfirmUIParam> param) { dialog = param; }
    void OnReply(CSMsgResult, std::shared_ptr<const net::CSQueryRandNameRes>) { told.Add("name"); }
};

TEST_F(GameClientTest, TellsThePlayerWhatTheLobbyDoes) {
    using Lines = std::vector<std::string>;
    GameClient& lobby = GameClient::Instance();
    lobby.Reconnect();
    EXPECT_EQ(told.Take(), Lines{"tip Invalid reconnect param"});
    lobby.Connect("127.0.0.1", server.LobbyPort(), false);
    // The wait window must go with the attempt, or it would stay in front of the player; no
    // "connected" follows.
    lobby.Shutdown(false);  // while it still connects
    EXPECT_EQ(told.Take(), (Lines{"wait 1000002", "wait over 1000002"}));
    lobby.Connect("127.0.0.1", server.LobbyPort(), false);
    Run(0.1);
    EXPECT_EQ(told.Take(), (Lines{"wait 1000002", "wait over 1000002", "connected"}));

    EXPECT_FALSE(lobby.SendCSMsg(net::CSQueryRandNameReq{}, {this, &GameClientTest::OnReply})) << "before the login";
    EXPECT_TRUE(lobby.SendCSMsg(net::CSActLoginReq{}));
    EXPECT_EQ(told.Take(), Lines{"tip 20020051"});

    // No login reply is awaited; the test sets the state itself, so that other commands may go
    // out.
    lobby.SetStatus(GameClientStatus::StatusEnter);
    lobby.SetWatchReconnect(true);
    // Built here beforehand to learn the echo number that names the wait window.
    net::CSPkg request = ProtoUtil::BuildCSMsg(net::CSQueryRandNameReq{});
    const std::string echo = std::to_string(request.Head.Echo);
    EXPECT_TRUE(lobby.SendCSMsg(request, {this, &GameClientTest::OnReply}, true));
    EXPECT_EQ(told.Take(), Lines{"wait " + echo});

    // The server has not been polled since the request, so it closes the stream with the answer
    // still owed.
    server.CloseAll();
    Run(0.1);
    EXPECT_EQ(told.Take(), (Lines{"tip 20020020", "wait over 0"}));
    // Run updates the client of the base fixture; GameClient gets its own calls here.
    for (int i = 0; i < 30 * 60; ++i) {
        server.Poll();
        test::Frames(1);
        lobby.OnUpdate();
    }
    // The order and the number of further tries are left open. OnReply adds "name" for any result,
    // so this proves that the request ended, not that an answer came.
    EXPECT_THAT(told.Take(), testing::IsSupersetOf(Lines{"connected again", "wait over " + echo, "name", "asked", "back to the login"}));
}

TEST_F(GameClientTest, TriesTheLobbyOnceMoreAfterAMatch) {
    GameClient& lobby = GameClient::Instance();
    lobby.Connect("127.0.0.1", server.LobbyPort(), false);
    Run(0.1);
    lobby.SetStatus(GameClientStatus::StatusEnter);
    lobby.SetWatchReconnect(true);
    server.CloseAll();
    const auto wait = [&](int seconds) {
        for (int i = 0; i < 30 * seconds; ++i) {
            server.Poll();
            test::Frames(1);
            lobby.OnUpdate();
        }
        return told.Take();
    };
    host->inBattle = true;
    // While a match runs the question must be held back.
    EXPECT_THAT(wait(60), testing::Not(testing::Contains("asked")));
    host->inBattle = false;
    const std::vector<std::string> after = wait(60);
    const auto asked = std::ranges::find(after, "asked");
    ASSERT_NE(asked, after.end());
    // The search gives asked back if nothing matches in front of it, so this demands a new
    // connection before the question.
    EXPECT_NE(std::find(after.begin(), asked, "connected again"), asked);
}

// The dialog that an answer of the version service opens.
TEST_F(GameClientTest, OffersAnUpdate) {
    struct Old : server::HttpServer {
        Old() : HttpServer(0, [](const auto&) { return server::HttpAnswer{R"({"update":1})"}; }) {}
    } service;
    test::ExpectLog("TextConfig");  // there is no table
    GameCoreConfig::UseAssetBundle = true;
    VyxNativeMgr::Init();
    VyxPlatform::Init();
    DHttpRequest::RegistImp(std::make_shared<HttpRequestImp>());
    GameEvent::AddListener(ICommUI_Event::ShowTipTitleConfirmUI, {this, &GameClientTest::OnDialog});
    auto check = [&](const std::string& url) {
        BaseConfigInfo::VerCheckUrl = url;
        ClientConnectWatcher::CheckClientVersion();
        for (int i = 0; i < 20; ++i) {
            // Run polls the practice server but not this one.
            service.Poll();
            Run(0.02);
        }
    };
    // Neither the practice server's version answer nor its answer to /nothing may open the dialog.
    check(server.WebUrl() + "/version");
    check(server.WebUrl() + "/nothing");
    EXPECT_FALSE(dialog);
    check(service.Url());
    ASSERT_TRUE(dialog);
    EXPECT_FALSE(engine::Loop::Instance().RestartWanted());
    // The button at index 1 asks for the restart; until it is pressed none may be wanted.
    dialog->m_arrBtnAction[1]();
    EXPECT_TRUE(engine::Loop::Instance().RestartWanted());
}

}  // namespace
