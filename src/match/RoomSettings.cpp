/*
 * Lists the values that a room setting can take and writes a value as text. Both methods go by the
 * type: maps come from their own table, other settings from a row with a least value, a greatest
 * value and a step. Numbers are stored in hundredths, unless they stand for a map, a switch or a
 * text.
 */
#include "match/RoomSettings.h"

#include <algorithm>

#include "core/TextConfigMgr.h"
#include "engine/Number.h"
#include "match/MatchConfigMgr.h"

std::vector<std::uint32_t> RoomSettings::Choices(RoomSettingParamType type) {
    std::vector<std::uint32_t> choices;
    if (type == ResDef::Map) {
        auto maps = MatchConfigMgr::Instance().GetRoomMapCfg();
        // Maps with the same Sort keep the order of the table.
        std::ranges::stable_sort(maps, {}, [](const auto& map) { return map->Sort; });
        for (const auto& map : maps) choices.push_back(map->MapID);
    } else if (auto row = MatchConfigMgr::Instance().GetParamCfg(type)) {
        choices.push_back(row->ParamMin);
        // A step of 0 would never end the loop. Counting in 64 bits keeps a sum near the top of 32
        // bits from wrapping round to a small value.
        if (row->unit)
            for (std::uint64_t value = std::uint64_t{row->ParamMin} + row->unit; value < row->ParamMax; value += row->unit)
                choices.push_back(static_cast<std::uint32_t>(value));
        // The greatest value is offered even off the steps: 100 to 250 by 100 gives 100, 200, 250.
        // If least and greatest are equal, there is one choice.
        if (row->ParamMin != row->ParamMax) choices.push_back(row->ParamMax);
    }
    return choices;
}

std::string RoomSettings::Text(RoomSettingParamType type, std::uint32_t value) {
    constexpr std::int32_t kTextOn = 20510081, kTextOff = 20510082, kTextProgress = 20510083;
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    switch (type) {
        case ResDef::Map: {
            auto map = MatchConfigMgr::Instance().GetMapCfg(static_cast<std::int32_t>(value));
            return map ? map->MapName : "";
        }
        // 200 is written as 2.
        case ResDef::WolfNum: return std::to_string(value / 100);
        case ResDef::OutPlayerShowSide: return texts.GetText(value ? kTextOn : kTextOff);
        // The texts follow one another: value 1 takes 20510084.
        case ResDef::TaskProgressRefreshTime: return texts.GetText(kTextProgress + static_cast<std::int32_t>(value));
        default: return engine::RoundedText(value / 100.0, 1);
    }
}
