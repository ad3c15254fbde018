/*
 * Follows the player's own profile from the lobby: a new name, motto and head, then honours,
 * medals, rankings and the division. Start writes the role into the server's world before it opens
 * the game, so the first data that the client gets is already complete. Changes made on the
 * profile page are looked for again in the lobby, which shows name and head with its own controls.
 * The second test goes the other way: it changes the role on the server and waits for the client
 * to follow.
 */
#include "Game.h"
#include "engine/Image.h"
#include "journeys/Journey.h"
#include "match/MatchSys.h"
#include "protocol/Account.h"
#include "server/Career.h"
#include "server/PublicCard.h"
#include "server/Rooms.h"
#include "server/Villagers.h"

namespace {

struct Profile : test::Journey {
    // card is built from pages, so pages has to be declared before it.
    const std::string pages = "PlayerMainUI/m_tfPageNode/PlayerMainPage/", card = pages + "m_tfPageNode/PersonMainPage/";

    void Start() {
        server::Player& player = *server->world.SignIn("ann", "hush");
        server::GiveRole(player, "Annabel", 2);
        net::CSRoleBaseData& role = server::RoleOf(player);
        role.Level = 23;
        role.Gold = 500;
        role.DivisionID = role.BestDivisionID = 4;
        role.Star = 2;
        // The counts tell how many entries of the two arrays are in use, so they have to match the
        // single entries filled in below.
        role.MatchTypeCount = role.MedalCnt = 1;
        role.MatchTypeData[0] = {.MatchType = 1, .BattleNum = 3, .BattleWinNum = 2};
        role.MedalList[0] = {.MedalID = 5, .Star = 2, .ActiveNum = 29};
        Open();
        Type("MainLoginUI/SwitchActFrame/m_inputUser", "ann");
        Type("MainLoginUI/SwitchActFrame/m_inputPwd", "hush");
        Press("MainLoginUI/SwitchActFrame/m_btnLogin");
        See("GameMainUI");
        Miss("LoadingUI");
    }
    void PressHead(int place) {
        const auto heads = test::Shown("HeadSettingUI/m_tfPanelNode/HeadSettingPage/m_tfContent");
        test::Click(test::ScreenPoint(*heads->Child(place)));
    }
    // Takes the path of whatever holds a PlayerHeadItem, so the same check serves the profile and
    // the lobby.
    static std::string HeadIn(const std::string& place) {
        return std::string(test::Shown(place + "/PlayerHeadItem/m_imgIcon")->Get<engine::Image>()->SpriteName());
    }
};

TEST_F(Profile, GetsANameAHeadAndAMottoAndTellsOfHonours) {
    Start();
    Press("GameMainUI/m_tfHead/PlayerHeadItem/m_btnClickIcon");
    Read("Annabel");

    Press(card + "m_btnRename");
    Type("ChangeNameUI/m_rectBg/m_inputName", "Rosalind");
    Press("ChangeNameUI/m_rectBg/m_btnOk");
    Miss("ChangeNameUI");
    EXPECT_EQ(test::TextOf(card + "Names/m_textName"), "Rosalind");
    Miss("TipUI");

    Press(card + "m_tfSelfBtn/m_btnSign");
    // This motto has 33 characters with its spaces, three more than the 30 allowed. The next one
    // has 21 and is taken.
    Type("RirudUdSignUI/m_rectBg/m_inputSign", "Фонарь горит всю ночь до рассвета");
    Press("RirudUdSignUI/m_rectBg/m_btnOk");
    Read("can have 30 letters");
    Type("RirudUdSignUI/m_rectBg/m_inputSign", "The lantern stays lit");
    Press("RirudUdSignUI/m_rectBg/m_btnOk");
    Read("The lantern stays lit");

    constexpr int kHen = 2;  // the first one is worn
    Press(card + "m_tfSelfBtn/m_btnHead");
    Read("Villager");
    PressHead(kHen);
    // A new head takes two steps: once it is unlocked, the first button goes and the one for
    // wearing it can be pressed. That one goes as well when the head is worn.
    Press("HeadSettingUI/Chosen/m_btnUnLock");
    Miss("HeadSettingUI/Chosen/m_btnUnLock");
    Press("HeadSettingUI/Chosen/m_btnChange");
    Miss("HeadSettingUI/Chosen/m_btnChange");
    Miss("TipUI");
    Press("HeadSettingUI/m_btnClose");
    EXPECT_EQ(HeadIn(card + "m_tfHead"), "pet_hen");

    PressWords("Honours");
    // Two of the three battles set in Start were won: 2 / 3 is 67 percent when rounded.
    Read("67%");
    PressWords("Medals");
    Read("Night walker");
    Press("PlayerMainUI/m_btnHome");
    See("GameMainUI");
    EXPECT_EQ(test::TextOf("GameMainUI/m_textName"), "Rosalind");
    EXPECT_EQ(HeadIn("GameMainUI/m_tfHead"), "pet_hen");

    Press("GameMainUI/m_btnMenu");
    PressWords("Rankings");
    // The expected leader is worked out with the server's own function for today, because a fixed
    // name would be wrong on another day.
    const auto charmToday = [](const auto& villager) { return server::VillagerCharm(villager.Uin, server::World::Today()); };
    Read(std::ranges::max(server::Villagers(), {}, charmToday).RoleName);
    Press("PlayerRankUI/m_btnHome");
    Press("GameMainUI/m_btnDivision");
    Read("You are here");
    Press("DivisionMainUI/m_btnHome");
    Miss("DivisionMainUI");
}

// In the lobby, and to the party.
TEST_F(Profile, ShowsANewDivisionAtOnce) {
    Start();
    // Relies on the first player of the world being the one whom Start signed in.
    server::Player& player = *server->world.Players().front();
    auto& rooms = server->world.Of<server::Rooms>();
    server::Room& party = rooms.Open(server::PublicCard(player), net::MatchTypeMatch);
    rooms.Join(server->world, party, server::Villagers().front());
    const std::string stage = "GameMainUI/m_btnDivision/Stage/m_textDivision";
    EXPECT_EQ(test::TextOf(stage), "III");
    // The role starts in division 4 with two stars, and two ranked wins lift it to 5, which the
    // lobby shows as the step from III to II.
    for (int wins = 0; wins < 2; ++wins) server::FinishMatch(player, {.matchType = net::MatchTypeRank, .hasWon = true});
    // Tells the party anew after the wins, so that the check of MatchSys finds the new division
    // among its members. The label in the lobby is checked apart from that.
    server::Rooms::Tell(server->world, party);
    Wait(1);
    EXPECT_EQ(test::TextOf(stage), "II");
    EXPECT_EQ(MatchSys::Instance().Players()[0].PlayerBaseData.DivisionID, 5);
}

}  // namespace
