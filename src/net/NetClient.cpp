/*
 * Drives one connection from the socket's events and bytes to the event handler. Connect starts an
 * attempt, and OnSocketEvent turns its outcome into a state and a call to the handler. Update
 * pumps the socket and then has Receive cut the byte stream into frames, which the envelope
 * deciphers in place; SendMsg goes the other way through a buffer of its own. Handlers may close
 * or reopen the connection from within a call, so state and buffer positions are brought up to
 * date before the handler for connecting, closing or data runs.
 */
#include "net/NetClient.h"

#include <algorithm>

#include "core/BLogger.h"
#include "net/NetClientUtil.h"

using enum GameClientConnState;
using enum GameClientDisconnReason;

NetClient::NetClient(IGameClientEventHandle& eventHandle, std::unique_ptr<IClientSocket> socket, const NetClientConfig& config)
    : m_eventHandle(eventHandle), m_socket(std::move(socket)), m_config(config), m_recvBuff(config.m_recvBuffSize), m_sendEncBuff(config.m_sendBuffSize) {
    m_envelope.SetEncryptKey(config.encKey);
    m_socket->RegEventHandle({this, &NetClient::OnSocketEvent});
}

void NetClient::SetState(GameClientConnState state) {
    m_eConnState = state;
    BLogger::Error("client status: {0}", static_cast<int>(state));
}

bool NetClient::Connect(const std::string& serverHost, std::int32_t serverPort) {
    CloseClient();
    std::string host = NetClientUtil::HostFor(serverHost, serverPort);
    BLogger::Warning("start connect server[{0}:{1}]...", host, serverPort);
    SetState(StatusConnect);
    if (m_socket->Connect(host, serverPort, m_config.connTimeout, m_config.connRetryMaxNum)) {
        m_serevrHost = host;
        m_serverPort = serverPort;
        return true;
    }
    BLogger::Error("socket connect {0}:{1} failed", host, serverPort);
    // If the socket reported the failure through OnSocketEvent during the call, OnConnectFailed
    // has already closed up and left this state.
    if (m_eConnState == StatusConnect) {
        CloseConnect();
        SetState(StatusConnectFail);
    }
    return false;
}

void NetClient::CloseClient() {
    CloseConnect();
    SetState(StatusInit);
}

void NetClient::CloseConnect() {
    // Leftover bytes of the old connection must not be read as the beginning of the next one's
    // first frame.
    m_iRecvBuffHead = m_iRecvBuffTail = 0;
    m_lastDisconnReason = ReasonUnknown;
    m_envelope.RestartCounter();
    m_socket->Close();
}

bool NetClient::SendMsg(std::span<const std::uint8_t> packet, bool simpleEnc) {
    std::int32_t longest = simpleEnc ? PacketEnvelope::kMaxSimplePacket : PacketEnvelope::kMaxPacket;
    // Refused before enciphering, because the length field of a frame has just two bytes. The
    // connection stays as it is.
    if (packet.size() > static_cast<std::size_t>(longest)) {
        BLogger::Error("packet of {0} bytes is too long, at most {1}", packet.size(), longest);
        return false;
    }
    std::uint16_t length = simpleEnc ? m_envelope.EncSimplePacketBuff(packet, m_sendEncBuff) : m_envelope.EncPacketBuff(packet, m_sendEncBuff);
    return m_socket->Send({m_sendEncBuff.data(), length});
}

void NetClient::Update() {
    // Comes first, so that events raised in it have changed the state before Receive looks at it.
    m_socket->Update();
    Receive();
}

void NetClient::Receive() {
    struct Compact {  // also when a handler throws
        // Moves the undelivered rest to the front, which makes room for the next call. With frames
        // of 120 and 120 bytes delivered out of 300, the last 60 move to the start, the tail
        // becomes 60 and the head 0. After a handler has closed the connection both are 0, and
        // nothing moves.
        NetClient& client;
        ~Compact() {
            auto begin = client.m_recvBuff.begin();
            std::copy(begin + client.m_iRecvBuffHead, begin + client.m_iRecvBuffTail, begin);
            client.m_iRecvBuffTail -= std::exchange(client.m_iRecvBuffHead, 0);
        }
    } compact{*this};

    // A handler may close the connection or open it anew.
    for (int i = 0; i < m_iPeekMsgCntPerFrame && m_eConnState == StatusConnected && m_socket->IsConnected(); ++i) {
        m_iRecvBuffTail += m_socket->Recv(std::span(m_recvBuff).subspan(m_iRecvBuffTail));
        std::span<std::uint8_t> waiting = std::span(m_recvBuff).first(m_iRecvBuffTail).subspan(m_iRecvBuffHead);
        // A frame that the buffer can't hold would never become complete, so the envelope has to
        // reject its length instead of waiting.
        PacketEnvelope::Frame frame = m_envelope.Open(waiting, m_config.m_recvBuffSize - 1);
        if (!frame.error.empty()) {
            // After a bad frame the start of the next is unknown, so all waiting bytes are
            // dropped.
            m_iRecvBuffHead = m_iRecvBuffTail;
            m_socket->Shutdown();
            OnDisconnect(ReasonInvalidPkg);
            BLogger::Fatal("{0}", frame.error);
            return;
        }
        // The frame is still incomplete; its bytes wait for a later call.
        if (frame.length == 0) return;
        // Must precede the handler: closing sets both positions to 0, and an advance after that
        // would put the head beyond the tail. It also keeps a packet whose handler throws from
        // being delivered again.
        m_iRecvBuffHead += frame.length;
        ProtoBase::PbReadBuf packet(waiting.first(frame.length));
        packet.setUsedSize(PacketEnvelope::kPacketAt);
        m_eventHandle.OnRecvData(packet);
    }
}

void NetClient::OnSocketEvent(ClientSocketEventType type) {
    BLogger::Error("OnSocketEvent, type[{0}]", static_cast<int>(type));
    switch (type) {
        case ClientSocketEventType::EventConnected: return OnConnectSucc();
        case ClientSocketEventType::EventConnectFail: return OnConnectFailed(ReasonSocketErr);
        case ClientSocketEventType::EventDisconnected: return OnDisconnect(ReasonSvrClose);
    }
}

void NetClient::OnConnectSucc() {
    // An event that comes when no attempt is under way must not revive a closed connection.
    if (m_eConnState != StatusConnect) {
        BLogger::Warning("invalid connect status: {0}", static_cast<int>(m_eConnState));
        return;
    }
    SetState(StatusConnected);
    m_eventHandle.OnConnected();
}

void NetClient::OnConnectFailed(GameClientDisconnReason reason) {
    BLogger::Warning("OnConnectFailed, sockerr[{0}] Desc[{1}] DisconectReason[{2}] ServerAddr[{3}:{4}]", m_socket->LastSockError(), m_socket->LastErrDesc(),
                     static_cast<int>(m_lastDisconnReason), m_serevrHost, m_serverPort);
    m_eventHandle.OnConnectFail(reason, m_socket->LastErrDesc());
    if (m_eConnState == StatusConnect) {
        CloseConnect();
        SetState(StatusConnectFail);
    }
    // Stored last, since CloseConnect resets it.
    m_lastDisconnReason = reason;
}

void NetClient::OnDisconnect(GameClientDisconnReason reason) {
    BLogger::Warning("Connect server disconnect");
    m_lastDisconnReason = reason;
    // A loss before the connection was up counts as a failed attempt, so OnConnectFail is called
    // and not OnClosed.
    if (m_eConnState == StatusConnect) return OnConnectFailed(reason);
    // Set before the handler runs: the handler may connect anew, and a later assignment would
    // overwrite the new state.
    m_eConnState = StatusClosed;
    m_eventHandle.OnClosed(reason, "closed by server");
}
