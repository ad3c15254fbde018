/*
 * Drives MsgDispatcher by itself, then BGameClient on a connection without a network. The fixtures
 * turn what handlers hear into text lines, and the list is emptied when it is read, so a check
 * sees just what came since the last one. First packets go straight into NotifyMsg, and Update
 * lets pending requests run out. Later a packet is packed to bytes and handed to the receive
 * handler kept by the fake client, which shows whether the base, the game or both get it.
 */
#include "Support.h"
#include "core/BLogger.h"
#include "core/GameEvent.h"
#include "core/LogHandlers.h"
#include "events/ICommUI.h"
#include "net/BGameClient.h"
#include "net/MsgDispatcher.h"
#include "net/ProtoUtil.h"
#include "protocol/Account.h"
#include "protocol/Map.h"

namespace {

using namespace net;

struct DispatcherTest : testing::Test, engine::Ending {
    std::vector<std::string> heard;
    MsgDispatcher dispatcher;

    DispatcherTest() {
        GameEvent::Init();
        GameEvent::AddListener(ICommUI_Event::FinWaitUI, {this, &DispatcherTest::OnFinWait});
    }
    void OnFinWait(std::uint32_t echo) { heard.push_back("wait " + std::to_string(echo) + " over"); }
    void Reply(CSMsgResult result, std::shared_ptr<const CSGMRes> msg) {
        // A null message means that the request ended without a reply; the number then says how.
        heard.push_back(msg ? "reply " + msg->msg : "result " + std::to_string(static_cast<int>(result)));
    }
    void Notified(CSMsgResult, std::shared_ptr<const CSGMRes> msg) { heard.push_back("notified " + msg->msg); }
    void OnlyOnce(CSMsgResult, std::shared_ptr<const CSGMRes>) {
        heard.push_back("once");
        // Both changes happen while NotifyMsg is still calling handlers: the removal must not
        // upset that round, and the newcomer must not hear the packet that is being delivered.
        dispatcher.RmvCmdHandle({this, &DispatcherTest::OnlyOnce});
        dispatcher.RegCmdHandle({this, &DispatcherTest::Notified});  // hears the next one
    }
    void Throws(CSMsgResult, std::shared_ptr<const CSGMRes>) {
        heard.push_back("throws");
        throw std::runtime_error("a handler's fault");
    }
    void Deliver(std::uint32_t echo, std::string text) {
        CSPkg packet = ProtoUtil::BuildCSMsg(CSGMRes{.msg = std::move(text)});
        packet.Head.Echo = echo;
        dispatcher.NotifyMsg(packet);
    }
    std::vector<std::string> Heard() { return std::exchange(heard, {}); }
    using Lines = std::vector<std::string>;
};

TEST_F(DispatcherTest, ARequestEndsOnceWithItsOwnReply) {
    const CSMsgDelegate reply{this, &DispatcherTest::Reply};
    dispatcher.RegSeqHandle(1, reply);
    dispatcher.RegCmdHandle({this, &DispatcherTest::Notified});
    Deliver(2, "other");
    EXPECT_EQ(Heard(), Lines{"notified other"});
    // A reply must match in echo and in command. This packet has no effect, and request 1 stays
    // pending, which is why "mine" can still end it.
    CSPkg wrong = ProtoUtil::BuildCSMsg(CSHeatBeatRes{});
    wrong.Head.Echo = 1;
    dispatcher.NotifyMsg(wrong);
    EXPECT_EQ(Heard(), Lines{}) << "the right echo, but another command";
    Deliver(1, "mine");
    // Command handlers come first, then the wait ends, then the request's own handler runs.
    EXPECT_EQ(Heard(), (Lines{"notified mine", "wait 1 over", "reply mine"}));
    Deliver(1, "again");
    EXPECT_EQ(Heard(), Lines{"notified again"});

    dispatcher.RegSeqHandle(5, reply);
    dispatcher.RegSeqHandle(261, reply);  // the same slot
    // 261 is 5 + 256. The newcomer pushes out the older request, which ends with a null message
    // and result 3 instead of being forgotten.
    EXPECT_EQ(Heard(), (Lines{"wait 5 over", "result 3"}));

    dispatcher.RegSeqHandle(6, {this, &DispatcherTest::Throws});
    // The exception leaves NotifyMsg, yet request 6 must be gone by then: the 400 frames below end
    // 261 alone, and "throws" does not come twice.
    EXPECT_THROW(Deliver(6, ""), std::runtime_error);
    for (int i = 0; i < 400; ++i) {
        test::Frames(1);
        dispatcher.Update();
    }
    EXPECT_EQ(Heard(), (Lines{"notified ", "wait 6 over", "throws", "wait 261 over", "result 3"}));
}

TEST_F(DispatcherTest, TimesOutInTheFirstSweepAfterItsTime) {
    dispatcher.SetTimeout(2);
    dispatcher.RegSeqHandle(7, {this, &DispatcherTest::Reply});
    const float start = engine::Clock::UnscaledTime();
    while (heard.empty() && engine::Clock::UnscaledTime() < start + 5) {
        test::Frames(1);
        dispatcher.Update();
    }
    EXPECT_GT(engine::Clock::UnscaledTime(), start + 2);
    // Requests are checked in sweeps, so the end may come somewhat late, but within 27 frames:
    // before 2 + 0.45 seconds.
    EXPECT_LT(engine::Clock::UnscaledTime(), start + 2 + 27 / 60.0f);
}

TEST_F(DispatcherTest, HandlersComeAndGoWhileTheyAreCalled) {
    dispatcher.RegCmdHandle({this, &DispatcherTest::OnlyOnce});
    Deliver(0, "a");
    EXPECT_EQ(Heard(), Lines{"once"});
    Deliver(0, "b");
    EXPECT_EQ(Heard(), Lines{"notified b"});
}

// The framework's client on a connection that only exists here.
struct Wire : IGameClient {
    GameClientEventHandle::OnRecvData receive;
    std::vector<std::pair<std::size_t, bool>> sent;
    bool Connect(const std::string&, std::int32_t) override { return true; }
    void Close() override {}
    void SetSimpleEncKey(std::uint32_t) override {}
    void SetEncryptKey(std::string_view) override {}
    bool SendCsMsg(std::span<const std::uint8_t> packet, bool simpleEnc) override {
        sent.emplace_back(packet.size(), simpleEnc);
        return true;
    }
    void RegEventConnected(GameClientEventHandle::OnConnected) override {}
    void RegEventConnectFail(GameClientEventHandle::OnConnectFail) override {}
    void RegEventClosed(GameClientEventHandle::OnClosed) override {}
    void RegEventRecvData(GameClientEventHandle::OnRecvData handler) override { receive = std::move(handler); }
};

struct BaseClientTest : testing::Test, engine::Ending {
    Wire wire;
    // Points to wire, as base points to connection; in this order each is built after what it uses
    // and destroyed before it.
    DClientConnection connection{&wire};
    BGameClient base{&connection};
    std::vector<std::string> heard;

    BaseClientTest() { connection.RegEventRecvData({this, &BaseClientTest::OnGame}); }
    // The used size tells where the game would start to read: 0 is the beginning of the packet.
    void OnGame(ProtoBase::PbReadBuf& data) { heard.push_back("game at " + std::to_string(data.getUsedSize())); }
    void OnMove(CSMsgResult, std::shared_ptr<const CSMapNotifyMoveData>) { heard.push_back("base"); }
    template <class Pkg> std::vector<std::string> Receive(const Pkg& packet) {
        ProtoBase::PbWriteBuf written(1000);
        packet.pack(written);
        ProtoBase::PbReadBuf read(written.usedData());
        wire.receive(read);
        return std::exchange(heard, {});
    }
    using Lines = std::vector<std::string>;
};

TEST_F(BaseClientTest, TakesWhatItIsRegisteredFor) {
    const CSPkg full = BProtoUtil::BuildCSMsg(CSMapNotifyMoveData{});
    const CSMiniPkg mini = BProtoUtil::BuildMiniMsg(CSMapNotifyMoveData{});
    const CSMsgDelegate handler{this, &BaseClientTest::OnMove};
    EXPECT_EQ(Receive(full), Lines{"game at 0"});
    base.Dispatcher().RegCmdHandle(handler, false);
    // Registering twice must not call the handler twice, and the one removal below is enough to
    // take it out.
    base.Dispatcher().RegCmdHandle(handler, false);
    EXPECT_EQ(Receive(full), Lines{"base"});
    EXPECT_EQ(Receive(mini), Lines{"base"});
    base.Dispatcher().RmvCmdHandle(handler);
    // With true the packet goes on to the game after the base; with false it ends at the base.
    base.Dispatcher().RegCmdHandle(handler, true);
    EXPECT_EQ(Receive(full), (Lines{"base", "game at 0"})) << "the game reads from the beginning";
    EXPECT_TRUE(base.SendCSMsg(mini));
    EXPECT_TRUE(wire.sent.at(0).second);
    base.Destroy();
    EXPECT_EQ(Receive(full), Lines{"game at 0"});
}

}  // namespace
