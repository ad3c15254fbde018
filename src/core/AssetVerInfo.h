// The answer to the question whether there is a newer version.
#pragma once
#include <cstdint>
#include <string>

enum class AssetUpdateType : std::int32_t { UPDATE_NONE, UPDATE_ASSET, UPDATE_PROGRAME, UPDATE_ERROR, UPDATE_REPAIR_CLIENT };

struct AssetVerInfo {
    std::string m_name;
    std::string m_assetUrl;  // below it the assets stand
    std::string m_version;
    AssetUpdateType m_updateType = AssetUpdateType::UPDATE_NONE;
    std::string m_err;  // for the player
    std::string m_progUrl;
    std::int32_t m_progSize = 0;
    std::string m_help;
    std::int32_t m_area = 0;
};
