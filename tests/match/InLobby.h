// The whole client with its package, in the lobby of a practice server.
#pragma once
#include "Game.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "engine/Http.h"
#include "engine/Json.h"
#include "engine/Label.h"
#include "login/DataCenterSys.h"
#include "match/MatchNetMgr.h"
#include "match/MatchSys.h"
#include "net/GameClient.h"
#include "protocol/Account.h"
#include "server/PracticeServer.h"
#include "ui/TipUI.h"
#include "ui/UISys.h"

namespace test {

class InLobby : public testing::Test, public engine::Ending {
public:
    server::PracticeServer server;
    server::Player* me = nullptr;

    InLobby() {
        StartGame();
        Enter("ann", "Ann");
    }

    void Run(double seconds) {
        for (double left = seconds; left > 0; left -= 1.0 / 60) {
            server.Poll();
            Frames(1);
        }
    }
    // The tip on the screen; empty when there is none.
    static std::string Tip() {
        auto tips = UISys::Mgr().GetWindow<TipUI>();
        return tips ? std::string(tips->FindChildComponent<engine::Label>("BgImg/Text")->Text()) : "";
    }
    template <class... Args>
    static std::string Text(std::int32_t id, const Args&... args) { return TextConfigMgr::Instance().GetText(id, args...); }

private:
    void Enter(const std::string& account, const std::string& name) {
        engine::HttpHandle request = engine::HttpRequest::Get(server.WebUrl() + "/auth?uuid=" + account + "&passwd=hush");
        for (int i = 0; i < 100 && !request->IsDone(); ++i) Run(0.01);
        const engine::Json answer = engine::Json::Parse(request->Text()).value_or(nullptr);
        const auto uin = static_cast<std::uint32_t>(answer.Integer("uin"));

        GameClient& lobby = GameClient::Instance();
        lobby.SetEncryptKey("practice");
        lobby.Connect("127.0.0.1", server.LobbyPort(), false);
        Run(0.1);
        lobby.SendCSMsg(net::CSActLoginReq{.Uin = uin, .LoginKey = answer.Text("loginkey")}, {this, &InLobby::OnLogin}, false);
        Run(0.1);
        ASSERT_TRUE(lobby.IsEntered());
        DataCenterSys::Instance().SetCurPlayerData(engine::Make<PlayerData>());
        DataCenterSys::Instance().CurPlayerData()->roleid = uin;
        lobby.SendCSMsg(net::CSRoleCreateReq{.Head = 1001, .BodyType = 2, .RoleName = name});
        lobby.SendCSMsg(net::CSRoleLoginReq{});
        TimeUtil::SetServerTime(server::World::Now(), 0);
        Run(0.1);
        me = server.world.Find(uin);
    }
    void OnLogin(CSMsgResult, std::shared_ptr<const net::CSActLoginRes> msg) {
        ASSERT_TRUE(msg);
        ASSERT_EQ(msg->Result.Ret, 0);
        GameClient::Instance().SetSimpleEncKey(msg->SimpleEncKey);
        GameClient::Instance().SetStatus(GameClientStatus::StatusEnter);
    }
};

}  // namespace test
