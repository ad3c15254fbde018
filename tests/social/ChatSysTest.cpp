/*
 * Checks how chat messages are filed, counted and forgotten, and what becomes of text before it is
 * sent. The Chat fixture starts a game, logs a role in and hands messages to ChatSys through Say,
 * then reads them back from its getters. The tests share the ChatSys singleton with the code they
 * try, so each begins from the fixture's start and login. ChatLine adds a real input field with a
 * ChatInputMgr, which turns links into names on the screen and back into tokens.
 */
#include "social/ChatSys.h"

#include "Game.h"
#include "engine/Canvas.h"
#include "events/IChatUI.h"
#include "protocol/Account.h"
#include "social/ChatInputMgr.h"
#include "social/ChatLinkParam.h"
#include "social/SampleChat.h"

namespace {

using sample::Card, sample::Say, sample::Words;

struct Chat : testing::Test, engine::Ending {
    ChatSys& chat = ChatSys::Instance();
    int news = 0;

    // The listener is added last, so whatever StartGame and LogInRole raise is not counted and
    // news starts at 0.
    explicit Chat(engine::Language language = engine::Language::English) {
        test::StartGame(language);
        test::LogInRole();
        chat.FirstInGame = false;
        GameEvent::AddListener(IChatUI_Event::AddChatDetailMsg, {this, &Chat::OnNews});
    }
    void OnNews() { ++news; }
    // The card is that of the partner even when isOwn is set: IsSender then tells that the message
    // went to this person instead of coming from them.
    void Private(std::uint32_t uin, const char* name, const char* text, bool isOwn = false) {
        net::CSChatItemData item = Words(Card(uin, name, 1), text, net::CS_CHAT_PRIATE);
        item.IsSender = isOwn;
        Say(item);
    }
    static std::vector<std::string> Texts(const ChatSys::Messages& messages) {
        std::vector<std::string> texts;
        for (const ChatData& message : messages) texts.push_back(message.chatText);
        return texts;
    }
};

TEST_F(Chat, FilesEachMessageUnderItsChannelOrPartner) {
    Say(Words(Card(2, "Tom", 1), "hello"));
    Say(Words(Card(sample::kMe, "Hanna", 2), "mine"));
    Say(Words(Card(2, "Tom", 1), ""));
    EXPECT_EQ(news, 2);  // an empty one is none
    Private(3, "Mira", "psst");
    Private(3, "Mira", "yes?", true);

    EXPECT_EQ(Texts(chat.GetChatData(net::CS_CHAT_WORLD)), (std::vector<std::string>{"hello", "mine"}));
    EXPECT_EQ(Texts(chat.GetPrivateChatData(3)), (std::vector<std::string>{"psst", "yes?"}));
    // The home page mixes channels and conversations, in the order in which the messages came.
    EXPECT_EQ(Texts(chat.GetHomePageChatData()), (std::vector<std::string>{"hello", "mine", "psst", "yes?"}));
    // This item came in with Mira's card, yet its sender must be the player, and Mira is still
    // found as the partner.
    const ChatData& own = chat.GetPrivateChatData(3)[1];
    EXPECT_TRUE(own.isSelfSend);
    EXPECT_EQ(own.senderData.roleId, sample::kMe);
    EXPECT_EQ(own.Partner().roleName, "Mira");

    // Own messages are never unread.
    EXPECT_EQ(chat.UnReadCount(0, net::CS_CHAT_WORLD), 1);
    EXPECT_EQ(chat.UnReadCount(0, net::CS_CHAT_MATCH_ROOM), 0);
    // With a partner given, the count is that of the conversation: of its two messages only "psst"
    // came from Mira.
    EXPECT_EQ(chat.UnReadCount(3, 0), 1);
    chat.RemoveUnRead(3, chat.GetPrivateChatData(3)[0].chatId);
    EXPECT_EQ(chat.UnReadCount(3, 0), 0);
    EXPECT_EQ(chat.GetChannalListDataByName("Mira").chatText, "yes?");
    // Beginnings match without regard to case or a blank at the end; "ira" stands inside the name
    // and finds nothing, which shows as role 0.
    for (const char* beginning : {"mira", "MI "}) EXPECT_EQ(chat.GetChannalListDataByName(beginning).chatText, "yes?");
    EXPECT_EQ(chat.GetChannalListDataByName("ira").roleID, 0u);
    chat.OnRoleLogout();
    EXPECT_TRUE(chat.GetHomePageChatData().empty());
}

TEST_F(Chat, KeepsTheLatestOfAChannelAndAllOfAConversation) {
    for (int i = 0; i < 70; ++i) {
        Say(Words(Card(2, "Tom", 1), "world " + std::to_string(i)));
        Private(3, "Mira", "psst");
    }
    const ChatSys::Messages& world = chat.GetChatData(net::CS_CHAT_WORLD);
    // Of 70 messages, 0 to 69, the last 61 stay, so the oldest left is number 9. An assertion is
    // needed here because front() of an empty list is undefined.
    ASSERT_EQ(world.size(), 61u);
    EXPECT_EQ(world.front().chatText, "world 9");
    EXPECT_EQ(chat.GetPrivateChatData(3).size(), 70u);
    // RemoveUnRead picks a message by its chatId, so two with the same id could not be told apart.
    std::set<std::uint32_t> ids;  // all of one second
    for (const ChatData& message : world) ids.insert(message.chatId);
    EXPECT_EQ(ids.size(), world.size());
}

// After each login the server tells what was said last.
TEST_F(Chat, TakesNothingTwiceWhenTheConnectionIsBack) {
    // The doubled "ok" is meant: two equal messages in a row are both real, so a repetition cannot
    // be known by its text alone.
    const auto hear = [&] {
        Private(3, "Mira", "ok");
        Private(3, "Mira", "ok");
        Say(Words(Card(2, "Tom", 1), "hello"));
    };
    hear();
    for (int login = 0; login < 2; ++login) {
        // What is heard after a login is matched against what is already there: six times "ok" in
        // three rounds still makes two.
        chat.HandleRoleLogin(CSMsgResult::NoError, std::make_shared<net::CSRoleLoginRes>());
        hear();
    }
    EXPECT_EQ(Texts(chat.GetPrivateChatData(3)), (std::vector<std::string>{"ok", "ok"}));
    EXPECT_EQ(Texts(chat.GetHomePageChatData()), (std::vector<std::string>{"ok", "ok", "hello"}));
    // Both known ones have been matched by now, so a further "ok" is a new message and the third
    // of the conversation.
    Private(3, "Mira", "ok");
    EXPECT_EQ(chat.GetPrivateChatData(3).size(), 3u);
}

TEST_F(Chat, ForgetsTheRoomWithTheRoom) {
    sample::Enter(sample::Room(net::MatchTypeMatch, 2));
    Say(Words(Card(2, "Tom", 1), "ready?", net::CS_CHAT_MATCH_ROOM));
    Say(Words(Card(2, "Tom", 1), "hello"));
    sample::Enter(sample::Room(net::MatchTypeMatch, 3));  // somebody joined
    EXPECT_EQ(chat.GetChatData(net::CS_CHAT_MATCH_ROOM).size(), 1u);
    EXPECT_EQ(chat.UnReadCount(0, net::CS_CHAT_MATCH_ROOM), 1);
    // An empty room means that the player has left. The room's messages go from the home page too,
    // and their unread count with them, but the world's stay.
    sample::Enter({});
    EXPECT_TRUE(chat.GetChatData(net::CS_CHAT_MATCH_ROOM).empty());
    EXPECT_EQ(Texts(chat.GetHomePageChatData()), std::vector<std::string>{"hello"});
    EXPECT_EQ(chat.UnReadCount(0, net::CS_CHAT_MATCH_ROOM), 0);
    EXPECT_EQ(chat.UnReadCount(0, net::CS_CHAT_WORLD), 1);
}

TEST(ChatLink, ReadsWhatItWrites) {
    EXPECT_EQ(ChatLinkParam::BuildLinkChatInfo(LinkType::Team, "empty", 1234, 7, 1, 3), "[2|empty|1234|7|1|3]");
    // Apart from the first, each case gives an empty text: a name that holds a bar makes seven
    // parts instead of six, and the twenty digits do not fit even into 64 bits.
    const struct {
        const char *token, *text;
    } cases[] = {
        {"[1|Sword|77|1|0|5]", "[Sword]"},
        {"[2|empty|1|2|3|4]", ""},
        {"[1|a|b|1|2|3|4]", ""},
        {"[300|x|1|2|3|4]", ""},
        {"[1|x|1|2|3|99999999999999999999]", ""},
        {"", ""},
    };
    for (const auto& [token, text] : cases) {
        ChatLinkParam link;
        link.InitParam(token, {});
        EXPECT_EQ(link.GetText(), text) << token;
    }
}

// Members go in reverse order, so line is destroyed before the field and the window it works on.
// It is made in the body because the placeholder must hang below the window first.
struct ChatLine : Chat {
    engine::Ref<engine::Node> window = engine::Node::Create("Line", &UISys::Mgr().RootCanvas()->Owner());
    engine::Ref<engine::InputField> field = window->Add<engine::InputField>();
    engine::Own<ChatInputMgr> line;

    explicit ChatLine(engine::Language language = engine::Language::English) : Chat(language) {
        engine::Node::Create(engine::InputField::kPlaceholder, window)->Add<engine::Label>();
        line = engine::Make<ChatInputMgr>(field, engine::Node::Create("Shown", window)->Add<RichTextItem>());
    }
};

TEST_F(ChatLine, SendsTheTokenOfALinkWhoseNameStandsUnchanged) {
    const std::string token = "[1|Sword|77|3|0|5]";
    field->SetText("take ");
    line->AddInput(token, "Sword");
    line->AddInput(token, "Sword");  // once is enough
    // Unlike the link, an expression may be repeated.
    line->AddInput("[happy]", "[happy]");
    line->AddInput("[happy]", "[happy]");
    EXPECT_EQ(field->Text(), "take Sword[happy][happy]");
    EXPECT_EQ(line->GetInputInfo(), "take " + token + "[happy][happy]");
    // One letter less breaks the tie between name and token. Typing the letter again gives the
    // same text but no link.
    field->SetText("take Swor");
    field->SetText("take Sword");
    EXPECT_EQ(line->GetInputInfo(), "take Sword");

    // A token put aside while no line was open is taken up by InitInput, which shows the name and
    // keeps the token for sending.
    chat.AddUnSendText(ChatInputType::Chat, token);
    line->InitInput(net::CS_CHAT_WORLD);
    EXPECT_EQ(field->Text(), "Sword");
    EXPECT_EQ(line->GetInputInfo(), token);
}

TEST_F(ChatLine, TakesNoEmojiOfTheKeyboard) {
    // The four escaped bytes are one UTF-8 character and must go together. The literal ends well
    // only because z is no hexadecimal digit; a letter from a to f would be read as part of the
    // last escape.
    field->SetText("a\xF0\x9F\x98\x80z");
    EXPECT_EQ(field->Text(), "az");
}

struct ShortChatLine : ChatLine {
    ShortChatLine() : ChatLine(engine::Language::Japanese) {}
};
TEST_F(ShortChatLine, TakesNoMoreThanItMaySend) {
    // 45 and the 7 of "[happy]" would make 52, so it is refused as a whole and not cut; the 5 of
    // "[sad]" just reach 50.
    field->SetText(std::string(45, 'a'));
    line->AddInput("[happy]", "[happy]");
    EXPECT_EQ(field->Text().size(), 45u);
    line->AddInput("[sad]", "[sad]");
    EXPECT_EQ(field->Text().size(), 50u);
}

}  // namespace
