// The season's divisions, by their stars: clay, wood, copper, silver and gold in three steps each, and moonstone.
#pragma once
#include <cstdint>

namespace server {

struct Division {
    static constexpr std::int32_t kLast = 16;  // where stars have no end
    std::int32_t id = 1, star = 0;

    static constexpr std::int32_t StarsIn(std::int32_t id) { return 3 + (id - 1) / 3 / 2; }
    // All stars from the first division on, and back.
    constexpr std::int32_t Total() const {
        std::int32_t total = star;
        for (std::int32_t below = 1; below < id; ++below) total += StarsIn(below);
        return total;
    }
    static constexpr Division With(std::int32_t total) {
        Division division;
        for (; division.id < kLast && total > StarsIn(division.id); ++division.id) total -= StarsIn(division.id);
        division.star = total;
        return division;
    }
};

}  // namespace server
