// The game's random numbers.
#pragma once
#include <cstdint>
#include <string>

namespace engine {

// From now on the numbers repeat from run to run.
void SeedRandom(std::uint32_t seed);

std::int32_t RandomInt(std::int32_t min, std::int32_t max);  // min ≤ r < max; min when there is none between
float RandomFloat(float min, float max);                     // min ≤ r ≤ max

// 36 characters in lower case, new on every call and never seeded.
std::string NewGuid();

}  // namespace engine
