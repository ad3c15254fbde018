/*
 * Checks whether the pack on the disk matches the configured size and checksum, has it downloaded
 * if not, and unpacks it entry by entry. The download is handed to m_cdnImp and polled through
 * GetDownloadInfo; the unpacking is a routine that gives frames back now and then. An unpacking
 * error travels as a text for the player, where empty means success, and DecompressAllCdnRes
 * decides by that text whether the pack is kept.
 */
#include "CdnDownMgr.h"

#include "AssetBundlePrepare.h"
#include "AssetVersionMgr.h"
#include "CodeFiles.h"
#include "DownloadTrouble.h"
#include "StartupTextConfigMgr.h"
#include "core/BLogger.h"
#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Unpack.h"
#include "resources/AssetBundleUtil.h"
#include "resources/XMiniZipFile.h"
#include "resources/ZipUtil.h"

using engine::Clock;

namespace {

constexpr std::int32_t kTextDamaged = 1055;

// The version is part of the name, so a pack of another version is not taken for this one.
std::string PackPath() { return CdnDownMgr::GetCdnDownFullDir() + CdnDownMgr::GetCdnAbFileName(BaseConfigInfo::cdnVer); }

// Closes the handle on every way out of the routine that holds it. Not copyable, or it would be
// closed twice.
struct Archive {
    const std::int32_t handle;
    explicit Archive(const std::string& path) : handle(ZipUtil::OpenMiniZlib(path)) {}
    ~Archive() { ZipUtil::CloseMiniZlib(handle); }
    Archive(const Archive&) = delete;
    Archive& operator=(const Archive&) = delete;
};

// What an entry and those behind it take on the disk.
std::size_t SizeFrom(std::int32_t archive, std::int32_t index) {
    std::int64_t size = 0;
    // A negative size counts as 0: sizes 10, -1 and 5 give 15 from index 0, and 5 from index 1.
    for (; index < ZipUtil::GetMiniZlibEntryNum(archive); ++index) size += std::max<std::int64_t>(ZipUtil::GetMiniZlibEntrySize(archive, index), 0);
    return static_cast<std::size_t>(size);
}

// Says what is wrong when it could not be written whole. What has no business in the folder of content is left out.
std::string UnpackEntry(std::int32_t archive, std::int32_t index) {
    const std::string entry = ZipUtil::GetMiniZlibEntryName(archive, index);
    if (entry.ends_with("/")) return "";
    const std::string name = XMiniZipFile::NormalizeFilePath(entry);
    // The check takes the normalized name, the same one that is written below. Code is left out
    // because no signature is checked here.
    if (!engine::IsSafeEntryName(name) || CodeFiles::IsCode(name)) {
        BLogger::Warning("entry of the pack left out: {0}", entry);
        return "";
    }
    const std::optional<std::string> read = XMiniZipEntry(archive, index).Read();
    // No data is damage only when the entry claims a size; an empty entry becomes an empty file.
    if (!read && ZipUtil::GetMiniZlibEntrySize(archive, index) != 0) return StartupTextConfigMgr::Instance().GetText(kTextDamaged);
    const std::string bytes = read.value_or("");
    // Asks for room for this entry and all behind it, so the player learns what the whole rest
    // needs.
    return engine::WriteFile(AssetBundleUtil::GetExternAssetBundleDir() + name, bytes) ? "" : DownloadTrouble::OfDisk(name, SizeFrom(archive, index));
}

}  // namespace

bool CdnDownMgr::IsNeedDownload() const {
    if (!BaseConfigInfo::enableCdnSplitMode() || !AssetBundlePrepare::Instance()->NeedPrepare()) return false;
    if (!engine::FileExists(PackPath()) || engine::FileSize(PackPath()) != BaseConfigInfo::cdnSize) return true;
    // The checksum is worked out only for a file of the right size. One that fails is deleted, so
    // that it is not found again as a complete pack.
    if (AssetVersionMgr::CheckFileCrc(PackPath(), BaseConfigInfo::cdnCrc)) return false;
    engine::DeleteFile(PackPath());
    return true;
}

bool CdnDownMgr::StartDownload() {
    if (!engine::MakeFolder(GetCdnDownFullDir())) {
        BLogger::Warning("create directory failed: {0}", GetCdnDownFullDir());
        return false;
    }
    // The task is queued on the first call only; a retry just starts the queue again.
    if (!std::exchange(m_hasEnqueTask, true) && BaseConfigInfo::enableCdnSplitMode())
        m_cdnImp->EnqueueDownTask("cdn", BaseConfigInfo::cdnUrl + "/" + GetCdnAbFileName(BaseConfigInfo::cdnVer), BaseConfigInfo::cdnSize,
                                  BaseConfigInfo::cdnCrc);
    m_cdnImp->StartDownload("");
    return true;
}

const DownloadInfo& CdnDownMgr::GetDownloadInfo() {
    // The refresh has to come first, or the caller would see the state of the previous look.
    m_cdnImp->RefreshDownloadInfo();
    return m_cdnImp->GetDownloadInfo();
}

std::string CdnDownMgr::GetStatusText(const DownloadInfo& info) {
    constexpr std::int32_t kTextWaiting = 1053;
    if (info.Status == HttpDownloadStatus::STATUS_FAILED) return info.Error;
    return StartupTextConfigMgr::Instance().GetText(kTextWaiting);
}

engine::Routine CdnDownMgr::DecompressAll(std::string path, engine::Ref<StartupUI> screen, std::string* error) {
    const StartupTextConfigMgr& texts = StartupTextConfigMgr::Instance();
    const Archive archive(path);
    if (archive.handle <= 0) {
        *error = texts.GetText(kTextDamaged);
        co_return;
    }
    const std::int32_t count = ZipUtil::GetMiniZlibEntryNum(archive.handle);
    double reported = Clock::RealtimeSinceStartup();
    for (std::int32_t i = 0; i < count; ++i) {
        *error = UnpackEntry(archive.handle, i);
        if (!error->empty()) co_return;
        // Shows progress and yields about once a second, since a frame for each entry would slow
        // down a pack of many small files. Until then the loop holds the thread.
        if (Clock::RealtimeSinceStartup() - reported < 1) continue;
        screen->SetProgress(static_cast<std::uint32_t>(i), static_cast<std::uint32_t>(count));
        screen->ShowText(texts.GetText(ID_STARTUP_UNCOMPRESS_RES, i + 1, count));
        reported = Clock::RealtimeSinceStartup();
        co_await engine::NextFrame();
    }
}

engine::Routine CdnDownMgr::DecompressAllCdnRes(engine::Ref<StartupUI> screen) {
    m_error.clear();
    co_await DecompressAll(PackPath(), screen, &m_error);
    // The error has no code, so damage is recognized by its text; each place that reports damage
    // must use this same text.
    const bool isDamaged = m_error == StartupTextConfigMgr::Instance().GetText(kTextDamaged);
    if (m_error.empty() || isDamaged) engine::DeleteFile(PackPath());
}
