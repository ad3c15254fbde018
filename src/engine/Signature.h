// Proof that a publisher made these bytes.
#pragma once
#include <string_view>

namespace engine {

// An Ed25519 signature (64 bytes), checked with the publisher's public key in PEM form. False for anything damaged.
bool IsSignedBy(std::string_view publicKey, std::string_view bytes, std::string_view signature);

}  // namespace engine
