// A match for pictures: the player who is logged in is on the village's map with nine others, who stand still.
#pragma once
#include "Game.h"
#include "battle/BattleSys.h"
#include "login/DataCenterSys.h"
#include "protocol/Battle.h"
#include "server/PracticeServer.h"
#include "server/PublicCard.h"
#include "server/Villagers.h"
#include "server/match/Match.h"
#include "ui/UISys.h"

namespace sample {

class Match {
public:
    // The same one during a test.
    static Match& Running() {
        static Match match;
        return match;
    }
    // Without any window.
    static Match& Start() {
        Running().CloseWindows();
        return Running();
    }
    server::Match& OnServer() const { return *server::Matches::Of(*m_me); }
    server::Avatar& Player(std::size_t seat) const { return *OnServer().avatars.at(seat - 1); }  // the first is the one who is logged in

    void Run(double seconds) {
        for (double left = seconds; left > 0; left -= 1.0 / 15) {
            m_server.Poll();
            engine::Loop::Instance().Frame(1.0 / 15);
        }
    }
    // What the client gets to hear.
    template <class... Messages> void Tell(const Messages&... messages) {
        (OnServer().Tell(messages), ...);
        Run(0.1);
        CloseWindows();
    }

private:
    Match() {
        test::UseServer(m_server);
        m_me = m_server.world.SignIn("hanna", "hush");
        server::GiveRole(*m_me, "Hanna", 2);
        m_me->address = "127.0.0.1";
        const auto& others = server::Villagers();
        m_server.world.Of<server::MatchRules>() = {.wolves = {others[0].Uin, others[1].Uin}, .startSeconds = 0, .villagersAct = false};
        auto& rooms = m_server.world.Of<server::Rooms>();
        rooms.StartMatch(m_server.world, rooms.Open(server::PublicCard(*m_me), net::MatchTypeMatch));
        const std::uint32_t id = rooms.MatchOf(m_me->uin);
        BattleSys::Instance().StartEnterRoom(server::Rooms::EntranceOf(m_server.world, id, *rooms.Match(id)));
        for (int i = 0; i < 100 && BattleSys::Instance().CurrBattleRoom()->Status() != BattleRoomStatus::StatusEnterScene; ++i) Run(0.1);
        if (!OnServer().IsRunning()) OnServer().Begin();
        Run(0.2);
    }
    // Some open another when they close.
    void CloseWindows() {
        for (int i = 0; i < 2; ++i) UISys::Mgr().CloseAllWindow(true);
    }

    server::PracticeServer m_server;
    server::Player* m_me = nullptr;
};

}  // namespace sample
