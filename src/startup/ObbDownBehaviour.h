// Shows the phone's downloader of expansion files at work, then goes back to the first scene.
#pragma once
#include "DownloadUIBase.h"
#include "ObbMgr.h"

class ObbDownBehaviour : public DownloadUIBase {
public:
    static void Fields(auto field) { DownloadUIBase::Fields(field); }

protected:
    void Start() override;
    engine::Routine CortShowDownloadStatus() override;

private:
    IObbInterface& Downloader() { return ObbMgr::Instance().GetObbInterface(); }
    void ShowProgress(bool showDetail);
    void OnStartDownloadClick();
    void OnPauseDownloadClick();
    void Resume(bool downOverCell);
};
