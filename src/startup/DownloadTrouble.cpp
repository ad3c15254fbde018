#include "DownloadTrouble.h"

#include "StartupScreen.h"
#include "StartupTextConfigMgr.h"
#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Phone.h"

using engine::Clock;

// With some to spare for what else the disk has to hold.
static std::int64_t Needed(std::size_t size) { return static_cast<std::int64_t>(size) + (1 << 20); }

engine::Until DownloadTrouble::Answer(const engine::HttpHandle& request) {
    constexpr double kLongestSilence = 60;
    return engine::Until([request, arrived = std::size_t{0}, since = Clock::RealtimeSinceStartup()]() mutable {
        if (std::exchange(arrived, request->Bytes().size()) != request->Bytes().size()) since = Clock::RealtimeSinceStartup();
        return request->IsDone() || Clock::RealtimeSinceStartup() >= since + kLongestSilence;
    });
}

std::string DownloadTrouble::OfNetwork(const engine::HttpRequest& request) {
    if (request.IsDone() && request.Error().empty()) return "";
    const StartupTextConfigMgr& texts = StartupTextConfigMgr::Instance();
    if (engine::Phone::Instance().network == engine::NetworkKind::None) return texts.GetText(ID_STARTUP_NO_NETWORK);
    return request.IsDone() ? request.Error() : texts.GetText(ID_STARTUP_SILENT);
}

bool DownloadTrouble::IsRoomFor(std::size_t size) { return engine::Phone::Instance().FreeStorage() >= Needed(size); }

std::string DownloadTrouble::OfDisk(const std::string& path, std::size_t size) {
    const StartupTextConfigMgr& texts = StartupTextConfigMgr::Instance();
    if (IsRoomFor(size)) return texts.GetText(ID_STARTUP_UPDATE_WRITE_FAILED, engine::FileName(path));
    return texts.GetText(ID_STARTUP_NO_ROOM, StartupScreen::GetDataSize(Needed(size)),
                         StartupScreen::GetDataSize(engine::Phone::Instance().FreeStorage()));
}
