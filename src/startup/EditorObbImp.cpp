/*
 * Simulates an expansion file's download by the clock, without a network. Begin sets the state and
 * restarts the clock, and GetState moves the simulation on: it connects, counts bytes and at last
 * has Finish write the file. Nothing advances unless GetState is called, so GetProgress shows what
 * the last such call worked out.
 */
#include "EditorObbImp.h"

#include <array>
#include <filesystem>

#include "core/BaseConfigInfo.h"
#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Paths.h"

using engine::Clock;

namespace {

constexpr std::int64_t kTotal = 10'000'000;
constexpr float kSeconds = 5;  // of each of the two steps

}  // namespace

std::string EditorObbImp::GetMainObbFileName(std::int32_t version) { return "main." + std::to_string(version) + ".obb"; }
std::string EditorObbImp::GetMainObbFilePath(std::int32_t version) { return engine::Paths::Data() + "/obb/" + GetMainObbFileName(version); }

// Progress starts again at 0 on each call.
void EditorObbImp::Begin(ObbDownloadState state) {
    m_state = state;
    m_progress = {.mOverallTotal = kTotal, .mCurrentSpeed = 100};
    m_simStartTime = Clock::Time();
}

std::int32_t EditorObbImp::StartDownLoadObb() {
    constexpr std::int32_t kStarted = 2;
    Begin(STATE_CONNECTING);
    return kStarted;
}

// Does not resume: after a pause the download step runs again from its beginning.
void EditorObbImp::ContinueDownLoadObb(bool) { Begin(STATE_DOWNLOADING); }

ObbDownloadState EditorObbImp::GetState() {
    const float seconds = Clock::Time() - m_simStartTime;
    // The clock restarts after connecting, so that the download gets its own five seconds. Paused
    // and ended states match neither branch and stay as they are.
    if (m_state == STATE_CONNECTING && seconds > kSeconds) {
        m_simStartTime = Clock::Time();
        m_state = STATE_DOWNLOADING;
    } else if (m_state == STATE_DOWNLOADING) {
        // 10000000 bytes in 5 seconds are 2000000 a second, so 2.5 seconds give 5000000.
        m_progress.mOverallProgress = static_cast<std::int64_t>(seconds * (static_cast<float>(kTotal) / kSeconds));
        // The last step overshoots, and Finish sets the progress back to the total.
        if (m_progress.mOverallProgress > kTotal) Finish();
    }
    return m_state;
}

// Without a file of this size the start would download again and again.
void EditorObbImp::Finish() {
    m_progress.mOverallProgress = kTotal;
    const std::string path = GetMainObbFilePath(BaseConfigInfo::obbVer);
    std::error_code error;
    // The file is created empty and then stretched to its size, without holding that many bytes in
    // memory. With an error code the resize does not throw; the size check below decides the
    // outcome.
    if (engine::WriteFile(path, "")) std::filesystem::resize_file(path, static_cast<std::uintmax_t>(BaseConfigInfo::obbSize), error);
    m_state = engine::FileSize(path) == BaseConfigInfo::obbSize ? STATE_COMPLETED : STATE_FAILED_SDCARD_FULL;
}

std::string EditorObbImp::GetStateString(ObbDownloadState state) {
    static constexpr std::array kNames{"STATE_IDLE",
                                       "STATE_FETCHING_URL",
                                       "STATE_CONNECTING",
                                       "STATE_DOWNLOADING",
                                       "STATE_COMPLETED",
                                       "STATE_PAUSED_NETWORK_UNAVAILABLE",
                                       "STATE_PAUSED_BY_REQUEST",
                                       "STATE_PAUSED_WIFI_DISABLED_NEED_CELLULAR_PERMISSION",
                                       "STATE_PAUSED_NEED_CELLULAR_PERMISSION",
                                       "STATE_PAUSED_WIFI_DISABLED",
                                       "STATE_PAUSED_NEED_WIFI",
                                       "STATE_PAUSED_ROAMING",
                                       "STATE_PAUSED_NETWORK_SETUP_FAILURE",
                                       "STATE_PAUSED_SDCARD_UNAVAILABLE",
                                       "STATE_FAILED_UNLICENSED",
                                       "STATE_FAILED_FETCHING_URL",
                                       "STATE_FAILED_SDCARD_FULL",
                                       "STATE_FAILED_CANCELED",
                                       "STATE_FAILED"};
    // The names stand in the order of the enumeration, and the index is the value less one. A new
    // state needs its name at the same place. Values outside the range give an empty text.
    return state >= STATE_IDLE && state < STATE_MAX ? kNames[static_cast<std::size_t>(state) - 1] : "";
}
