/*
 * Passes the downloader's calls on to one Java object, held in m_jo. The methods go through
 * Bridge(), which fetches that object on first use, and give a fixed answer when it yields
 * nothing: an empty string, 0, STATE_FAILED or a default progress. GetProgress also asks GetState,
 * to tell a finished download from a running one.
 */
#include "AndroidObbImp.h"

#include "core/BLogger.h"
#include "platform/VyxLib.h"

AndroidObbImp::AndroidObbImp() {
    if (Bridge()) m_jo->Tell("OnCreate", VyxLib::hostActivity());
}

const engine::NativeRef& AndroidObbImp::Bridge() {
    // A lookup that fails leaves m_jo empty, so the next call tries again and logs again.
    if (m_jo) return m_jo;
    if (const engine::NativeRef type = engine::NativeClass(kClass)) m_jo = type->Ask<engine::NativeRef>("Instance");
    if (!m_jo) BLogger::Warning("Get Android java class failed: {0}", kClass);
    return m_jo;
}

std::string AndroidObbImp::GetMainObbFileName(std::int32_t version) { return Bridge() ? m_jo->Ask<std::string>("GetMainObbFileName", version) : ""; }
std::string AndroidObbImp::GetMainObbFilePath(std::int32_t version) { return Bridge() ? m_jo->Ask<std::string>("GetMainObbFilePath", version) : ""; }
std::int32_t AndroidObbImp::StartDownLoadObb() { return Bridge() ? m_jo->Ask<std::int32_t>("StartDownLoadObb") : 0; }
void AndroidObbImp::ContinueDownLoadObb(bool downOverCell) {
    if (Bridge()) m_jo->Tell("ContinueDownLoadObb", downOverCell);
}
void AndroidObbImp::PauseDownload() {
    if (Bridge()) m_jo->Tell("PauseDownload");
}

ObbDownloadState AndroidObbImp::GetState() {
    if (!Bridge()) return STATE_FAILED;
    const auto state = m_jo->Ask<std::int32_t>("GetState");
    // The Java number is checked before the cast: STATE_IDLE itself passes, STATE_MAX is already
    // out of range and ends as STATE_FAILED.
    if (state >= STATE_IDLE && state < STATE_MAX) return static_cast<ObbDownloadState>(state);
    BLogger::Warning("invalid android obb download state: {0}", state);
    return STATE_FAILED;
}

std::string AndroidObbImp::GetStateString(ObbDownloadState state) {
    return Bridge() ? m_jo->Ask<std::string>("GetStateString", static_cast<std::int32_t>(state)) : "";
}

ObbDownloadProgress AndroidObbImp::GetProgress() {
    ObbDownloadProgress progress;
    if (!Bridge() || !m_jo->Ask<bool>("IsHaveProgress")) return progress;
    const auto answer = m_jo->Ask<engine::NativeRef>("GetProgress");
    progress.mOverallTotal = answer->Ask<std::int64_t>("mOverallTotal");
    // Once completed, the total stands in for the count: with a total of 500 and a last count of
    // 480 this reports 500 of 500.
    progress.mOverallProgress = GetState() == STATE_COMPLETED ? progress.mOverallTotal : answer->Ask<std::int64_t>("mOverallProgress");
    progress.mTimeRemaining = answer->Ask<std::int64_t>("mTimeRemaining");
    progress.mCurrentSpeed = answer->Ask<float>("mCurrentSpeed");
    return progress;
}
