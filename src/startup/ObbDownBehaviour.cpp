/*
 * Drives the download of the expansion file from a screen with one control button. The download
 * begins with the scene, and a routine then reads the downloader's state once a frame and turns it
 * into a text, a progress and the button that fits. A click passes a command to the downloader and
 * starts the status display again. The routine ends when the downloader is idle or has completed,
 * and completion loads the scene that checks the content anew.
 */
#include "ObbDownBehaviour.h"

#include "StartupTextConfigMgr.h"
#include "core/BLogger.h"
#include "engine/Number.h"
#include "resources/EngineSceneLoader.h"

static const engine::RegisterComponent<ObbDownBehaviour> registered;

namespace {

constexpr std::int32_t kTextNothing = 1038, kTextProgress = 1039, kTextStart = 1040, kTextRetry = 1041, kTextResume = 1042, kTextPause = 1043;

}  // namespace

void ObbDownBehaviour::Start() {
    DownloadUIBase::Start();
    OnStartDownloadClick();
}

engine::Routine ObbDownBehaviour::CortShowDownloadStatus() {
    const engine::Handler<> resume(this, [this] { Resume(false); });
    for (;;) {
        co_await engine::NextFrame();
        const ObbDownloadState state = Downloader().GetState();
        // While data arrives, ShowProgress writes sizes and speed into the same text, so the
        // state's name is left out then.
        if (state != STATE_DOWNLOADING) ShowText(Downloader().GetStateString(state));
        switch (state) {
            // The routine ends here, and the start button brings the display back through
            // OnStartDownloadClick.
            case STATE_IDLE: ShowCtrlBtn(kTextStart, {this, &ObbDownBehaviour::OnStartDownloadClick}); co_return;
            case STATE_COMPLETED:
                ShowProgress(false);
                EngineSceneLoader::LoadScene("SceneRelease", false);
                co_return;
            // Downloading differs from the two states below only by its progress details; all
            // three offer the pause button.
            case STATE_DOWNLOADING: ShowProgress(true); [[fallthrough]];
            case STATE_FETCHING_URL:
            case STATE_CONNECTING: ShowCtrlBtn(kTextPause, {this, &ObbDownBehaviour::OnPauseDownloadClick}); break;
            case STATE_PAUSED_NETWORK_UNAVAILABLE:
            case STATE_PAUSED_BY_REQUEST:
            case STATE_PAUSED_ROAMING: ShowCtrlBtn(kTextResume, resume); break;
            case STATE_PAUSED_WIFI_DISABLED_NEED_CELLULAR_PERMISSION:
            case STATE_PAUSED_NEED_CELLULAR_PERMISSION: ShowCtrlBtn(kTextResume, {this, [this] { Resume(true); }}); break;
            // The remaining pauses, the failures and numbers without a case land here. Their retry
            // continues the download instead of starting it anew.
            default: ShowCtrlBtn(kTextRetry, resume);
        }
    }
}

void ObbDownBehaviour::ShowProgress(bool showDetail) {
    const ObbDownloadProgress progress = Downloader().GetProgress();
    const float part = DownloadUIBase::ShowProgress(progress.mOverallProgress, progress.mOverallTotal);
    if (showDetail)
        ShowText(StartupTextConfigMgr::Instance().GetText(kTextProgress, GetDataSizeDisp(progress.mOverallProgress), GetDataSizeDisp(progress.mOverallTotal),
                                                          engine::FixedText(progress.mCurrentSpeed, 0)));
    // The cast cuts off the fraction, so a part of 0.567 shows as 56%.
    m_title->SetText(std::to_string(static_cast<std::int32_t>(part * 100)) + "%");
}

void ObbDownBehaviour::OnStartDownloadClick() {
    // With a result of 0 there is no state to follow, so the status display is not started and the
    // button repeats this very call.
    if (Downloader().StartDownLoadObb() != 0) return StartShowStatus();
    ShowText(StartupTextConfigMgr::Instance().GetText(kTextNothing));
    ShowCtrlBtn(kTextRetry, {this, &ObbDownBehaviour::OnStartDownloadClick});
}
void ObbDownBehaviour::OnPauseDownloadClick() {
    Downloader().PauseDownload();
    StartShowStatus();
}
void ObbDownBehaviour::Resume(bool downOverCell) {
    Downloader().ContinueDownLoadObb(downOverCell);
    StartShowStatus();
}
