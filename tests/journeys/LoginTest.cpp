/*
 * Plays the login of the client against a practice server whose world and web answers the tests
 * change while the game runs. Each test opens the game, most of them sign in through the same
 * three controls, and the page that follows tells how the login went: InputRoleNameUI for an
 * account without a role, GameMainUI for one that has it. Faults are set through webSwitches,
 * switches or the stored files, and they have to be in place before the press or the start that
 * meets them. The last test runs earlier sessions first, because it needs the files that they
 * leave.
 */
#include <filesystem>
#include <map>

#include "Game.h"
#include "core/ClientSaveData.h"
#include "engine/Files.h"
#include "engine/Input.h"
#include "engine/Json.h"
#include "engine/Loop.h"
#include "engine/Paths.h"
#include "events/ICommUI.h"
#include "journeys/Journey.h"
#include "login/DataCenterSys.h"
#include "login/LoginSaveData.h"
#include "login/LoginSys.h"
#include "protocol/Account.h"
#include "resources/DResources.h"
#include "server/Directory.h"
#include "server/PracticeServer.h"

namespace {

using test::Journey;

constexpr const char *kUser = "MainLoginUI/SwitchActFrame/m_inputUser", *kPassword = "MainLoginUI/SwitchActFrame/m_inputPwd",
                     *kLogIn = "MainLoginUI/SwitchActFrame/m_btnLogin";

TEST_F(Journey, ANewPlayerCreatesARoleAndComesBack) {
    Open();
    Type(kUser, "ann");
    Type(kPassword, "hush");
    Press(kLogIn);
    See("InputRoleNameUI");
    constexpr const char* kName = "InputRoleNameUI/content/m_inputName";
    Wait(1);
    // No field is named here, so the text goes wherever the focus is: the name field must already
    // have it when the page has opened. The check below would also fail if the typed name were
    // added to the proposed one.
    engine::Input::Instance().Type("Rosa");  // in place of the name that the game proposes
    Wait(0.1);
    EXPECT_EQ(test::TextOf(std::string(kName) + "/Text"), "Rosa");
    // The limit is neither in bytes nor in plain characters. The Cyrillic name with 17 characters
    // is refused, and so is the Japanese one with 10, while the 9 of "Екатерина" pass further
    // down, though they take 18 bytes in UTF-8.
    const std::pair<const char*, const char*> refused[] = {
        {"\u3000\u200B", "enter a name"},  // nothing that anybody sees
        {"Екатеринушка-душа", "at most 14 letters"},
        {"ナターシャ・イワノワ", "at most 14 letters"},
        {"กี่กี่กี่กี่กี่กี่กี่กี่กี่", "marks above and below"},  // more than a message carries
        {"fennel", "has this name already"},
    };
    // A refusal must leave the page open and usable, since the next round types into the same
    // field.
    for (const auto& [name, reason] : refused) {
        Type(kName, name);
        Press("InputRoleNameUI/content/m_btnCommit");
        Read(reason);
    }
    Type(kName, "Екатерина");
    Press("InputRoleNameUI/content/m_btnCommit");
    Miss("InputRoleNameUI");
    Miss("LoadingUI");

    // Only the password is typed after the logout, so the page has to keep the account name. The
    // first login settled "hush" as the password of "ann", which is why "hash" is refused now.
    DataCenterSys::Instance().AuthMgr().OnPlatformLogout();
    See(kUser);
    Type(kPassword, "hash");
    Press(kLogIn);
    See("TipUI");
    // Again no field is named: after the refusal the focus has to be in the password field, and
    // Return has to do the work of the login button. The role exists by now, so the lobby follows
    // and not the naming page.
    engine::Input::Instance().Type("hush");  // in place of the refused one
    engine::Input::Instance().PressKey(engine::Key::Return);
    See("GameMainUI");
}

TEST_F(Journey, TheNoticeOpensOnlyForWhoStays) {
    Open();
    // The first round has no second server to choose, and login leads straight to the naming page.
    // The second round adds one, and the notice opens instead.
    for (const bool hasChoice : {false, true}) {
        if (hasChoice) server->world.Of<server::Directory>().servers.push_back({2, "Moonfall", "open|run"});
        Type(kUser, hasChoice ? "ben" : "ann");
        Type(kPassword, "hush");
        Press(kLogIn);
        // Looks again after each thirtieth of a second, for at most 300 / 30 = 10 seconds, so that
        // a notice which flashes up on the way to the naming page is caught as well. With a choice
        // of servers the notice itself ends the loop.
        for (int i = 0; i < 300 && !test::Shown("InputRoleNameUI") && !(hasChoice && test::Shown("GameNotifyUI")); ++i) {
            EXPECT_FALSE(test::Shown("GameNotifyUI"));
            Wait(1.0 / 30);
        }
        See(hasChoice ? "GameNotifyUI" : "InputRoleNameUI");
        if (!hasChoice) DataCenterSys::Instance().AuthMgr().OnPlatformLogout();
    }
    // What has to be asked stands over the page.
    engine::Input::Instance().PressKey(engine::Key::Escape);
    Miss("GameNotifyUI");
    Press("MainLoginUI/m_btnNotify");
    See("GameNotifyUI");
    Wait(0.3);
    // An unfinished JSON text in place of the server list makes LoadDir ask through ConfirmUI. The
    // press below reaches its button only if the question is not covered by the open notice.
    server->webSwitches.instead = {{"/servers", "{"}};
    DataCenterSys::Instance().DirMgr().LoadDir(false, false);
    Press("ConfirmUI/m_rectBg/m_btnComfirm");
}

// The version that a chosen server wants is installed, and then the program starts anew.
TEST_F(Journey, AServerStaysChosenWhileItsVersionIsInstalled) {
    server->world.Of<server::Directory>().servers.push_back({2, "Moonfall", "open|run|new"});
    // Bends the genuine list instead of replacing it, so the servers in it stay as they are. The 2
    // in gray_world is the id of the server added above, which ties the update to the one that the
    // player will choose.
    server->webSwitches.rewrite = [](const std::string& path, std::string& body) {
        if (path != "/servers") return;
        engine::Json list = engine::Json::Parse(body).value();
        list.Set("gray_world", engine::Json::Items{2});
        list.Set("gray_update", engine::Json::Parse(R"({"update":1,"asseturl":"http://127.0.0.1:9/"})").value());
        body = list.Write();
    };
    test::ExpectLog("start gray up version");
    Open();
    Type(kUser, "ann");
    Type(kPassword, "hush");
    Press(kLogIn);
    Press("GameNotifyUI/m_btnKnow");
    Press("MainLoginUI/m_btnStart");
    Read("This server has a newer version");
    Press("ConfirmUI/m_rectBg/m_btnComfirm");
    Read("The update failed");
    // The choice has to be in the save data although the installation failed, or the next start
    // would not know which server was meant.
    EXPECT_EQ(ClientSaveData::Instance().GetSaveData<LoginSaveData>().m_lastLoginSvrId, 2);
}

TEST_F(Journey, ASilentServerKeepsNobodyFromLeaving) {
    Open();
    Type(kUser, "ann");
    Type(kPassword, "hush");
    Press(kLogIn);
    See("InputRoleNameUI");
    // Set only now, because the login before it needs answers. Quitting may wait a little for the
    // server, but has to be done within the 2.5 seconds below.
    server->switches.silent = true;
    LoginSys::Instance().DoQuit();
    Wait(2.5);
    EXPECT_TRUE(engine::Loop::Instance().HasQuit());
}

TEST_F(Journey, TheBellSaysWhyNoNoticeComes) {
    Open();
    See(kUser);
    engine::Input::Instance().PressKey(engine::Key::Escape);
    // Comes after the login page is up, so that the failure meets the request of the bell and not
    // the start of the game.
    server->webSwitches.closeAfter = 0;
    Press("MainLoginUI/m_btnNotify");
    Read("The server cannot be reached");
}

TEST_F(Journey, TheBackKeyWorksInEveryScene) {
    Open();
    See(kUser);
    engine::Input::Instance().PressKey(engine::Key::Escape);
    Miss(kUser);
    EXPECT_FALSE(test::Shown("ConfirmUI"));
    DResources::LoadScene("SceneHome", false);
    Wait(0.5);
    // The same number opens and ends the wait. The last press of the key, after FinWaitUI, shows
    // that the one before was held back by the wait and not lost for another reason.
    GameEvent::Get<ICommUI>()->ShowWaitUI(7);
    engine::Input::Instance().PressKey(engine::Key::Escape);
    Wait(0.1);
    EXPECT_FALSE(test::Shown("ConfirmUI")) << "while an answer is awaited";
    GameEvent::Get<ICommUI>()->FinWaitUI(7);
    engine::Input::Instance().PressKey(engine::Key::Escape);
    See("ConfirmUI");
}

// Goes from texts that are no JSON, through JSON of the wrong shape, to objects with known keys
// and values of the wrong kind, such as "ret" as text or a world_list that holds a number. The
// first ones stop at the parser, the later ones get as far as the code that reads the fields.
constexpr const char* kNonsense[] = {
    "",
    "\0\xFF",
    "null",
    "7",
    "[]",
    "{",
    "{}",
    R"({"ret":"0"})",
    R"({"ret":0,"info":7,"uin":"x","authtime":[],"loginkey":{},"channelname":null,"channeltype":1e300})",
    R"({"world_list":[]})",
    R"({"world_list":[7],"gray_update":[],"role_world_ids":{}})",
    R"({"list":[7]})",
    R"({"list":[{"title":[],"url":"file:///etc/passwd"}]})",
};

TEST_F(Journey, NonsenseFromTheWebIsNotTheEnd) {
    // An answer of the wrong shape ends its handler, not the game.
    test::ExpectLog("JSON holds integer where object is wanted");
    test::ExpectLog("JSON holds array where text is wanted");
    Open();
    auto& instead = server->webSwitches.instead;
    for (const char* text : kNonsense) {
        SCOPED_TRACE(text);
        // The assignment replaces the whole map, so just this one path answers wrongly. The login
        // frame must still be there afterwards, as the next round types into it.
        instead = {{"/auth", text}};
        Type(kUser, "ann");
        Type(kPassword, "hush");
        Press(kLogIn);
        Wait(0.3);
        See("MainLoginUI/SwitchActFrame");
    }
    // With "/auth" gone from the map the account is accepted, and the login gets as far as the
    // server list.
    instead = {{"/servers", kNonsense[0]}, {"/notice", kNonsense[0]}};
    Press(kLogIn);
    for (const char* text : kNonsense) {  // each time the player tries again
        SCOPED_TRACE(text);
        // Has to stand before the press, because the press sends the next request.
        instead = {{"/servers", text}, {"/notice", text}};
        Press("ConfirmUI/m_rectBg/m_btnComfirm");
        Wait(0.3);
    }
    See("ConfirmUI");
    engine::Input::Instance().PressKey(engine::Key::Escape);
    Miss("ConfirmUI");
    Wait(11);  // "Please wait" goes by itself
    for (const char* text : kNonsense) {
        SCOPED_TRACE(text);
        instead = {{"/notice", text}};
        Press("MainLoginUI/m_btnNotify");
        Wait(0.3);
        // Some of these answers still open the notice and others do not. An open one is closed so
        // that the next round can reach the bell.
        if (test::Shown("GameNotifyUI")) Press("GameNotifyUI/m_btnKnow");
    }
    // With true answers again, the same session has to get to the naming page without a restart.
    instead.clear();
    Press("MainLoginUI/m_btnStart");
    See("InputRoleNameUI");
}

// Each file that a run leaves on the phone, damaged in several ways.
TEST_F(Journey, StartsOnStoredNonsense) {
    const std::string files = engine::Paths::Persistent();
    auto logIn = [&](const char* next) {
        Open();
        Type(kUser, "ann");
        Type(kPassword, "hush");
        Press(kLogIn);
        See(next);
    };
    // An untouched session, run only to leave files behind. It stops at the naming page, so "ann"
    // has no role and each later session must end there, too.
    Earlier([&] { logIn("InputRoleNameUI"); });
    std::map<std::string, std::string> whole;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(files))
        if (entry.is_regular_file()) whole[entry.path()] = engine::ReadFile(entry.path().string()).value_or("");
    // The lambda below parses this file without a check of its own, so the test stops here if it
    // is not there.
    ASSERT_TRUE(whole.contains(files + "/preferences.json"));

    // Values of the right shape and of wrong kinds: `"key":7` becomes `"key":[]`.
    auto values = [&](const std::string& value) {
        // The first key gets the opening brace and each later one a comma: keys a and b with the
        // value [] give {"a":[],"b":[]}.
        std::string text;
        const auto saved = engine::Json::Parse(whole[files + "/preferences.json"]);
        for (const auto& [key, old] : saved->AsObject()) text += (text.empty() ? "{" : ",") + engine::Json(key).Write() + ":" + value;
        return text + "}";
    };
    // The length 3 is needed because a plain literal would end at its leading zero byte. The last
    // entry is a text that itself holds JSON, so the outer file reads well and the damage shows
    // only when the inner text is parsed.
    for (const std::string& text : {std::string(), std::string("\0\xFF\x80", 3), std::string("{"), values("[]"), values("-99999999999"),
                                    values(R"("{\"uuid\":[],\"uin\":\"x\",\"last_login_svr\":1e99}")")}) {
        SCOPED_TRACE(text.substr(0, 60));
        // Puts the same text into each file that the first session left, not just the preferences,
        // so that no intact file can help the start.
        for (const auto& [path, old] : whole) engine::WriteFile(path, text);
        Earlier([&] { logIn("InputRoleNameUI"); });
    }
}

}  // namespace
