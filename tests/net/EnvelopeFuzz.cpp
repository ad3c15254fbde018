/*
 * Feeds arbitrary bytes to the frame reader as a client would get them: a frame that opens is
 * passed to the packet parser, then the next one is tried behind it.
 */
#include "Fuzz.h"
#include "net/PacketEnvelope.h"
#include "net/ProtoUtil.h"

// What a server sends: frames, and the packets in them.
static const test::FuzzTarget frames{"frames", [](std::span<const std::uint8_t> bytes) {
                                         // Open deciphers in place, so it needs a copy that may be
                                         // written.
                                         std::vector<std::uint8_t> received(bytes.begin(), bytes.end());
                                         PacketEnvelope envelope;
                                         std::span<std::uint8_t> waiting = received;
                                         while (true) {
                                             PacketEnvelope::Frame frame = envelope.Open(waiting, 5000);
                                             // Length 0 means an incomplete frame; going on would
                                             // loop forever on the same bytes.
                                             if (frame.length == 0 || !frame.error.empty()) return;
                                             ProtoBase::PbReadBuf packet(waiting.first(frame.length));
                                             packet.setUsedSize(PacketEnvelope::kPacketAt);
                                             ProtoUtil::UnpackCSMsg(packet);
                                             waiting = waiting.subspan(frame.length);
                                         }
                                     }};
