// A player on the server's side alone: he asks, and reads all that he is told. No sockets, no windows.
//
//     server::World world;
//     test::Caller ann(world, "ann");
//     ann.LogIn();
//     ann.Ask(net::CSRoleRenameReq{.RoleName = "Rosalind"});   // the reply, and the notifications behind it, as text
#pragma once
#include <string>
#include <vector>

#include "net/PacketEnvelope.h"
#include "server/Connection.h"
#include "server/World.h"

namespace test {

class Caller : server::Stream {
public:
    // Makes the account, and a role when it has none.
    Caller(server::World& world, const std::string& account);

    server::Player& player;

    std::vector<std::string> LogIn();
    template <class Request> std::vector<std::string> Ask(const Request& request) { return Ask(Request::kRecord, &request); }
    // What came without being asked for since the last call.
    std::vector<std::string> Heard();
    // Refused: the number of the text that says why. 0: done.
    template <class Request> std::int32_t Try(const Request& request) {
        Ask(request);
        return m_result;
    }

private:
    std::vector<std::string> Ask(const ProtoBase::Record& type, const void* request);
    std::string Address() const override { return "here"; }
    void Write(std::span<const std::uint8_t> bytes) override;
    void Close() override {}

    server::Switches m_switches;
    std::shared_ptr<server::Connection> m_connection;
    PacketEnvelope m_envelope;
    std::vector<std::string> m_heard;
    std::int32_t m_result = 0;
};

}  // namespace test
