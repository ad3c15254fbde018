// The settings of a custom room: what can be chosen for one, and how a choice is written.
#pragma once
#include <string>
#include <vector>

#include "resources/Maps.h"

using ResDef::RoomSettingParamType;

class RoomSettings {
public:
    // The maps, or the steps from the least to the greatest value.
    static std::vector<std::uint32_t> Choices(RoomSettingParamType type);
    static std::string Text(RoomSettingParamType type, std::uint32_t value);
};
