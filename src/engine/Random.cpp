/*
 * Draws the game's numbers from one generator shared by the whole program, which starts from the
 * random device unless SeedRandom resets it; NewGuid asks the device directly and so stays outside
 * that sequence.
 */
#include "Random.h"

#include <algorithm>
#include <random>

namespace engine {
namespace {

std::mt19937& Numbers() {
    static std::mt19937 numbers{std::random_device{}()};
    return numbers;
}

}  // namespace

void SeedRandom(std::uint32_t seed) { Numbers().seed(seed); }

std::int32_t RandomInt(std::int32_t min, std::int32_t max) { return max <= min ? min : std::uniform_int_distribution<std::int32_t>(min, max - 1)(Numbers()); }

float RandomFloat(float min, float max) {
    double part = static_cast<double>(Numbers()()) / std::mt19937::max();
    // Rounding to float can step past a bound, and the bounds may come in either order.
    return std::clamp(static_cast<float>(min + (static_cast<double>(max) - min) * part), std::min(min, max), std::max(min, max));
}

std::string NewGuid() {
    std::random_device source;
    std::string guid = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
    for (char& c : guid) {
        if (c == 'x') c = "0123456789abcdef"[source() & 15];
        else if (c == 'y') c = "89ab"[source() & 3];
    }
    return guid;
}

}  // namespace engine
