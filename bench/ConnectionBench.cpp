// From bytes in a connection's receive ring to the handler of their message.
#include <benchmark/benchmark.h>

#include "core/GameEvent.h"
#include "net/GameClientBase.h"
#include "net/GameClientImp.h"
#include "protocol/Account.h"

namespace {

constexpr int kPackets = 2000, kPacketSize = 200;

// A socket without a network: it says it is connected, accepts and drops what is sent, and
// receives from a ring in memory that the benchmark fills.
struct RingSocket : IClientSocket {
    RingBuffer ring{512000};
    SockEventDelegate handler;
    std::string none;
    bool IsConnected() const override { return true; }
    std::int32_t LastSockError() const override { return 0; }
    const std::string& LastErrDesc() const override { return none; }
    void RegEventHandle(SockEventDelegate handler) override { this->handler = std::move(handler); }
    bool Connect(const std::string&, std::int32_t, std::int32_t, std::int32_t) override { return true; }
    void Close() override {}
    void Shutdown() override {}
    bool Send(std::span<const std::uint8_t>) override { return true; }
    std::int32_t Recv(std::span<std::uint8_t> buf) override { return ring.FetchData(buf); }
    void Update() override {}
    void LateUpdate() override {}
};

// Keeps the client it makes, and a plain pointer to the socket that now belongs to that client.
// The pointer is null until CreateTcpClient has run and is valid only as long as the client lives.
struct RingFactory : IGameClientFactory {
    RingSocket* socket = nullptr;
    engine::Own<GameClientImp> client;
    engine::Ref<IGameClient> CreateTcpClient(const NetClientConfig& config) override {
        auto ring = std::make_unique<RingSocket>();
        // Taken before the move, which leaves `ring` empty.
        socket = ring.get();
        client = engine::Make<GameClientImp>(config, std::move(ring));
        return client.get();
    }
    engine::Ref<IGameClient> CreateKcpClient(const NetClientConfig&) override { return nullptr; }
    void FreeClient(engine::Ref<IGameClient>) override {}
};

struct Client : GameClientBase {
    static engine::Own<Client> Make() { return Create<Client>(); }
    void SetHeatbeatParam() override {}
    void OnConnected(bool) override {}
    void OnShowReconnectConfirm(std::int32_t) override {}
};

struct Listener : engine::Ending {
    std::int64_t count = 0;
    // Only a message with text counts, so one that arrives empty shows up as lost at the end.
    void Hear(CSMsgResult, std::shared_ptr<const net::CSGMRes> msg) { count += !msg->msg.empty(); }
};

void PacketFromRingToHandler(benchmark::State& state) {
    GameEvent::Init();
    auto factory = std::make_shared<RingFactory>();
    // Registered before Connect, which has to get its client here: the lines below use
    // `factory->socket`.
    DGameClientFactory::RegistImp(factory);
    engine::Own<Client> client = Client::Make();
    client->SetEncryptKey("benchmark");
    client->Connect("ring", 1, false);
    // RingSocket::Connect raises no event, so the benchmark reports the connection itself, through
    // the handler that was registered with the socket.
    factory->socket->handler(SocketEventType::EventConnected);
    Listener listener;
    client->RegCmdHandle({&listener, &Listener::Hear});

    // 200 - 16 - 4 - 1 - 4 leaves 175 characters of text, and the other 25 bytes go to the rest of
    // the packet. The size check below stops the run if this sum no longer holds.
    net::CSPkg packet = ProtoUtil::BuildCSMsg(net::CSGMRes{.msg = std::string(kPacketSize - 16 - 4 - 1 - 4, 'x')});
    ProtoBase::PbWriteBuf buffer(1000);
    packet.pack(buffer);
    if (buffer.getUsedSize() != kPacketSize) return state.SkipWithError("the packet has another size");
    PacketEnvelope envelope;
    envelope.SetEncryptKey("benchmark");
    std::vector<std::uint8_t> frame(1000), frames;
    for (int i = 0; i < kPackets; ++i) {
        // `frame` is used again for every packet, and only its first `length` bytes belong to the
        // current one.
        std::uint16_t length = envelope.EncPacketBuff(buffer.usedData(), frame);
        frames.insert(frames.end(), frame.begin(), frame.begin() + length);
    }
    for (auto _ : state) {
        // All 2000 frames go in at once, so a ring of 512000 bytes has room for at most 256 bytes
        // a frame.
        factory->socket->ring.PushData(frames);
        while (factory->socket->ring.GetDataLen() > 0) factory->client->Update();
        // An empty ring does not prove that every message was handed on. These 20 further updates
        // suffice for a client that handles 100 in each.
        for (int rest = 0; rest < kPackets / 100; ++rest) factory->client->Update();
    }
    if (listener.count != state.iterations() * kPackets) state.SkipWithError("packets got lost");
    state.SetItemsProcessed(state.iterations() * kPackets);
}
BENCHMARK(PacketFromRingToHandler);

}  // namespace
