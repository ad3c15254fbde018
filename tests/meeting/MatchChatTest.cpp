// What the players of a match say to each other before it begins and when it is over.
#include "Game.h"
#include "battle/BattleChatMgr.h"
#include "battle/InMatch.h"
#include "engine/InputField.h"
#include "engine/RecyclingList.h"
#include "events/IBattleUI.h"

using namespace net;

namespace {

// The two chats share their inner paths and differ only in the prefix, so Say takes the prefix and
// adds the rest. Touch runs 0.1 seconds after the click, which is enough for a line to go to the
// server and come back before the next check.
struct MatchChatTest : test::InMatch {
    static constexpr const char *kWaiting = "BattleMainUI/m_tfWait/BattleWaitPlayerUI/m_tfChatNode/WaitRoomChatWidget/",
                                *kResult = "BattleResultUI/m_tfChatNode/BattleResultChatWidget/";
    void Touch(const std::string& path) {
        test::Click(path);
        Run(0.1);
    }
    void Say(const std::string& chat, const std::string& text) {
        test::Shown(chat + "m_goInputNode/m_inputChat")->Get<engine::InputField>()->SetText(text);
        Touch(chat + "m_goInputNode/m_btnSend");
    }
    // A type without a list counts as no lines, so a test may ask before anybody has spoken.
    std::size_t Said(std::int32_t type) {
        const auto* lines = battle()->ChatMgr().GetBattleChatList(type);
        return lines ? lines->size() : 0;
    }
};

TEST_F(MatchChatTest, BeforeAMatchOneLineEveryTwoSeconds) {
    WaitForPlayers();
    const std::string chat = kWaiting;
    Touch(chat + "Buttons/m_btnChat");
    Say(chat, std::string(256, 'x'));
    EXPECT_EQ(Tip(), Text(20070025));
    Say(chat, "Hello");
    // Exactly one: the 256 letters were not sent, and their refusal did not start the wait either.
    ASSERT_EQ(Said(CS_BATTLE_CHAT_TYPE_PREPARE), 1u);
    EXPECT_EQ(test::Shown(chat + "m_goInputNode/m_inputChat")->Get<engine::InputField>()->Text(), "") << "it is sent";
    const auto phrase = test::Shown(chat + "m_goInputNode")->FindDeep("m_tfWordsContent")->Child(1);
    test::Click(test::ScreenPoint(*phrase));
    Run(0.1);
    EXPECT_EQ(Said(CS_BATTLE_CHAT_TYPE_PREPARE), 1u) << "too soon";
    // With the two short runs before it this makes 2.2 seconds since "Hello", so the same phrase
    // may go now.
    Run(2);
    const auto line = test::Shown(chat + "m_goInputNode/m_inputChat")->Get<engine::InputField>();
    // A ready phrase is sent past the input field, so what is half written there has to stay.
    line->SetText("I have se");
    test::Click(test::ScreenPoint(*phrase));
    Run(0.1);
    EXPECT_EQ(Said(CS_BATTLE_CHAT_TYPE_PREPARE), 2u);
    EXPECT_EQ(line->Text(), "I have se");
    GameEvent::Get<IBattleUI>()->AddInput("[happy]", "[happy]");
    EXPECT_EQ(line->Text(), "I have se[happy]");
    EXPECT_EQ(test::Shown(chat + "m_scrollViewChatList")->Get<engine::RecyclingList>()->Count(), 2);

    match->Begin();
    Run(0.2);
    EXPECT_FALSE(test::Shown(chat));
}

TEST_F(MatchChatTest, AfterAMatchADotMarksWhatIsUnread) {
    StartMatch();
    match->End(CS_PLAYER_SIDE_CIVILIAN, BATTLE_FIN_TIMEOUT);
    Run(14);
    const std::string chat = kResult, dot = chat + "Buttons/m_btnChat/m_tfRedChat";
    EXPECT_FALSE(test::Shown(dot));
    // Sent through the manager and not the widget: the panel stays closed, and the line counts as
    // unread.
    battle()->ChatMgr().BattleChatReq(CS_BATTLE_CHAT_TYPE_RESULT, "Well played!");
    Run(0.1);
    EXPECT_TRUE(test::Shown(dot));
    Touch(chat + "Buttons/m_btnChat");
    EXPECT_FALSE(test::Shown(dot));
    Say(chat, "Another round?");
    // One line from the manager and one typed here.
    EXPECT_EQ(Said(CS_BATTLE_CHAT_TYPE_RESULT), 2u);
    EXPECT_FALSE(test::Shown(dot)) << "it is read at once";
}

}  // namespace
