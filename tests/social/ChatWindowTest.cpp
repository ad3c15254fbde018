/*
 * Uses the chat window as a player does, by clicks and typed text, against a server that runs
 * inside the test. A line goes from the input field over the send button to the server and comes
 * back into ChatSys and the list on the screen, so Run must pass between an act and its check.
 * Villagers speak through SayToWorld when a test needs somebody else's words. The tests look at
 * shown nodes for the window's own state and at ChatSys for what was really said.
 */
#include "engine/Button.h"
#include "engine/InputField.h"
#include "engine/RecyclingList.h"
#include "events/IChatUI.h"
#include "match/InLobby.h"
#include "platform/ServiceKeys.h"
#include "server/Membership.h"
#include "server/Speech.h"
#include "server/Villagers.h"
#include "social/ChatSys.h"
#include "social/ChatUI.h"
#include "social/FriendNetMsgMgr.h"
#include "ui/VyxText.h"

namespace {

struct ChatWindow : test::InLobby {
    ChatSys& chat = ChatSys::Instance();

    // Channels are opened with partner 0 and an empty name. Calling this while the window is open
    // switches it to the other conversation.
    void Open(std::uint64_t partner, const std::string& name, net::CS_CHAT_TYPE channel) {
        UISys::Mgr().ShowWindow<ChatUI>()->Init(partner, name, channel, false);
        Run(0.5);
    }
    void Press(std::string_view path) {
        test::Click(path);
        Run(0.5);
    }
    // SetText replaces whatever stood in the field, so a half-written line is lost here.
    void Say(const std::string& text) {
        test::Shown("m_inputChat")->Get<engine::InputField>()->SetText(text);
        Press("m_itemInput/m_btnSend");
    }
};

TEST_F(ChatWindow, WhispersAndForgets) {
    const auto& partner = server::Villagers()[0];
    GameEvent::Get<IChatUI>()->CreatePrivateChatChannal(ChatBaseData::Of(partner));
    Run(0.5);
    EXPECT_EQ(test::TextOf("m_goName/m_textName"), partner.RoleName);
    Say("psst");
    // Long enough for the villager to answer, which makes the third entry.
    Run(2);
    const ChatSys::Messages& talk = chat.GetPrivateChatData(partner.Uin);
    ASSERT_EQ(talk.size(), 3u);  // the first is a placeholder
    EXPECT_EQ(talk[1].chatText, "psst");
    EXPECT_FALSE(talk[2].isSelfSend);
    EXPECT_TRUE(chat.GetChatData(net::CS_CHAT_WORLD).empty());

    // Said by the same person, but to the world: deleting the conversation must not touch it.
    server::SayToWorld(server.world, partner, {.Text = "hello"});
    Press("m_goName/m_btnDelete");
    Press("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
    // The conversation itself remains, with nothing but its empty placeholder, which the home page
    // does not show.
    ASSERT_EQ(chat.GetPrivateChatData(partner.Uin).size(), 1u);
    EXPECT_EQ(chat.GetPrivateChatData(partner.Uin)[0].chatText, "");
    ASSERT_EQ(chat.GetHomePageChatData().size(), 1u);
    EXPECT_EQ(chat.GetHomePageChatData()[0].chatText, "hello");
}

TEST_F(ChatWindow, LeavesAloneWhoReadsOlderMessages) {
    Open(0, "", net::CS_CHAT_WORLD);
    const auto hear = [&](const std::string& words) {
        server::SayToWorld(server.world, server::Villagers()[0], {.Text = words});
        Run(0.1);
    };
    // Enough lines to overfill the window; otherwise the last entry would be visible from the top
    // as well and isAtEnd could tell nothing.
    for (int i = 0; i < 12; ++i) hear("old");
    const auto list = test::Shown("m_goChatWidget")->Get<engine::RecyclingList>();
    const auto isAtEnd = [&] { return static_cast<bool>(list->ShownEntry(list->Count() - 1)); };
    EXPECT_TRUE(isAtEnd());
    // Whoever has scrolled up stays there when others speak, and the button counts what he has
    // missed.
    list->MoveTo(0);
    hear("new");
    EXPECT_FALSE(isAtEnd());
    EXPECT_EQ(test::TextOf("m_btnDownUnread/m_textUnread"), Text(ID_LABEL_CHAT_UNREAD_COUNT, 1));
    Press("m_itemChatListPage/m_btnDownUnread");
    EXPECT_TRUE(isAtEnd());
    EXPECT_FALSE(test::Shown("m_btnDownUnread"));

    list->MoveTo(0);
    hear("new");
    // His own line is different: it takes him to the end, and the unread button goes.
    Say("mine");
    EXPECT_TRUE(isAtEnd());
    EXPECT_FALSE(test::Shown("m_btnDownUnread"));

    // Nor does anything move when the last message is his own, and the oldest of a full channel go.
    for (int i = 0; i < 60; ++i) hear(std::to_string(i));
    Say("mine");
    list->MoveTo(20);
    // Text and height of the second visible entry together tell whether the view stood still. The
    // index alone would not do, since it changes when old messages go. Heights are rounded so that
    // fractions do not count.
    const auto shown = [&] {
        const auto entry = list->ShownEntries().at(1);
        return std::pair(chat.GetChatData(net::CS_CHAT_WORLD).at(static_cast<std::size_t>(entry->Index())).chatText, std::round(entry->Owner().Position().y));
    };
    const auto before = shown();
    // The event comes without a new message. As the last one is still his own, a window that
    // looked only at that would jump to the end.
    GameEvent::Get<IChatUI>()->AddChatDetailMsg();  // elsewhere
    EXPECT_EQ(shown(), before);
    hear("new");
    EXPECT_EQ(shown(), before);
}

TEST_F(ChatWindow, TranslatesWhatOthersSay) {
    // Translations are asked of the test's own web server, so the address has to be set before the
    // first press.
    ServiceKeys::Instance().Set("TranslateUrl", server.WebUrl() + "/translate?api-version=3.0");
    Open(0, "", net::CS_CHAT_WORLD);
    server::SayToWorld(server.world, server::Villagers()[0], {.Text = "晚上好！[happy]"});
    Run(0.5);
    const auto words = [] {
        std::string all;
        // Hidden labels are left out, so a translation counts only while it can be seen.
        for (const auto& label : test::Shown("m_goChatWidget")->GetAllInChildren<VyxText>())
            if (label->Owner().ActiveInHierarchy()) all += label->Text();
        return all;
    };
    const auto press = [&](std::string_view name) {
        // Clicks each visible button of that name. The second that follows leaves time for the
        // translation to arrive.
        for (const auto& button : test::Shown("m_goChatWidget")->GetAllInChildren<engine::Button>())
            if (button->Owner().Name() == name && button->Owner().ActiveInHierarchy()) test::Click(test::ScreenPoint(button->Owner()));
        Run(1);
    };
    EXPECT_EQ(words().find("Good evening!"), std::string::npos);
    press("m_rectContent");  // the bubble, which a thumb hits more easily
    EXPECT_NE(words().find("Good evening!"), std::string::npos);
    // A further message makes the list show its entries anew, and the translation must outlast
    // that.
    server::SayToWorld(server.world, server::Villagers()[1], {.Text = "hello"});
    Run(0.5);
    EXPECT_NE(words().find("Good evening!"), std::string::npos) << "it stays";
    press("m_btnTranslate");
    EXPECT_EQ(words().find("Good evening!"), std::string::npos);
}

TEST_F(ChatWindow, KeepsWhatIsHalfWritten) {
    // Looked up at each use, because the window is closed and opened again in between.
    const auto field = [] { return test::Shown("m_itemInput/m_inputChat")->Get<engine::InputField>(); };
    Open(0, "", net::CS_CHAT_WORLD);
    field()->SetText("for all");
    // The draft belongs to the conversation: switching puts the world's aside and begins with an
    // empty line.
    Open(900001, "Marigold", net::CS_CHAT_PRIATE);
    EXPECT_EQ(field()->Text(), "");
    field()->SetText("for her");
    // Neither a stranger's message nor a success reported for another window may empty this line.
    server::SayToWorld(server.world, server::Villagers()[0], {.Text = "hello"});
    GameEvent::Get<IChatUI>()->ChatSendSuc();  // of another window
    UISys::Mgr().CloseWindow<ChatUI>();
    Run(0.1);
    Open(0, "", net::CS_CHAT_WORLD);
    EXPECT_EQ(field()->Text(), "for all");
    Open(900001, "Marigold", net::CS_CHAT_PRIATE);
    EXPECT_EQ(field()->Text(), "for her");
    // What has been sent is no draft any more, so going away and coming back must not bring it
    // back.
    Say("done");
    Open(0, "", net::CS_CHAT_WORLD);
    Open(900001, "Marigold", net::CS_CHAT_PRIATE);
    EXPECT_EQ(field()->Text(), "");
}

// Over a slow line.
TEST_F(ChatWindow, IsReadyForTheNextLineAtOnce) {
    const auto field = [] { return test::Shown("m_itemInput/m_inputChat")->Get<engine::InputField>(); };
    const auto said = [&](const std::string& words) {
        return std::ranges::count_if(chat.GetChatData(net::CS_CHAT_WORLD), [&](const ChatData& message) { return message.chatText == words; });
    };
    const auto& tansy = server::Villagers()[2];
    // Blocked beforehand, so that the private message further down is refused.
    FriendNetMsgMgr::Instance().SetFriendBlackReq(tansy.Uin);
    Open(0, "", net::CS_CHAT_WORLD);
    server.switches.late = 1;
    Say("it was Tansy");
    // Pressed again while the first answer is still on its way: the line must be said once, and
    // what is typed meanwhile must not be wiped by that answer.
    Press("m_itemInput/m_btnSend");
    field()->SetText("I saw her");
    Run(2);
    EXPECT_EQ(said("it was Tansy"), 1);
    EXPECT_EQ(field()->Text(), "I saw her");

    // What nobody hears comes back before what was typed since.
    Open(tansy.Uin, tansy.RoleName, net::CS_CHAT_PRIATE);
    Say("hello");
    field()->SetText("are you there?");
    Run(2);
    EXPECT_EQ(field()->Text(), "hello are you there?");

    server.switches.late = 0;
    Open(0, "", net::CS_CHAT_WORLD);
    field()->SetText("lost");
    // The connection is cut just before the click. The text has to return to the field, and the
    // earlier line must not be there twice, even if it is told again after a login.
    me->lobby.lock()->Close();
    test::Click("m_itemInput/m_btnSend");
    Run(5);
    EXPECT_EQ(said("lost"), 0);
    EXPECT_EQ(said("it was Tansy"), 1);
    EXPECT_EQ(field()->Text(), "lost");
}

TEST_F(ChatWindow, SaysNothingToNobodyAndNothingTooLong) {
    Open(0, "", net::CS_CHAT_MATCH_ROOM);  // there is no room
    EXPECT_EQ(chat.curChatChannel, net::CS_CHAT_WORLD);
    Say("");
    std::string tooLong;  // for the message, not for the line
    // 86 characters of three bytes each make 258 bytes in UTF-8.
    for (int i = 0; i < 86; ++i) tooLong += "你";
    Say(tooLong);
    EXPECT_EQ(Tip(), Text(ID_CHAT_MSG_TOO_LONG));
    Say("hello");
    // Only "hello" has arrived, so neither the empty nor the long text was sent.
    ASSERT_EQ(chat.GetChatData(net::CS_CHAT_WORLD).size(), 1u);

    Press("Tabs/List/m_itemTypePrivate");
    EXPECT_EQ(test::TextOf("m_goNoFriend/m_textTip"), Text(20070028));
    EXPECT_FALSE(test::Shown("m_itemInput")) << "a line to nobody";
    Press("Tabs/List/m_itemTypeWorld");
    EXPECT_TRUE(test::Shown("m_itemInput"));
}

TEST_F(ChatWindow, KeepsLargeExpressionsForMembers) {
    Open(0, "", net::CS_CHAT_WORLD);
    const auto choose = [&] {
        // Found anew at each call, and chosen by its place in the list.
        test::Click(test::ScreenPoint(*test::Shown("ChatLinkVipEmojiPage")->Find("List/m_tfEmojiRoot")->Child(1)));
        Run(0.5);
    };
    Press("m_itemInput/m_btnLink");
    test::Click(test::ScreenPoint(*test::Shown("m_tftabRoot")->Child(2)));
    Run(0.2);
    choose();
    EXPECT_EQ(Tip(), Text(ID_LABEL_VIP_EMOJI_PACKAGE));
    EXPECT_TRUE(chat.GetChatData(net::CS_CHAT_WORLD).empty());
    // The membership is granted on the server, so the client needs a moment to hear of it.
    server::MakeMember(*me, 1);
    Run(0.2);
    // One click is enough: a large expression is sent by itself, without the send button.
    choose();
    ASSERT_EQ(chat.GetChatData(net::CS_CHAT_WORLD).size(), 1u);
    EXPECT_EQ(chat.GetChatData(net::CS_CHAT_WORLD)[0].chatTextType, ChatTextType::EmojiPackage);
}

}  // namespace
