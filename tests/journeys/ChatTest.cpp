/*
 * Plays through the chat as a user in the lobby: talking to the world, short lines in the lobby's
 * chat box, and a private message that waited for its reader. The fixture InTheLobby runs a server
 * and a client together. Known creates accounts before Start, LogIn enters with one, and See, Read
 * and Miss check what the screen shows.
 */
#include "journeys/InTheLobby.h"
#include "server/PublicCard.h"
#include "server/Speech.h"
#include "social/ChatSys.h"

namespace {

using test::InTheLobby;

const std::string kPanel = "m_ChatPanelLayoutGroup/", kInput = kPanel + "m_tfBottom/m_itemInput/";

TEST_F(InTheLobby, TalksToTheWorld) {
    Known("ann", "Annabel", 100, 1);
    Start();
    LogIn("ann");
    Press("GameMainUI/m_itemHomeChatMsg/m_btnOpenChat");
    See("ChatUI");

    // Types into the line and presses send, as a user would, so the input field takes part in the
    // test too.
    const auto say = [&](const std::string& words) {
        Type(kInput + "m_inputChat", words);
        Press(kInput + "m_btnSend");
    };
    say("Who is awake?");
    Read("Who is awake?");
    Read("Good evening!");

    // An expression joins what is typed; what was sent leaves the line.
    Type(kInput + "m_inputChat", "Me too");
    Press(kInput + "m_btnLink");
    See("m_tfEmojiRoot");
    // Gives the panel of expressions time to settle, since the click below goes to a point on the
    // screen.
    Wait(0.3);
    test::Click(test::ScreenPoint(*test::Shown("m_tfEmojiRoot")->Child(1)));  // behind the template
    Press(kInput + "m_btnSend");
    Wait(0.5);
    Read("Me too");
    // Compares the field's own text, as Read would find the same words in the message list.
    EXPECT_EQ(test::TextOf(kInput + "m_inputChat/Text"), "");

    // A link tells about the thing that it names.
    PressWords("[Honey jar]");
    See("GoodsTipUI");
    Read("A gift for a friend.");
    Wait(0.5);
    test::Click({20, 20});  // beside it
    Miss("GoodsTipUI");

    // Somebody looks for players: the card leads into his party, which stands in the lobby.
    say("Play?");
    Press("m_rectInvite/m_btnJoin");
    Miss("ChatUI");
    Read("looking for");  // the lobby shows the latest lines
    See("GameMainUI/m_tfPlayer/m_tfPlayerNode/slot2/m_itemPlayer");
}

TEST_F(InTheLobby, ShowsNoHalfRowsOfTheLatestWords) {
    // The reference is used after ann has been added, so Known must hand out references that stay
    // valid.
    server::Player& bo = Known("bo", "Bo", 100, 1);
    Known("ann", "Annabel", 100, 1);
    Start();
    LogIn("ann");
    const std::string two = "I am at the mill and wait", four = two + " for all of you, so come here soon and bring some friends along";
    // Long, middling and short messages in changing order, so the rows end at different heights.
    // The check runs after each one.
    for (const std::string& words : {four, two, std::string("Yes"), four, std::string("Yes"), four, two, two}) {
        server::SayToWorld(server->world, server::PublicCard(bo), {.Text = words});
        Wait(0.5);
        const auto list = test::Shown("GameMainUI/m_itemHomeChatMsg/m_goChatWidget");
        const engine::Rect view = list->LocalRect();
        int rows = 0;
        for (const auto& row : list->GetAllInChildren<engine::Label>()) {
            // Hidden and empty labels show nothing, so where they stand doesn't matter.
            if (!row->Owner().ActiveInHierarchy() || row->Text().empty()) continue;
            // Brings the row's middle into the list's coordinates, the ones that view uses.
            const float middle = list->ToLocal(row->Owner().ToWorld({0, row->Owner().LocalRect().Middle().y, 0})).y;
            constexpr float kHalf = 9;  // of a row's letters
            // A row passes when it is wholly inside or wholly outside. With a view from 0 to 100,
            // a middle of 50 is in and -20 is out, but 5 is neither, because its letters reach
            // from -4 to 14.
            const bool isIn = middle - kHalf > view.y && middle + kHalf < view.Top(), isOut = middle + kHalf < view.y || middle - kHalf > view.Top();
            EXPECT_TRUE(isIn || isOut) << row->Text() << " after " << words;
            rows += isIn;
        }
        // Without this, a list that shows nothing would pass the check above.
        EXPECT_GT(rows, 0);
    }
}

TEST_F(InTheLobby, HearsWhatWasWrittenWhileAway) {
    server::Player &ann = Known("ann", "Annabel", 100, 1), &bo = Known("bo", "Bo", 100, 1);
    // Sent before ann logs in, so the server has to keep the words for her.
    server::SayTo(server->world, server::PublicCard(bo), ann.uin, {.Text = "Tomorrow at eight?"});
    Start();
    LogIn("ann");
    Read("Tomorrow at");  // in two lines
    // Private talks are looked up by the other person's uin, which for ann is Bo's.
    const ChatSys::Messages& talk = ChatSys::Instance().GetPrivateChatData(bo.uin);
    ASSERT_EQ(talk.size(), 1u);
    // Ann received this message, so it must not count as her own.
    EXPECT_FALSE(talk[0].isSelfSend);

    Press("GameMainUI/m_itemHomeChatMsg/m_goChatWidget");  // below the only line
    See("ChatUI");
}

}  // namespace
