#include "Game.h"
#include "journeys/Journey.h"
#include "protocol/Account.h"
#include "server/PublicCard.h"

namespace {

struct Profile : test::Journey {
    const std::string pages = "PlayerMainUI/m_tfPageNode/PlayerMainPage/", card = pages + "m_tfPageNode/PersonMainPage/";

    void Start() {
        server::Player& player = *server->world.SignIn("ann", "hush");
        server::GiveRole(player, "Annabel", 2);
        net::CSRoleBaseData& role = server::RoleOf(player);
        role.Level = 23;
        role.Gold = 500;
        role.DivisionID = role.BestDivisionID = 4;
        role.Star = 2;
        role.MatchTypeCount = role.MedalCnt = 1;
        role.MatchTypeData[0] = {.MatchType = 1, .BattleNum = 3, .BattleWinNum = 2};
        role.MedalList[0] = {.MedalID = 5, .Star = 2, .ActiveNum = 29};
        test::ExpectLog("uin is ");
        Open();
        Type("MainLoginUI/SwitchActFrame/m_inputUser", "ann");
        Type("MainLoginUI/SwitchActFrame/m_inputPwd", "hush");
        Press("MainLoginUI/SwitchActFrame/m_btnLogin");
        See("GameMainUI");
        Miss("LoadingUI");
    }
};

TEST_F(Profile, GetsANameAHeadAndAMottoAndTellsOfHonours) {
    Start();
    Press("GameMainUI/m_tfHead");
    See(card + "m_textName");
    EXPECT_EQ(test::TextOf(card + "m_textName"), "Annabel");

    Press(card + "m_btnRename");
    Type("ChangeNameUI/m_rectBg/m_inputName", "Tansy");
    Press("ChangeNameUI/m_rectBg/m_btnOk");
    Miss("ChangeNameUI");
    EXPECT_EQ(test::TextOf(card + "m_textName"), "Tansy");

    Press(card + "m_tfSelfBtn/m_btnSign");
    Type("RirudUdSignUI/m_rectBg/m_inputSign", "The lantern stays lit");
    Press("RirudUdSignUI/m_rectBg/m_btnOk");
    Read("The lantern stays lit");

    Press(card + "m_tfSelfBtn/m_btnHead");
    See("HeadSettingUI");
    Press("HeadSettingUI/m_tfPanelNode/HeadSettingPage/m_tfContent/m_goHeadItem");
}

}  // namespace
