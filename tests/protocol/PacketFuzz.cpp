/*
 * Feeds the same arbitrary bytes to both packet kinds and ignores the results, so what counts is
 * that unpacking survives them.
 */
#include "Fuzz.h"
#include "protocol/CSPkg.h"
#include "protocol/PbReadBuf.h"

static const test::FuzzTarget registered{"packets", [](std::span<const std::uint8_t> bytes) {
                                             // Two buffers, so that both unpackings start at the
                                             // first byte.
                                             ProtoBase::PbReadBuf full(bytes), mini(bytes);
                                             net::CSPkg().unpack(full);
                                             net::CSMiniPkg().unpack(mini);
                                         }};
