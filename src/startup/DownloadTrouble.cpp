/*
 * Waits for a transfer and turns its outcome into a text. Answer ends when the request is done or
 * has been silent too long; OfNetwork then tells these apart by IsDone, so it belongs after the
 * wait.
 */
#include "DownloadTrouble.h"

#include "StartupScreen.h"
#include "StartupTextConfigMgr.h"
#include "core/BLogger.h"
#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Phone.h"

using engine::Clock;

// With some to spare for what else the disk has to hold.
static std::int64_t Needed(std::size_t size) { return static_cast<std::int64_t>(size) + (1 << 20); }

engine::Until DownloadTrouble::Answer(const engine::HttpHandle& request, std::function<void(std::size_t arrived)> onArrived) {
    constexpr double kLongestSilence = 60;
    return engine::Until([request, onArrived = std::move(onArrived), before = std::size_t{0}, since = Clock::RealtimeSinceStartup()]() mutable {
        // The new bytes since the last look: with 1000 before and 1500 now, 500 arrived and 1500
        // is remembered.
        const std::size_t arrived = request->Bytes().size() - std::exchange(before, request->Bytes().size());
        if (arrived > 0) {
            // Each piece restarts the clock, so a slow transfer may take longer than 60 seconds in
            // all.
            since = Clock::RealtimeSinceStartup();
            if (onArrived) onArrived(arrived);
        }
        return request->IsDone() || Clock::RealtimeSinceStartup() >= since + kLongestSilence;
    });
}

std::string DownloadTrouble::OfNetwork(const engine::HttpRequest& request) {
    if (request.IsDone() && request.Error().empty()) return "";
    const StartupTextConfigMgr& texts = StartupTextConfigMgr::Instance();
    // Comes before the other causes, since a phone without a network explains them.
    if (engine::Phone::Instance().network == engine::NetworkKind::None) return texts.GetText(ID_STARTUP_NO_NETWORK);
    if (!request.IsDone()) return texts.GetText(ID_STARTUP_SILENT);
    constexpr int kRefused = 400;
    if (request.Status() >= kRefused) return request.Error();
    BLogger::Warning("transfer failed: {0}", request.Error());
    // Status 0 means that no answer came; with another status the transfer had begun.
    return texts.GetText(request.Status() == 0 ? ID_STARTUP_NOT_REACHED : ID_STARTUP_BROKE_OFF);
}

// The spare is 1048576 bytes, so 5000000 need 6048576 free.
bool DownloadTrouble::IsRoomFor(std::size_t size) { return engine::Phone::Instance().FreeStorage() >= Needed(size); }

std::string DownloadTrouble::OfDisk(const std::string& path, std::size_t size) {
    const StartupTextConfigMgr& texts = StartupTextConfigMgr::Instance();
    // Asked after the failure: if there is room now, the write failed for another reason.
    if (IsRoomFor(size)) return texts.GetText(ID_STARTUP_UPDATE_WRITE_FAILED, engine::FileName(path));
    return texts.GetText(ID_STARTUP_NO_ROOM, StartupScreen::GetDataSize(Needed(size)), StartupScreen::GetDataSize(engine::Phone::Instance().FreeStorage()));
}
