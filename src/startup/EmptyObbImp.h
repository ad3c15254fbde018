// For a system without expansion files. Nothing uses it yet.
#pragma once
#include "IObbInterface.h"

// Answers each call of IObbInterface with an empty or idle result and keeps no state.
class EmptyObbImp : public IObbInterface {
public:
    std::string GetMainObbFileName(std::int32_t) override { return ""; }
    std::string GetMainObbFilePath(std::int32_t) override { return ""; }
    // Nothing starts, and GetState stays idle, so waiting for completion would not end.
    std::int32_t StartDownLoadObb() override { return -1; }
    void ContinueDownLoadObb(bool) override {}
    void PauseDownload() override {}
    ObbDownloadState GetState() override { return STATE_IDLE; }
    std::string GetStateString(ObbDownloadState) override { return ""; }
    ObbDownloadProgress GetProgress() override { return {}; }
};
