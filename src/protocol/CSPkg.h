// Packets: a head that names the command and the length, and the message behind it.
#pragma once
#include "protocol/CSPkgBody.h"
#include "protocol/Packets.h"

namespace net {

constexpr std::uint16_t PROTOCOL_MAGIC = 12867;       // a full packet
constexpr std::uint16_t PROTOCOL_MINI_MAGIC = 12868;  // a mini packet, without echo number and server time
constexpr std::uint16_t PROTOCOL_VERSION = 1;
constexpr std::int32_t SEC_PKG_PART_SIZE = 10;  // of the CSSecPkgPart that travels in front of each packet

template <class PkgHead> struct Packet {
    PkgHead Head;
    CSPkgBody Body;

    // Length and version are filled in on the wire; the head keeps its own. A packet that its 16-bit length cannot
    // describe, the security part included, fails like one that does not fit the buffer.
    ProtoBase::ErrorType pack(ProtoBase::PbWriteBuf& destBuf) const;
    // Succeeds without reading anything when fewer bytes are left than the packet announces.
    ProtoBase::ErrorType unpack(ProtoBase::PbReadBuf& srcBuf);
};
using CSPkg = Packet<CSPkgHead>;
using CSMiniPkg = Packet<CSMiniPkgHead>;

}  // namespace net
