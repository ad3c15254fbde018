/*
 * Shows the chat in each channel with talk that tests its limits. A state's preparation first
 * calls Begin, directly or through another, to clear what the last state said, then feeds messages
 * in with Say. Only then does the window open, and Open points it at a channel and partner. Some
 * states go on to press buttons or send events.
 */
#include "social/ChatUI.h"

#include "NativeRecorder.h"
#include "Support.h"
#include "engine/Button.h"
#include "events/IChatUI.h"
#include "gallery/Sample.h"
#include "gallery/samples/Lobby.h"
#include "social/SampleChat.h"

namespace {

using sample::Card, sample::Say, sample::Words;

// Long enough to need several lines, with an emoji in the middle of the text.
const std::string kLongest =
    "Everybody who wants to play a long round tonight: we meet at the old mill when the lanterns are lit, [happy] "
    "and whoever is late brings the bread. Bring your friends, too, and do not forget the cat";

// On a phone with a voice service.
void Begin() {
    // Static, so the recorder is installed once and kept for later states.
    static const auto service = test::InstallRecorder("engine.VoiceMessages");
    // Both calls are answered with 0 instead of reaching a real service.
    for (const char* method : {"Login", "Logout"}) service->answers[method] = 0;
    sample::FillLobby();
    // The states share one running game, so the party and the messages of the last one are
    // cleared.
    MatchSys::Instance().ClearData();
    ChatSys::Instance().OnRoleLogout();
}

void TalkToTheWorld() {
    Begin();
    Say(Words(Card(2, "Old Tom", 1), "Evening, everyone!"));
    Say(Words(Card(3, "Mira", 2), kLongest));
    Say(Words(Card(sample::kMe, "Hanna", 2), "Me! One minute"));
    Say(Words(Card(4, "Wilhelmina", 2), "I found a [1|Honey jar|2004|4|0|4] in the barn [laugh]"));
}

// Adds to the talk of the world, so the special messages stand among common ones.
void Recruit() {
    TalkToTheWorld();
    Say(Words(Card(4, "Jakub", 1), "Jakub is looking for players[2|empty|48213|20510064|1|3]", net::CS_CHAT_WORLD, ChatTextType::Recruit));
    Say(Words(Card(sample::kMe, "Hanna", 2), "[love]", net::CS_CHAT_WORLD, ChatTextType::EmojiPackage));
}

void TalkToFriends() {
    Begin();
    net::CSFriendDataRes friends{.IsAll = 1};
    for (const char* name : {"Old Tom", "Mira", "Jakub", "Wilhelmina the Great", "Bo"}) {
        // Numbers run from 0 to 4 and ids from 20 to 24. The last friend, Bo, is offline, and
        // number 1, Mira, has a status of her own.
        const std::uint32_t number = friends.FriendCnt++;
        friends.FriendData[number] = {
            .RoleBaseData = Card(20 + number, name, number % 2 ? 2 : 1), .IsOnline = number < 4, .Status = static_cast<std::uint8_t>(number == 1 ? 3 : 0)};
    }
    FriendMgr::Instance().UpdateFriendData(friends);
    // Two friends have written, so the list of partners has both kinds. Id 20 is the partner whom
    // the state "private" opens.
    Say(Words(friends.FriendData[0].RoleBaseData, "Shall we?", net::CS_CHAT_PRIATE));
    Say(Words(friends.FriendData[1].RoleBaseData, "Hello!", net::CS_CHAT_PRIATE));
}

void TalkToTheParty() {
    Begin();
    // Comes after Begin, which would clear the room again.
    sample::Enter(sample::Room(net::MatchTypeMatch, 3));
    Say(Words(Card(2, "Old Tom", 1), "Ready?", net::CS_CHAT_MATCH_ROOM));
}

void TalkAloud() {
    Begin();
    // A spoken message is a common one that also has an address and a length; the text stays with
    // it.
    net::CSChatItemData item = Words(Card(2, "Old Tom", 1), "Shall we play?");
    item.VoiceUrl = "https://example.org/1";
    item.VoiceTime = 4;
    Say(item);
}

// Other players write what they like.
void TalkNonsense() {
    Begin();
    // Announced before the message that names a sprite nobody has, as the log line is expected
    // here.
    test::ExpectLog("no sprite has the name nothing");
    // Bytes that are not UTF-8, a character cut short, tags never closed or never opened, and
    // placeholders for formatting, in the name as well as the text.
    Say(Words(Card(3, "\xFF\xFE\x80<color=#", 2), "[[[|||]]] <color=#zz>\n\n</color></color>[icon_nothing] \xC3\x28\xF0\x9F \x01\x02\t{0}{9}%s%n"));
    // The name is itself an emoji code. The twenty nines exceed the largest 64-bit number,
    // 18446744073709551615, and the other links have empty or surplus fields.
    Say(Words(Card(4, "[happy]", 2), "[2|empty|99999999999999999999|1|1|1][1|||||][300|x|1|2|3|4]", net::CS_CHAT_WORLD, ChatTextType::Recruit));
    // Sixty wide letters and an emoji of four bytes make a name of 64 bytes. The text has 255
    // letters and no space to break at.
    Say(Words(Card(2, std::string(60, 'W') + "\xF0\x9F\x98\x80", 1), std::string(255, 'W')));
}

void Open(ChatUI& window, std::uint64_t partner, const char* name, net::CS_CHAT_TYPE channel) { window.Init(partner, name, channel, false); }
void ShowWorld(ChatUI& window) { Open(window, 0, "", net::CS_CHAT_WORLD); }

// In "choose" the partner 1 is none of the friends, whose ids start at 20, and has no name.
const gallery::Sample<ChatUI> chat({
    {"", ShowWorld, TalkToTheWorld},
    {"recruit", ShowWorld, Recruit},
    {"emoji",
     [](ChatUI& window) {
         // The window needs its channel before the events reach it.
         ShowWorld(window);
         GameEvent::Get<IChatUI>()->ShowChatLinkUI(true);
         GameEvent::Get<IChatUI>()->AddInput("[happy]", "[happy]");
     },
     TalkToTheWorld},
    {"vip",
     [](ChatUI& window) {
         ShowWorld(window);
         GameEvent::Get<IChatUI>()->ShowChatLinkUI(true);
         test::Shown("m_tftabRoot")->Child(2)->Get<engine::Button>()->OnClick().Send();  // behind the template
     },
     TalkToTheWorld},
    {"choose", [](ChatUI& window) { Open(window, 1, "", net::CS_CHAT_PRIATE); }, TalkToFriends},
    {"private", [](ChatUI& window) { Open(window, 20, "Old Tom", net::CS_CHAT_PRIATE); }, TalkToFriends},
    {"party", [](ChatUI& window) { Open(window, 0, "", net::CS_CHAT_MATCH_ROOM); }, TalkToTheParty},
    {"nonsense", ShowWorld, TalkNonsense},
    {"talk",
     [](ChatUI& window) {
         // The button is looked up on the open window, so the world has to be shown first.
         ShowWorld(window);
         test::Shown("m_btnToVoice")->Get<engine::Button>()->OnClick().Send();
     },
     TalkAloud},
});

}  // namespace
