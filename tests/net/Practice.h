// A practice server and a client of its own, stepped in turn.
#pragma once
#include "Support.h"
#include "Tables.h"
#include "core/BLogger.h"
#include "core/GameEvent.h"
#include "core/LogHandlers.h"
#include "engine/Http.h"
#include "engine/Json.h"
#include "game/GameLogicMain.h"
#include "net/GameClientBase.h"
#include "net/GameClientFactoryImp.h"
#include "protocol/Account.h"
#include "server/PracticeServer.h"

namespace test {

// Logs in by itself whenever its stream is up.
class TestClient : public GameClientBase {
public:
    static engine::Own<TestClient> Create() { return GameClientBase::Create<TestClient>(); }

    // This and uin must be set before Connect, since OnConnected sends them; Enter gets both from
    // the web login.
    std::string loginKey;
    std::uint32_t uin = 0;
    std::vector<std::string> told;  // what the player would notice

protected:
    // Before the client has entered, the login request itself must pass, or it could never enter.
    bool IsStatusCanSendMsg(std::int32_t cmdId) override { return IsEntered() || cmdId == net::CSActLoginReq::kCmd; }
    void SetHeatbeatParam() override { m_heartBeatDurTime = 5; }
    void OnConnected(bool reconnect) override {
        told.push_back(reconnect ? "connected again" : "connected");
        // Sent after each connection, also a renewed one, where Reconnect tells the server so.
        SendCSMsg(net::CSActLoginReq{.Uin = uin, .LoginKey = loginKey, .Reconnect = reconnect}, {this, &TestClient::OnLogin});
    }
    void OnConnectFailed(std::int32_t, bool) override { told.push_back("connect failed"); }
    void OnShowReconnectConfirm(std::int32_t reason) override { told.push_back("asked, reason " + std::to_string(reason)); }

private:
    // The constructor is private, so the base's Create needs this to build one.
    friend class GameClientBase;
    TestClient() = default;
    void OnLogin(CSMsgResult, std::shared_ptr<const net::CSActLoginRes> msg) {
        // A missing reply counts like a refusal, and the status stays as it was.
        if (!msg || msg->Result.Ret != 0) return told.push_back("refused");
        // The key comes first, because from the next line on other commands may be sent. Watching
        // is switched on just for an accepted login.
        SetSimpleEncKey(msg->SimpleEncKey);
        SetStatus(GameClientStatus::StatusEnter);
        SetWatchReconnect(true);
    }
};

class PracticeTest : public testing::Test, public engine::Ending {
public:
    server::PracticeServer server;
    engine::Own<TestClient> client;

    PracticeTest() {
        BLogger::SetLogHandler(std::make_shared<EngineLogHandler>());
        GameLogicMain::InitLog();
        GameEvent::Init();
        // The component ends with the program, not with the last to hold it.
        DGameClientFactory::RegistImp({std::shared_ptr<void>(), GameClientFactoryImp::Instance().Get()});
        test::ServeTable("FuncParamConfig", {"FuncID", "FuncVal"}, {{"6", "14"}, {"605", "5"}, {"606", "2"}, {"607", "2"}, {"608", "5"}});
        client = TestClient::Create();
        client->SetEncryptKey("practice");
    }

    // A round stands for a sixtieth of a second: the server is polled, the engine runs a frame,
    // the client works on what came. Any time above 0 gives at least one round.
    void Run(double seconds) {
        for (double left = seconds; left > 0; left -= 1.0 / 60) {
            server.Poll();
            Frames(1);
            client->OnUpdate();
        }
    }
    // The answer of a web request, as JSON.
    engine::Json Web(const std::string& pathAndQuery) {
        engine::HttpHandle request = engine::HttpRequest::Get(server.WebUrl() + pathAndQuery);
        // 0.01 is less than a frame, so this waits 100 frames at most.
        for (int i = 0; i < 100 && !request->IsDone(); ++i) Run(0.01);
        return engine::Json::Parse(request->Text()).value_or(nullptr);
    }
    // With password, through both logins.
    void Enter(const std::string& account = "ann") {
        // The web login gives uin and key; the login on the stream follows from OnConnected during
        // Run.
        engine::Json answer = Web("/auth?uuid=" + account + "&passwd=hush");
        client->uin = static_cast<std::uint32_t>(answer.Integer("uin"));
        client->loginKey = answer.Text("loginkey");
        client->Connect("127.0.0.1", server.LobbyPort(), false);
        Run(0.2);
        // A failed ASSERT leaves Enter but not the test that called it.
        ASSERT_TRUE(client->IsEntered());
    }
};

}  // namespace test
