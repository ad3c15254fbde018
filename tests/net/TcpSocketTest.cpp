/*
 * Checks a byte ring and a non-blocking client socket over real loopback connections within one
 * process. Pump drives the client by alternating a frame of the engine loop with an Update, and
 * the events it raises are collected in order. The tests play the server themselves with accept4,
 * read and write between pumps, so neither side may block.
 */
#include "net/TcpSocket.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include "Support.h"

namespace {

std::vector<std::uint8_t> Text(std::string_view text) { return {text.begin(), text.end()}; }

TEST(RingBuffer, KeepsOneSlotFreeAndWrapsAround) {
    RingBuffer ring(8);
    std::vector<std::uint8_t> out(10);
    // The returned count sets the string's length, so a short or empty fetch shows up as a shorter
    // string.
    auto fetch = [&](int most) { return std::string(out.begin(), out.begin() + ring.FetchData(std::span(out).first(most))); };
    EXPECT_TRUE(ring.PushData(Text("abcdefg")));
    EXPECT_FALSE(ring.PushData(Text("h")));
    EXPECT_EQ(fetch(5), "abcde");
    EXPECT_TRUE(ring.PushData(Text("hijk")));  // crosses the end
    EXPECT_EQ(ring.GetDataLen(), 6);
    // Two held bytes plus four new ones make 6 of the 7 usable places. Storing "l" alone would
    // surface in the next fetch.
    EXPECT_FALSE(ring.PushData(Text("lm"))) << "all or nothing";
    EXPECT_EQ(fetch(10), "fghijk");
    EXPECT_EQ(fetch(10), "");
    EXPECT_FALSE(RingBuffer(0).PushData(Text("a")));
}

// A plain listener, as simple as can be. With `full` it takes no connection: attempts hang.
struct Listener {
    int socket = ::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0), visitor = -1;
    std::vector<int> filling;
    sockaddr_in address{};
    // Port 0 lets the system pick a free port, which getsockname then writes back into address for
    // Port() and the filling connects.
    explicit Listener(bool full = false) {
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        bind(socket, reinterpret_cast<sockaddr*>(&address), size);
        getsockname(socket, reinterpret_cast<sockaddr*>(&address), &size);
        listen(socket, full ? 0 : 10);
        // These connections are not accepted, so they occupy the queue that a backlog of 0 keeps
        // tiny. Being non-blocking, connect returns even when its attempt hangs.
        for (int i = 0; full && i < 3; ++i) {
            filling.push_back(::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0));
            connect(filling.back(), reinterpret_cast<sockaddr*>(&address), size);
        }
    }
    ~Listener() {
        for (int open : filling) close(open);
        if (visitor >= 0) close(visitor);
        close(socket);
    }
    int Port() const { return ntohs(address.sin_port); }
};

struct TcpSocketTest : testing::Test, engine::Ending {
    TcpSocket tcp{1 << 20, 1 << 16};
    std::vector<SocketEventType> events;
    TcpSocketTest() { tcp.RegEventHandle({this, &TcpSocketTest::OnEvent}); }
    void OnEvent(SocketEventType event) { events.push_back(event); }
    void Pump(double seconds) {
        // Rounding can leave a tiny positive rest, so a call may run one frame more than the
        // division suggests.
        for (double left = seconds; left > 0; left -= 0.1) {
            engine::Loop::Instance().Frame(0.1);
            tcp.Update();
        }
    }
};
using enum SocketEventType;

TEST_F(TcpSocketTest, MovesBytesBothWaysAndReportsTheEndOnce) {
    Listener listener;
    ASSERT_TRUE(tcp.ConnectSocket("localhost", listener.Port(), 5, 3));
    EXPECT_FALSE(tcp.ConnectSocket("localhost", listener.Port(), 5, 3)) << "one is under way";
    Pump(0.5);
    EXPECT_EQ(events, std::vector{EventConnected});
    // The system completes the handshake from the listen queue, which is why the client was
    // connected before this accept.
    listener.visitor = accept4(listener.socket, nullptr, nullptr, SOCK_NONBLOCK);

    // More than the system's buffers hold: the send goes on until all bytes are out.
    std::vector<std::uint8_t> sent(1'000'000), got;
    // The second term breaks the period of 256: index 256 gives 1793, stored as 1, while index 0
    // gives 0. Misplaced blocks therefore show.
    for (std::size_t i = 0; i < sent.size(); ++i) sent[i] = static_cast<std::uint8_t>(i * 7 + i / 251);
    ASSERT_TRUE(tcp.Send(sent));
    // The cap on rounds turns a stalled transfer into a failed comparison instead of an endless
    // loop.
    for (int i = 0; i < 1000 && got.size() < sent.size(); ++i) {
        Pump(0.1);
        std::uint8_t piece[65536];
        for (ssize_t count; (count = read(listener.visitor, piece, sizeof piece)) > 0;) got.insert(got.end(), piece, piece + count);
    }
    EXPECT_TRUE(got == sent);

    ASSERT_EQ(write(listener.visitor, "hello", 5), 5);
    // The exchange leaves -1 behind, so the destructor does not close the same descriptor twice.
    close(std::exchange(listener.visitor, -1));
    Pump(1);
    std::uint8_t answer[10];
    EXPECT_EQ(tcp.Recv(answer), 5) << "what came before the end is kept";
    EXPECT_EQ(events, (std::vector{EventConnected, EventDisconnected}));
    EXPECT_FALSE(tcp.Connected());
}

TEST_F(TcpSocketTest, TellsWhyAConnectFails) {
    EXPECT_FALSE(tcp.ConnectSocket("no.such.host.invalid", 80, 5, 3));
    EXPECT_EQ(events, std::vector{EventConnectFail}) << "known inside the call";

    events.clear();
    // The call succeeds because the attempt has merely started; the refusal arrives in a later
    // frame.
    EXPECT_TRUE(tcp.ConnectSocket("127.0.0.1", 1, 5, 3));
    engine::Loop::Instance().Frame(0.1);
    EXPECT_EQ(tcp.LastSockError(), 10061) << "refused";
    Pump(10);
    EXPECT_EQ(events, std::vector{EventConnectFail}) << "only time-outs are tried again";
}

TEST_F(TcpSocketTest, TriesAgainAfterTimeOutsAndGivesUpOnce) {
    Listener full(true);
    ASSERT_TRUE(tcp.ConnectSocket("127.0.0.1", full.Port(), 5, 3));
    // With 5 and 3 passed, the product is 15 seconds: silence is expected for 14.9, then a single
    // failure.
    Pump(14.9);
    EXPECT_TRUE(events.empty());
    Pump(20);
    EXPECT_EQ(events, std::vector{EventConnectFail});
}

TEST_F(TcpSocketTest, NothingArrivesFromAClosedConnection) {
    Listener listener;
    ASSERT_TRUE(tcp.ConnectSocket("127.0.0.1", listener.Port(), 5, 3));
    Pump(0.5);
    listener.visitor = accept4(listener.socket, nullptr, nullptr, SOCK_NONBLOCK);
    ASSERT_EQ(write(listener.visitor, "late", 4), 4);
    // "late" was written to the first connection, so it must not turn up in the second. Closing
    // from this side raises no EventDisconnected.
    tcp.Close();
    ASSERT_TRUE(tcp.ConnectSocket("127.0.0.1", listener.Port(), 5, 3));
    Pump(0.5);
    std::uint8_t answer[10];
    EXPECT_EQ(tcp.Recv(answer), 0);
    EXPECT_EQ(events, (std::vector{EventConnected, EventConnected}));
}

}  // namespace
