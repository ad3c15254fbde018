/*
 * Turns the id of a decoration into the names of its sprites and the time of a frame, both read
 * from its FuncParam.
 */
#include "match/MicFrames.h"

#include <algorithm>

#include "engine/Number.h"
#include "progression/HeadConfigMgr.h"

MicFrames MicFrames::Of(std::int32_t micIcon) {
    constexpr std::int32_t kMostFrames = 100;
    const auto decoration = HeadConfigMgr::Instance().GetDecorationConfigById(micIcon);
    if (!decoration) return {};
    const auto& [name, count, time] = decoration->FuncParam;
    const auto frames = std::min(engine::NumberOrZero<std::int32_t>(count), kMostFrames);
    MicFrames icon{{}, engine::NumberOrZero<float>(time)};
    // A count of zero, or one that is no number, leaves a single still picture.
    if (frames == 0) icon.sprites = {decoration->Icon};
    // Frames count from 1: the name "mic_" with a count of 3 gives mic_1, mic_2 and mic_3. A
    // negative count gives none.
    for (std::int32_t frame = 1; frame <= frames && !name.empty(); ++frame) icon.sprites.push_back(name + std::to_string(frame));
    return icon;
}
