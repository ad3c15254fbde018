/*
 * Writes and reads a packet as a head and the body that the head's Cmd selects, starting at the
 * buffer's current position. Packing patches version and length into the written head at the end,
 * because the length is known only after the body. Unpacking looks at both fields before it
 * consumes anything.
 */
#include "protocol/CSPkg.h"

#include <limits>

#include "protocol/PbReadBuf.h"
#include "protocol/PbWriteBuf.h"

namespace net {
namespace {

constexpr std::int32_t kLengthAt = 4, kVersionAt = 6;  // the same in both heads

}  // namespace

using ProtoBase::ErrorType, ProtoBase::PbError;

template <class PkgHead> ErrorType Packet<PkgHead>::pack(ProtoBase::PbWriteBuf& destBuf) const {
    std::int32_t start = destBuf.getUsedSize();
    if (ErrorType error = ProtoBase::pack(Head, destBuf)) return error;
    if (ErrorType error = Body.pack(Head.Cmd, destBuf)) return error;
    std::int32_t size = destBuf.getUsedSize() - start;
    // The limit is 65535 - 10 = 65525 bytes for head and body together.
    if (size > std::numeric_limits<std::uint16_t>::max() - SEC_PKG_PART_SIZE) return PbError::PB_ERR_WRITE_BUFF_INSUFFIX;
    if (ErrorType error = destBuf.writeUInt16(PROTOCOL_VERSION, start + kVersionAt)) return error;
    return destBuf.writeUInt16(static_cast<std::uint16_t>(size), start + kLengthAt);
}

template <class PkgHead> ErrorType Packet<PkgHead>::unpack(ProtoBase::PbReadBuf& srcBuf) {
    std::int32_t start = srcBuf.getUsedSize();
    std::uint16_t size = 0, version = 0;
    if (ErrorType error = srcBuf.readUInt16(size, start + kLengthAt)) return error;
    // Returns with the position unmoved, so the same packet can be tried again.
    if (srcBuf.getLeftSize() < size) return PbError::PB_ERR_READ_BUFF_INSUFFIX;
    if (ErrorType error = srcBuf.readUInt16(version, start + kVersionAt)) return error;
    if (version != PROTOCOL_VERSION) return PbError::PB_ERR_NET_CUTVER_INVALID;
    if (ErrorType error = ProtoBase::unpack(Head, srcBuf)) return error;
    return Body.unpack(Head.Cmd, srcBuf);
}

// The methods are defined in this file only, so a further head type needs its own line here to
// link.
template struct Packet<CSPkgHead>;
template struct Packet<CSMiniPkgHead>;

}  // namespace net
