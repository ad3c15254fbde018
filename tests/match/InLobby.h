// The whole client with its package, in the lobby of a practice server.
#pragma once
#include "Game.h"
#include "core/BaseConfigInfo.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "engine/Label.h"
#include "login/DataCenterSys.h"
#include "match/MatchNetMgr.h"
#include "match/MatchSys.h"
#include "net/GameClient.h"
#include "server/PracticeServer.h"
#include "server/PublicCard.h"
#include "ui/TipUI.h"
#include "ui/UISys.h"

namespace test {

// Base of tests that need a logged-in player. The constructor does the whole login, so members and
// constructors of derived fixtures can already use me and the player data.
class InLobby : public testing::Test, public engine::Ending {
public:
    server::PracticeServer server;
    server::Player* me = nullptr;

    InLobby() {
        StartGame();
        UseServer(server);
        BaseConfigInfo::PlatformName = "duskwick";
        Enter("ann", "Ann");
    }

    // Polls the server before each client frame, so a request sent in one frame is handled at the
    // start of the next. 0.1 seconds are about six frames, and a time of 0 runs none.
    void Run(double seconds, double frame = 1.0 / 60) {
        for (double left = seconds; left > 0; left -= frame) {
            server.Poll();
            engine::Loop::Instance().Frame(frame);
        }
    }
    // The tip on the screen; empty when there is none.
    static std::string Tip() {
        auto tips = UISys::Mgr().GetWindow<TipUI>();
        return tips ? std::string(tips->FindChildComponent<engine::Label>("BgImg/Text")->Text()) : "";
    }
    template <class... Args> static std::string Text(std::int32_t id, const Args&... args) { return TextConfigMgr::Instance().GetText(id, args...); }

private:
    // As the login window does it.
    void Enter(const std::string& account, const std::string& name) {
        DataCenterSys& hub = DataCenterSys::Instance();
        me = server.world.SignIn(account, "hush");
        // The role must exist before the client signs in, as the login below is to find it.
        server::GiveRole(*me, name, 2);
        hub.AuthMgr().RequestAuth(account, "hush");
        // Waits until world 1 is listed, for 100 times 0.05 seconds at most, which is 5 seconds of
        // game time.
        for (int i = 0; i < 100 && !hub.DirMgr().GetWorldInfo(1); ++i) Run(0.05);
        if (!GameClient::Instance().IsEntered()) hub.StartLoginGame();
        for (int i = 0; i < 100 && !hub.CurPlayerData(); ++i) Run(0.05);
        // A failure leaves Enter alone. Constructors of derived fixtures still run, but GoogleTest
        // then skips the test's body.
        ASSERT_TRUE(hub.CurPlayerData());
        Run(1);  // the loading window goes
        UISys::Mgr().CloseAllWindow(true);
        Run(0.1);
    }
};

}  // namespace test
