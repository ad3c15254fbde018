// A match as a player lives it.
#include "journeys/InTheLobby.h"
#include "server/Villagers.h"
#include "server/match/Match.h"

namespace {

struct InTheVillage : test::InTheLobby {
    server::Player& ann = Known("ann", "Annabel", 100, 1);
    server::Match& Match() const { return *server::Matches::Of(ann); }

    // Through the search onto the map; two villagers are the wolves.
    void Enter() {
        const auto& villagers = server::Villagers();
        server->world.Of<server::MatchRules>() = {.wolves = {villagers[0].Uin, villagers[1].Uin}, .startSeconds = 3, .villagersAct = false};
        Start();
        LogIn("ann");
        Press(kPlay);
        See("BattleMainUI", 60);
    }
    // With a finger on the joystick, until the place is near.
    void WalkTo(engine::Vec2 place) {
        constexpr engine::Vec2 kJoystick{200, 130};
        const auto way = [&] { return place - Match().Find(ann.uin)->at; };
        test::Press(kJoystick);
        for (int i = 0; i < 100 && engine::Length(way()) > 1; ++i) {
            test::Move(kJoystick + way() * (60 / engine::Length(way())));
            Wait(0.1);
        }
        test::Release();
        Wait(0.6);  // the buttons follow twice a second
    }
};

TEST_F(InTheVillage, LearnsItsRoleMeetsTalksVotesAndGoesOn) {
    Enter();
    Read("The match begins!");
    Read("Finish everybody's tasks or vote out the wolves");
    Read("Wolves in this match: 2");
    Miss("RoleDistributionUI");

    WalkTo({0, 0});  // the bell
    Press("BattleMainUI/m_btnUse");
    Read("Emergency meetings left: 1");
    Press("UrgencyMeetingUI/m_btnStart");
    Read("Emergency meeting");
    See("MeetingUI");
    Miss("MeetingEveUI");
    Read("called an");  // the line wraps behind a name

    Type("MeetingUI/m_itemChatPage/m_inputChat", "Marigold has a tail");
    Press("MeetingUI/m_itemChatPage/m_btnSend");
    See("MeetingUI/m_itemChatPage/m_btnChat/List/Content/m_itemChat/m_itemSelf");
    EXPECT_EQ(test::TextOf("MeetingUI/m_itemChatPage/m_inputChat/Text"), "");

    Read("Skip vote", 60);
    PressWords("Marigold");
    Wait(0.4);  // a double tap is no vote
    Press("MeetingUI/m_itemVotePage/m_tfContent/m_itemVote/m_goVoteBtn/m_btnOk");
    for (const auto& other : Match().avatars)
        if (!other->player) Match().meeting.Vote(*other, server::Villagers()[0].Uin);
    Read("Marigold was a wolf. Wolves left: 1", 30);
    Miss("MeetingVoteResultUI");
    See("BattleMainUI");
    Miss("MeetingUI");
}

}  // namespace
