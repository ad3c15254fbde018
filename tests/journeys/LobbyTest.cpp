/*
 * Follows a known player through the lobby: what it shows of the account, parties, the search for
 * a match, medals and the change of language. Tests prepare the server's world before the login,
 * or change it afterwards and wait for the screen to follow. A check that something is absent
 * comes after a wait for the change itself, since it would hold too early otherwise. The language
 * test spreads over three runs of the client.
 */
#include "engine/Input.h"
#include "journeys/InTheLobby.h"
#include "protocol/Bag.h"
#include "resources/Progress.h"
#include "server/Career.h"
#include "server/Rooms.h"
#include "server/Villagers.h"

namespace {

using test::InTheLobby;

TEST_F(InTheLobby, ShowsTheFilledAccountAndNothingOfItToTheNext) {
    Known("ann", "Annabel", 8250, 4);
    Known("ben", "Ben", 40, 1);
    Start();
    LogIn("ann");
    SeeText("GameMainUI/m_textName", "Annabel");
    SeeText("GameMainUI/m_textLevel", "23");
    SeeText("GameMainUI/m_btnDivision/Stage/m_textDivision", "III");
    EXPECT_TRUE(IsRead("8250"));

    Press("GameMainUI/m_btnMenu");
    PressWords("Settings");
    Press("SettingUI/m_tfBottom/m_btnLogout");
    See("MainLoginUI/SwitchActFrame");
    // Typed over the last one's name.
    engine::Input::Instance().Type("ben");
    // Goes through the form by keys alone: Tab leads to the password and Return logs in.
    engine::Input::Instance().PressKey(engine::Key::Tab);
    engine::Input::Instance().Type("hush");
    engine::Input::Instance().PressKey(engine::Key::Return);
    See("GameMainUI");
    Miss("LoadingUI");
    SeeText("GameMainUI/m_textName", "Ben");
    // Checked after the loading window has gone, so leftovers of the first account would be on the
    // screen by now.
    EXPECT_FALSE(IsRead("Annabel"));
    EXPECT_FALSE(IsRead("8250"));
}

TEST_F(InTheLobby, ShowsDiamondsAsSoonAsTheyAreSold) {
    constexpr const char* kDiamonds = "m_tfCurrency/CurrencyDisplayBlock/top/layout/DiamondDisplayBlockItem";
    server::Player& ann = Known("ann", "Annabel", 100, 1);
    Start();
    LogIn("ann");
    See(kDiamonds);
    net::CSNotifyActivityOpenConfig open;  // as if the list had not come yet
    ann.Send(open);
    Miss(kDiamonds);
    // Fills entry 0 and raises the count to 1. The same message, empty the first time, now brings
    // the offer.
    open.ActivityList[open.ActivityCount++] = {.ActivityID = 1, .ActivityType = ResDef::ACTIVITY_TYPE_CHARGE};
    ann.Send(open);
    See(kDiamonds);
}

TEST_F(InTheLobby, FindsThePartyAndSeesOneLeave) {
    server::Player& ann = Known("ann", "Annabel", 100, 1);
    server::Rooms& rooms = server->world.Of<server::Rooms>();
    // The party exists before the login, so the client has to learn of it from the server and not
    // from its own steps.
    server::Room& party = rooms.Open(server::PublicCard(ann), net::MatchTypeMatch);
    const auto &first = server::Villagers()[0], &second = server::Villagers()[1];
    rooms.Join(server->world, party, first);
    rooms.Join(server->world, party, second);
    Start();
    LogIn("ann");
    Read(first.RoleName);
    Read(second.RoleName);
    EXPECT_FALSE(test::Shown(std::string(kPlayers) + "slot4/m_itemPlayer"));

    // Her slot does not stay empty: the second guest moves up from slot 3 to slot 2, so it is slot
    // 3 that clears.
    rooms.Leave(server->world, first.Uin);
    Miss(std::string(kPlayers) + "slot3/m_itemPlayer");
    EXPECT_FALSE(IsRead(first.RoleName));
    EXPECT_TRUE(IsRead(second.RoleName));

    // The button in the first slot takes Annabel herself out, and the slot beside her empties as
    // well.
    Press(std::string(kPlayers) + "slot1/m_itemPlayer/m_btnExit");
    Press("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
    Miss(std::string(kPlayers) + "slot2/m_itemPlayer");
}

TEST_F(InTheLobby, AGuestWhoBuysSomethingCanStillGetReady) {
    server::Player& ann = Known("ann", "Annabel", 100, 1);
    server::Rooms& rooms = server->world.Of<server::Rooms>();
    // A villager opens the room, so Annabel is a guest and her button says Ready instead of Play.
    rooms.Join(server->world, rooms.Open(server::Villagers()[0], net::MatchTypeMatch), server::PublicCard(ann));
    Start();
    LogIn("ann");
    SeeText(kLabel, "Ready");
    server::RoleOf(ann).Gold = 42;
    // Changing the role on the server shows nothing until it is told to the client.
    server::TellRole(ann);
    // Waits until the new role has arrived. Without this the label below could be read before the
    // update had a chance to spoil it.
    Read("42");
    SeeText(kLabel, "Ready");
}

TEST_F(InTheLobby, SearchesAMatchCountsAndCancels) {
    Known("ann", "Annabel", 100, 1);
    Start();
    LogIn("ann");
    SeeText(kLabel, "Play");
    Press(kPlay);
    // Waiting for 02 shows that the counter runs and does not merely appear.
    Read("Matching 00 : 02");
    Press(kPlay);
    Read("Play");
    // Gives a search that went on in spite of the cancelling time to show itself.
    Wait(2);
    SeeText(kLabel, "Play");
}

TEST_F(InTheLobby, SeesEveryNewMedalOneAfterTheOther) {
    using enum server::Medal;
    server::Player& ann = Known("ann", "Annabel", 100, 1);
    Start();
    LogIn("ann");
    const auto close = [&] {
        See("GetMedalUI");
        Wait(1);
        engine::Input::Instance().PressKey(engine::Key::Escape);
    };
    server::CountDeeds(ann, {{Winner, 1}});
    See("GetMedalUI");
    // The second medal has to wait in line: closing the first must bring it up, and closing that
    // one must leave nothing.
    server::CountDeeds(ann, {{Voter, 10}});  // while the first is still shown
    close();
    Read("Sharp eye");
    close();
    Miss("GetMedalUI");
    // Once the line is empty, a later medal must still open the window.
    server::CountDeeds(ann, {{Worker, 100}});
    close();
    Miss("GetMedalUI");
}

// A new language takes a restart, after which the phone still knows the player.
TEST_F(InTheLobby, SpeaksChineseAndEnglishAgain) {
    // Serves both kinds of start. Each run has its own server and needs the account anew. A client
    // that remembers the player gets three seconds to leave the form by itself, and if the form
    // still stands, the test logs in.
    const auto start = [&] {
        Known("ann", "Annabel", 100, 1);
        Start();
        See("MainLoginUI");
        Wait(3);
        if (test::Shown("MainLoginUI/SwitchActFrame")) LogIn("ann");
        else See("GameMainUI"), Miss("LoadingUI");
    };
    const auto speak = [&](const char* settings, const char* language) {
        Press("GameMainUI/m_btnMenu");
        PressWords(settings);
        Press("m_goLanguage/m_btnLanguage");
        PressWords(language);
        Press("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
        // The wish to restart is only noted here. The restart itself is the next run, which begins
        // as a new process.
        Wait(1.5);
        EXPECT_TRUE(engine::Loop::Instance().RestartWanted());
    };
    Earlier([&] {
        start();
        SeeText(kLabel, "Play");
        speak("Settings", "简体中文");
    });
    // This run finds the label in Chinese purely through what the first one stored, and its menu
    // must be opened by the Chinese word.
    Earlier([&] {
        start();
        SeeText(kLabel, "开始");
        speak("设置", "English");
    });
    // The last run takes place in the test's own process and must find English again.
    start();
    SeeText(kLabel, "Play");
}

}  // namespace
