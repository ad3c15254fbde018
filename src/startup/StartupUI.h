// The screen of the start, for whatever makes the player wait there.
#pragma once
#include <cstdint>
#include <string>

class StartupUI {
public:
    virtual ~StartupUI() = default;
    virtual void ShowText(const std::string& title) = 0;
    virtual void SetProgress(std::uint32_t curValue, std::uint32_t maxValue) = 0;
    virtual void ShowProgressBar(bool show) = 0;
    // Bytes done and in all, and those that arrived with this step. The first call says `init`; the last hides it.
    virtual void ShowDownInfo(std::int64_t downSize, std::int64_t totalSize, bool show, std::int64_t arrived, bool init) = 0;
    // Starts the clock that the speed is measured by, unless it runs.
    virtual void BeginDownload() = 0;
};
