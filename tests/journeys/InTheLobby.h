// A player who logs in with a role that has played before.
#pragma once
#include "Game.h"
#include "journeys/Journey.h"
#include "protocol/Account.h"
#include "server/PublicCard.h"

namespace test {

// Known comes before LogIn, since the server must have the account by then, and Start opens the
// client in between.
struct InTheLobby : Journey {
    static constexpr const char *kPlay = "GameMainUI/m_btnPlayRank", *kLabel = "GameMainUI/m_btnPlayRank/m_textRank",
                                *kPlayers = "GameMainUI/m_tfPlayer/m_tfPlayerNode/";

    // An account that has played before.
    server::Player& Known(const std::string& account, const std::string& name, std::uint32_t gold, std::int32_t division) {
        // The password is the one that LogIn types.
        server::Player& player = *server->world.SignIn(account, "hush");
        server::GiveRole(player, name, 1);
        net::CSRoleBaseData& role = server::RoleOf(player);
        role.Level = 23;
        role.Gold = gold;
        role.DivisionID = division;
        role.Star = 2;
        return player;
    }
    void Start() { Open(); }
    void LogIn(const std::string& account) {
        Type("MainLoginUI/SwitchActFrame/m_inputUser", account);
        Type("MainLoginUI/SwitchActFrame/m_inputPwd", "hush");
        Press("MainLoginUI/SwitchActFrame/m_btnLogin");
        See("GameMainUI");
        // The main window may already stand behind the loading one, which would take the clicks.
        Miss("LoadingUI");
    }
    // Waits for the node but not for its text, which is compared once and as a whole. For words
    // that arrive later, use Read first.
    void SeeText(std::string_view path, std::string_view text) {
        See(path);
        EXPECT_EQ(TextOf(path), text);
    }
};

}  // namespace test
