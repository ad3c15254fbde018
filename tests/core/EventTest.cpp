/*
 * Sends events to small listener objects and reads the order of delivery from the text each of
 * them collects. Handlers are added and removed through GameEvent, and DEventDispatcher::Send
 * calls them in the order they were added. Much of it concerns changes made while a delivery is
 * running: they take effect when it ends, even if it ends by an exception. The last test covers
 * the typed interfaces that GameEvent::Init creates, through which a method call becomes an event
 * with arguments.
 */
#include "Support.h"
#include "core/DLogger.h"
#include "core/LogHandlers.h"
#include "events/IBattleUI.h"
#include "events/IChatUI.h"
#include "events/IFriendUI.h"
#include "events/ILoginUI.h"
#include "social/ChatData.h"

namespace {

// Each method adds its own mark to heard, so the text shows who was called and in what order. The
// Ending base lets a handler notice that its listener has ended.
struct Listener : engine::Ending {
    std::string heard;
    Listener* other = nullptr;
    void First() { heard += "1"; }
    void Second() { heard += "2"; }
    void Leave() {
        heard += "L";
        GameEvent::RemoveListener(IBattleUI_Event::StartVote, {this, &Listener::Leave});
    }
    void Invite() {
        heard += "I";
        GameEvent::AddListener(IBattleUI_Event::StartVote, {this, &Listener::Second});
    }
    void Throw() {
        heard += "T";
        GameEvent::AddListener(IBattleUI_Event::StartVote, {this, &Listener::Second});
        throw std::runtime_error("listener");
    }
    // The test for "(" holds just on the first entry after a clear. The nested call sees "((" and
    // does not send again, which ends the recursion.
    void AgainOnce() {
        heard += "(";
        if (heard == "(") DEventDispatcher::Send(IBattleUI_Event::StartVote);
        heard += ")";
    }
    // The parameter is a copy, so changing it must not alter what the next listener receives.
    void Chat(ChatData data) { heard += data.chatText, data.chatText = "changed"; }
    void Detail(std::uint64_t id, std::string name) { heard += std::to_string(id) + name; }
};

class EventTest : public testing::Test {
protected:
    EventTest() {
        DLogger::SetLevel(20);
        DLogger::SetLogHandler(std::make_shared<GameLogHandler>());
    }
    // Clears heard first, so the result covers this delivery alone. If a listener throws, the
    // return is skipped and the test reads heard itself.
    std::string Send() {
        listener->heard.clear();
        DEventDispatcher::Send(IBattleUI_Event::StartVote);
        return listener->heard;
    }
    bool Add(void (Listener::*method)()) { return GameEvent::AddListener(IBattleUI_Event::StartVote, {listener.get(), method}); }
    void Remove(void (Listener::*method)()) { GameEvent::RemoveListener(IBattleUI_Event::StartVote, {listener.get(), method}); }
    engine::Own<Listener> listener = engine::Make<Listener>();
};

TEST_F(EventTest, NumbersTexts) {
    std::int32_t first = StringId::StringToHash("a.b");
    // Numbers are given out one after another, so a new text gets the next one. The first is not
    // compared with a constant because other texts may have been numbered earlier.
    EXPECT_EQ(StringId::StringToHash("a.c"), first + 1);
    EXPECT_EQ(StringId::StringToHash("a.b"), first);
    EXPECT_EQ(StringId::HashToString(first), "a.b");
    for (int unknown : {0, -1, 100000}) EXPECT_EQ(StringId::HashToString(unknown), "");
}

TEST_F(EventTest, CallsInOrderAndKnowsHandlersAgain) {
    Remove(&Listener::First);  // nobody ever listened: no message
    EXPECT_TRUE(Add(&Listener::First));
    EXPECT_TRUE(Add(&Listener::Second));
    test::ExpectLog("repeate add handler");
    // A handler is recognised by its object and method together. The repeated one is refused, so
    // First is still called once and the send yields "12".
    EXPECT_FALSE(Add(&Listener::First));
    EXPECT_EQ(Send(), "12");
    Remove(&Listener::First);
    EXPECT_EQ(Send(), "2");
    test::ExpectLog("delete handle failed, not exist, EvntId: IBattleUI.StartVote");
    Remove(&Listener::First);
}

TEST_F(EventTest, ChangesDuringADeliveryWaitForItsEnd) {
    Add(&Listener::Leave);
    Add(&Listener::Invite);
    Add(&Listener::First);
    // Leave removes itself and Invite adds Second, yet the running delivery still reaches First
    // and does not call Second. The next send finds Leave gone and Second at the end.
    EXPECT_EQ(Send(), "LI1");
    Remove(&Listener::Invite);
    EXPECT_EQ(Send(), "12");
}

TEST_F(EventTest, AFailingListenerEndsTheSendOnly) {
    Add(&Listener::Throw);
    Add(&Listener::First);
    // Throw adds Second before it fails, and First is never reached. The pending addition is still
    // applied afterwards, hence "12" once Throw is removed.
    EXPECT_THROW(Send(), std::runtime_error);
    EXPECT_EQ(listener->heard, "T");
    Remove(&Listener::Throw);
    EXPECT_EQ(Send(), "12");
}

TEST_F(EventTest, AnEventMayBeSentAgainFromItsOwnDelivery) {
    Add(&Listener::AgainOnce);
    Add(&Listener::First);
    // The outer call writes "(", the nested delivery adds "()" and "1", then the outer one closes
    // with ")" and goes on to First with "1".
    EXPECT_EQ(Send(), "(()1)1");
}

TEST_F(EventTest, ANewListenerAtTheAddressOfAnEndedOneIsAnother) {
    Add(&Listener::First);
    // Renew ends the old identity while the address stays the same. The old handler is neither
    // taken for a duplicate nor called, so "1" is heard once.
    listener->Renew();
    EXPECT_TRUE(Add(&Listener::First));
    EXPECT_EQ(Send(), "1");
}

TEST_F(EventTest, InterfacesCarryTheirArguments) {
    EXPECT_FALSE(GameEvent::Get<IChatUI>());
    GameEvent::Init();
    auto chat = GameEvent::Get<IChatUI>();
    ASSERT_TRUE(chat);
    engine::Own<Listener> second = engine::Make<Listener>();
    for (Listener* one : {listener.get(), second.get()}) {
        GameEvent::AddListener(IChatUI_Event::AddTeamNewChat, {one, &Listener::Chat});
        GameEvent::AddListener(IChatUI_Event::ShowPlayerDetail, {one, &Listener::Detail});
    }
    chat->AddTeamNewChat({.chatText = "hello "});
    chat->ShowPlayerDetail(7, "Ann");
    EXPECT_EQ(listener->heard, "hello 7Ann");
    EXPECT_EQ(second->heard, "hello 7Ann");

    second.reset();  // an ended listener is silent
    chat->ShowPlayerDetail(8, "Bob");
    EXPECT_EQ(listener->heard, "hello 7Ann8Bob");

    // Init may run once; a second call logs the failed assertion and throws.
    test::ExpectLog("assert failed");
    EXPECT_THROW(GameEvent::Init(), FatalError);
}

}  // namespace
