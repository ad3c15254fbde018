/*
 * Starts the pack's download with the scene, then looks at its state once a frame until it ends.
 * Success loads SceneRelease. A failure leaves a text and a button that lead back to
 * StartDownload, which starts the transfer and a fresh status routine. The transfer itself belongs
 * to the CdnDownMgr singleton, whose resources are freed with this component.
 */
#include "CdnDownBehaviour.h"

#include "CdnDownMgr.h"
#include "DownloadTrouble.h"
#include "StartupTextConfigMgr.h"
#include "core/BLogger.h"
#include "core/BaseConfigInfo.h"
#include "engine/Number.h"
#include "resources/EngineSceneLoader.h"

using enum HttpDownloadStatus;

static const engine::RegisterComponent<CdnDownBehaviour> registered;

void CdnDownBehaviour::Start() {
    DownloadUIBase::Start();
    StartDownload();
}

void CdnDownBehaviour::OnDestroy() { CdnDownMgr::Instance().FreeResources(); }

void CdnDownBehaviour::StartDownload() {
    // False means that the folder for the pack could not be made. No status routine runs then, so
    // the button is the way on.
    if (CdnDownMgr::Instance().StartDownload()) return StartShowStatus();
    BLogger::Warning("CdnDownMgr StartDownload failed");
    ShowText(DownloadTrouble::OfDisk("cdn", static_cast<std::size_t>(BaseConfigInfo::cdnSize)));
    ShowCtrlBtn(ID_STARTUP_TRY_AGAIN, {this, &CdnDownBehaviour::StartDownload});
}

engine::Routine CdnDownBehaviour::CortShowDownloadStatus() {
    constexpr std::int32_t kTextProgress = 1051, kTextCancel = 1052;
    CdnDownMgr& pack = CdnDownMgr::Instance();
    const engine::Handler<> retry(this, &CdnDownBehaviour::StartDownload);
    for (;;) {
        co_await engine::NextFrame();
        const DownloadInfo& info = pack.GetDownloadInfo();
        if (info.Status == STATUS_SUCCESSFUL) {
            EngineSceneLoader::LoadScene("SceneRelease", false);
            co_return;
        }
        // While bytes arrive the line is hidden; otherwise it holds the waiting text or the error.
        ShowText(info.Status == STATUS_RUNNING ? "" : CdnDownMgr::GetStatusText(info), retry);
        if (info.Status == STATUS_FAILED) m_title->SetText("");
        if (info.Status == STATUS_FAILED) {
            ShowCtrlBtn(ID_STARTUP_TRY_AGAIN, retry);
            // Nothing is left to watch: a retry starts a new routine through StartShowStatus.
            co_return;
        }
        ShowCtrlBtn(kTextCancel, {&pack, &CdnDownMgr::CancelDownload});
        if (info.Status != STATUS_RUNNING) continue;
        ShowProgress(info.DownloadedSize, info.TotalSize);
        m_title->SetText(StartupTextConfigMgr::Instance().GetText(kTextProgress, GetDataSizeDisp(info.DownloadedSize), GetDataSizeDisp(info.TotalSize),
                                                                  engine::FixedText(info.Speed, 0)));
    }
}
