// Small chores with fixed conventions.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/Node.h"

class DEngineUtil {
public:
    // On the node and all below it, but for those on the layer `ignorLayer` (0: none).
    static void SetLayer(engine::Node& go, std::int32_t layer, std::int32_t ignorLayer = 0);
    // Objects lower on the map are drawn in front.
    static void AdjustModelZWhitY(engine::Node& trans);

    // All groups of the first match, the whole one first; one empty text without a match.
    static std::vector<std::string> GetRegexMatchGroups(std::string_view pattern, std::string_view input);
    // At least so many digits behind the sign: -5 with two gives "-05".
    static std::string FormatInt(std::int32_t val, std::int32_t digitNum);
};
