// Plays a download of ten seconds, and leaves a file of the expected size.
#pragma once
#include "IObbInterface.h"

// Stands in for a real expansion file download behind IObbInterface. Callers start it and then
// poll GetState, which drives the simulation; pausing only changes the state, and continuing
// begins the download step anew.
class EditorObbImp : public IObbInterface {
public:
    std::string GetMainObbFileName(std::int32_t version) override;
    std::string GetMainObbFilePath(std::int32_t version) override;
    std::int32_t StartDownLoadObb() override;
    void ContinueDownLoadObb(bool downOverCell) override;
    void PauseDownload() override { m_state = STATE_PAUSED_BY_REQUEST; }
    ObbDownloadState GetState() override;
    std::string GetStateString(ObbDownloadState state) override;
    // A copy of the figures from the last GetState.
    ObbDownloadProgress GetProgress() override { return m_progress; }

private:
    void Begin(ObbDownloadState state);
    void Finish();

    ObbDownloadState m_state = STATE_IDLE;
    ObbDownloadProgress m_progress;
    float m_simStartTime = 0;
};
