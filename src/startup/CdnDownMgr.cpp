#include "CdnDownMgr.h"

#include "AssetBundlePrepare.h"
#include "AssetVersionMgr.h"
#include "CodeFiles.h"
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

std::string PackPath() { return CdnDownMgr::GetCdnDownFullDir() + CdnDownMgr::GetCdnAbFileName(BaseConfigInfo::cdnVer); }

struct Archive {
    const std::int32_t handle;
    explicit Archive(const std::string& path) : handle(ZipUtil::OpenMiniZlib(path)) {}
    ~Archive() { ZipUtil::CloseMiniZlib(handle); }
    Archive(const Archive&) = delete;
    Archive& operator=(const Archive&) = delete;
};

// False when it could not be written whole. What has no business in the folder of content is left out.
bool UnpackEntry(std::int32_t archive, std::int32_t index) {
    const std::string entry = ZipUtil::GetMiniZlibEntryName(archive, index);
    if (entry.ends_with("/")) return true;
    const std::string name = XMiniZipFile::NormalizeFilePath(entry);
    if (!engine::IsSafeEntryName(name) || CodeFiles::IsCode(name)) {
        BLogger::Warning("entry of the pack left out: {0}", entry);
        return true;
    }
    const std::optional<std::string> bytes = XMiniZipEntry(archive, index).Read();
    if (!bytes && ZipUtil::GetMiniZlibEntrySize(archive, index) != 0) return false;
    return engine::WriteFile(AssetBundleUtil::GetExternAssetBundleDir() + name, bytes.value_or(""));
}

}  // namespace

bool CdnDownMgr::IsNeedDownload() const {
    if (!BaseConfigInfo::enableCdnSplitMode() || !AssetBundlePrepare::Instance()->NeedPrepare()) return false;
    if (!engine::FileExists(PackPath()) || engine::FileSize(PackPath()) != BaseConfigInfo::cdnSize) return true;
    if (AssetVersionMgr::CheckFileCrc(PackPath(), BaseConfigInfo::cdnCrc)) return false;
    engine::DeleteFile(PackPath());
    return true;
}

bool CdnDownMgr::StartDownload() {
    if (!engine::MakeFolder(GetCdnDownFullDir())) {
        BLogger::Warning("create directory failed: {0}", GetCdnDownFullDir());
        return false;
    }
    if (!std::exchange(m_hasEnqueTask, true) && BaseConfigInfo::enableCdnSplitMode())
        m_cdnImp->EnqueueDownTask("cdn", BaseConfigInfo::cdnUrl + "/" + GetCdnAbFileName(BaseConfigInfo::cdnVer), BaseConfigInfo::cdnSize, BaseConfigInfo::cdnCrc);
    m_cdnImp->StartDownload("");
    return true;
}

const DownloadInfo& CdnDownMgr::GetDownloadInfo() {
    m_cdnImp->RefreshDownloadInfo();
    return m_cdnImp->GetDownloadInfo();
}

std::string CdnDownMgr::GetStatusText(const DownloadInfo& info) {
    constexpr std::int32_t kTextWaiting = 1053;
    if (info.Status == HttpDownloadStatus::STATUS_FAILED) return info.Error;
    return StartupTextConfigMgr::Instance().GetText(kTextWaiting);
}

engine::Routine CdnDownMgr::DecompressAllCdnRes(engine::Ref<StartupUI> screen) {
    constexpr std::int32_t kTextFailed = 1055;
    const StartupTextConfigMgr& texts = StartupTextConfigMgr::Instance();
    m_error.clear();
    {
        const Archive archive(PackPath());
        if (archive.handle <= 0) {
            m_error = texts.GetText(kTextFailed);
        } else {
            const std::int32_t count = ZipUtil::GetMiniZlibEntryNum(archive.handle);
            double reported = Clock::RealtimeSinceStartup();
            for (std::int32_t i = 0; i < count; ++i) {
                if (!UnpackEntry(archive.handle, i)) {
                    m_error = texts.GetText(kTextFailed);
                    co_return;
                }
                if (Clock::RealtimeSinceStartup() - reported < 1) continue;
                screen->SetProgress(static_cast<std::uint32_t>(i), static_cast<std::uint32_t>(count));
                screen->ShowText(texts.GetText(ID_STARTUP_UNCOMPRESS_RES, i + 1, count));
                reported = Clock::RealtimeSinceStartup();
                co_await engine::NextFrame();
            }
        }
    }
    engine::DeleteFile(PackPath());
}
