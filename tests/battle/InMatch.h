// The whole client in a running match of the practice server, on the village's map.
//
//     struct MyTest : test::InMatch {};
//     TEST_F(MyTest, WolvesKill) {
//         StartMatch({.wolves = {me->uin}});          // the villagers stand still unless .villagersAct
//         match->kills.Kill(self(), villager(0));     // what the server would do
//         Run(0.1);                                   // … and the client has heard it
//     }
#pragma once
#include "battle/ActorManager.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/BattleSys.h"
#include "battle/GamePlayer.h"
#include "match/InLobby.h"
#include "server/Villagers.h"
#include "server/match/Match.h"

namespace test {

class InMatch : public InLobby {
public:
    server::Match* match = nullptr;

    // Through the lobby's search, until the map is there and the match has begun.
    // The player is no wolf unless the rules say so.
    void StartMatch(server::MatchRules rules = {.startSeconds = 0, .villagersAct = false}) {
        if (rules.wolves.empty()) rules.wolves = {server::Villagers()[0].Uin, server::Villagers()[1].Uin};
        WaitForPlayers(std::move(rules));
        if (!match->IsRunning()) match->Begin();
        Run(0.2);
    }
    // Until the map is there.
    void WaitForPlayers(server::MatchRules rules = {.startSeconds = 100, .villagersAct = false}) {
        server.world.Of<server::MatchRules>() = std::move(rules);
        server::Rooms& rooms = server.world.Of<server::Rooms>();
        rooms.StartMatch(server.world, rooms.Open(server::PublicCard(*me), net::MatchTypeMatch));
        for (int i = 0; i < 100 && !IsOnMap(); ++i) Run(0.1);
        ASSERT_TRUE(IsOnMap());
        match = server::Matches::Of(*me);
        Run(0.2);
    }
    static bool IsOnMap() {
        const auto room = BattleSys::Instance().CurrBattleRoom();
        return room && room->Status() == BattleRoomStatus::StatusEnterScene;
    }

    // On the server.
    server::Avatar& self() const { return *match->Find(me->uin); }
    server::Avatar& villager(std::size_t number) const { return *match->avatars.at(number + 1); }
    // Where the thing can be used.
    void StandAt(std::int32_t npc) {
        match->Place(self(), match->plan.Find(npc)->at, {1, 0});
        Run(0.1);
    }

    // On the client.
    static engine::Ref<Battle> battle() { return BattleContext::CurBattle(); }
    static engine::Ref<GameActor> ActorOf(const server::Avatar& avatar) { return ActorManager::Instance().GetActorByActorGID(avatar.gid); }
};

}  // namespace test
