// Numbers as players read them.
#pragma once
#include <string>

#include "engine/Math.h"
#include "engine/Number.h"

class Float2StringWrap {
public:
    // Without decimals it is cut off, else rounded: 2.5 of 2.50, -2 of -2.5.
    static std::string FormatFloat(float val, std::int32_t digitNum) {
        return digitNum <= 0 ? std::to_string(engine::ToInteger<std::int64_t>(val)) : engine::RoundedText(val, digitNum);
    }
};
