// The phone's downloader of expansion files: large files that the store keeps beside the installed package.
#pragma once
#include <array>
#include <cstdint>
#include <string>

// Only the first number is written and the rest follow by position, so STATE_COMPLETED is 5,
// STATE_FAILED is 19 and STATE_MAX is 20. A state inserted in the middle shifts the numbers of
// those after it.
enum ObbDownloadState : std::int32_t {
    STATE_IDLE = 1,
    STATE_FETCHING_URL,
    STATE_CONNECTING,
    STATE_DOWNLOADING,
    STATE_COMPLETED,
    STATE_PAUSED_NETWORK_UNAVAILABLE,
    STATE_PAUSED_BY_REQUEST,
    STATE_PAUSED_WIFI_DISABLED_NEED_CELLULAR_PERMISSION,
    STATE_PAUSED_NEED_CELLULAR_PERMISSION,
    STATE_PAUSED_WIFI_DISABLED,
    STATE_PAUSED_NEED_WIFI,
    STATE_PAUSED_ROAMING,
    STATE_PAUSED_NETWORK_SETUP_FAILURE,
    STATE_PAUSED_SDCARD_UNAVAILABLE,
    STATE_FAILED_UNLICENSED,
    STATE_FAILED_FETCHING_URL,
    STATE_FAILED_SDCARD_FULL,
    STATE_FAILED_CANCELED,
    STATE_FAILED,
    STATE_MAX
};

// The download screen divides mOverallProgress by mOverallTotal, so both must be in the same unit.
// Until an implementation fills them in, the fields are zero.
struct ObbDownloadProgress {
    std::int64_t mOverallTotal = 0, mOverallProgress = 0, mTimeRemaining = 0;
    float mCurrentSpeed = 0;
};

class IObbInterface {
public:
    virtual ~IObbInterface() = default;
    virtual std::string GetMainObbFileName(std::int32_t version) = 0;
    virtual std::string GetMainObbFilePath(std::int32_t version) = 0;
    virtual std::int32_t StartDownLoadObb() = 0;  // 0: nothing was started
    // The download screen passes true only from the resume button of the two states that need
    // permission for mobile data; its other resume and retry buttons pass false.
    virtual void ContinueDownLoadObb(bool downOverCell) = 0;
    virtual void PauseDownload() = 0;
    virtual ObbDownloadState GetState() = 0;
    virtual std::string GetStateString(ObbDownloadState state) = 0;
    virtual ObbDownloadProgress GetProgress() = 0;
};
