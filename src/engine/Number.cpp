#include "Number.h"

#include <algorithm>
#include <cmath>

#include "Format.h"

namespace engine {

double RoundHalfEven(double value) {
    double below = std::floor(value), rest = value - below;
    if (rest != 0.5) return std::round(value);
    return std::fmod(below, 2) == 0 ? below : below + 1;
}

std::string RoundedText(double value, int decimals) {
    double factor = std::pow(10.0, std::clamp(decimals, 0, 15));
    double scaled = value * factor;
    return ToText(std::abs(scaled) < 1e15 ? std::round(scaled) / factor + 0.0 : value);  // + 0.0: no "-0"
}

}  // namespace engine
