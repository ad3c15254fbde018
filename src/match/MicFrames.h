// The pictures of a player's talking icon, as the decoration that the player wears names them.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

struct MicFrames {
    std::vector<std::string> sprites;  // empty: no such decoration
    float frameTime = 0;               // seconds

    static MicFrames Of(std::int32_t micIcon);
};
