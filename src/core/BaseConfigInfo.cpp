/*
 * Fills the static settings from the package's JSON text and builds the version text for display.
 * Init assigns them one after another, so those read before a value that throws are already set.
 */
#include "BaseConfigInfo.h"

#include "DJson.h"
#include "engine/ComponentType.h"
#include "startup/GameEnvInfo.h"

// With Lua and logic debugging on, AppVer "1.2" and AbVersion "34" give "LD1.2.34".
std::string BaseConfigInfo::DisplayVersion() {
    std::string modes;
    if (GameEnvInfo::m_runLua) modes += 'L';
    if (GameEnvInfo::m_enableLogicProfiler) modes += 'P';
    if (GameEnvInfo::m_enableLogicDebug) modes += 'D';
    return modes + Version();
}

bool BaseConfigInfo::Init(std::string_view platformName, std::string_view jsonText, std::string& errorInfo) {
    DJsonData json = DJson::Deserialize(jsonText);
    if (!json) {
        errorInfo = "parse config json error";
        return false;
    }
    PlatformName = platformName.empty() ? json.GetStringDataByKey("channel") : platformName;
    VerCheckUrl = json.GetStringDataByKey("verurl");
    AppVer = json.GetStringDataByKey("version");
    CltStage = json.GetIntDataByKey("stage");
    CrashReportAppID = json.GetStringDataByKey("crash_app_id");
    CrashReportDebug = json.GetIntDataByKey("crash_debug") == 1;
    CrashReportDisable = json.GetIntDataByKey("crash_disable") == 1;
    // The key has the opposite sense: 0 shows the frame rate, anything else hides it.
    showFps = json.GetIntDataByKey("hide_fps") == 0;
    obbVer = json.GetIntDataByKey("obb_ver");
    obbSize = json.GetIntDataByKey("obb_size");
    // Set first, so an empty name means CN even if an earlier Init chose another area.
    LocalAreaType = LocalAreaType::CN;
    if (std::string name = json.GetStringDataByKey("local_area_name"); !name.empty() && !engine::ReadValue(name, LocalAreaType))
        throw engine::JsonKindError("local_area_name: unknown area " + name);
    cdnUrl = json.GetStringDataByKey("cdn_url");
    cdnVer = json.GetStringDataByKey("cdn_ver");
    cdnSize = json.GetIntDataByKey("cdn_size");
    // Read as 64 bits, since a checksum above 2147483647 does not fit a signed 32-bit integer.
    cdnCrc = static_cast<std::uint32_t>(json.GetInt64DataByKey("cdn_crc"));
    return true;
}
