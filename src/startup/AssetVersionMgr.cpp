/*
 * Brings the installed content up to the server's version. ReadBaseInfo and LoadLocalAllAssetMd5
 * record what is installed, DownloadLatestIndex fetches the changed indexes, BeginUpdateIndex
 * picks the assets that differ, and BeginUpdateAsset downloads and installs them. The local
 * dictionary has to be complete before the comparison, or unchanged assets count as new. Files go
 * through the temporary folder and reach the installed one only in Install, after all downloads
 * have succeeded. Failures are passed along in m_error.
 */
#include "AssetVersionMgr.h"

#include "CodeFiles.h"
#include "DownloadTrouble.h"
#include "ReleaseUtil.h"
#include "StartupTextConfigMgr.h"
#include "VyxLibUtil.h"
#include "core/BLogger.h"
#include "core/Crc32.h"
#include "engine/Clock.h"
#include "engine/Files.h"
#include "platform/DVyxLib.h"
#include "resources/AssetBundleUtil.h"

namespace {

constexpr const char* kRoot = "root.bytes";
constexpr std::int64_t kProgressSteps = 1000;  // totals in bytes do not fit a progress bar
constexpr std::size_t kAtOnce = 8;             // requests

// How long small work may go on before the screen has to move.
struct FrameShare {
    // In seconds. Assigning `{}` to a share runs this initializer again and so starts a new 25 ms.
    double start = engine::Clock::RealtimeSinceStartup();
    bool IsUsedUp() const { return engine::Clock::RealtimeSinceStartup() > start + 0.025; }
};

template <class... Args> std::string Text(std::int32_t id, const Args&... args) { return StartupTextConfigMgr::Instance().GetText(id, args...); }
// These two are always there.
std::string TextFor(std::int32_t id, const char* spare, const std::string& path) {
    const std::string text = Text(id);
    return engine::Format(text.empty() ? spare : text, path);
}
std::string DamagedText(const std::string& path) { return TextFor(ID_STARTUP_CHECKCRC_FAILED, "文件({0})校验错误，请点击重试!", path); }

std::string Downloaded(const std::string& name) { return ReleaseUtil::GetDownTempDir() + name; }
std::string Installed(const std::string& name) { return AssetBundleUtil::GetExternAssetBundleDir() + name; }

}  // namespace

bool AssetVersionMgr::Init() {
    // Only success is remembered; after a failure the next call reads the configuration again.
    if (m_inited) return true;
    m_error.clear();
    const std::string platform = VyxLibUtil::GetVyxLib()->GetPlatformName();
    // A platform named "abc" reads "Config_abc.bytes", one without a name "Config.bytes".
    const std::string config = VyxLibUtil::GetVyxLib()->LoadStreamAssetFile(platform.empty() ? "Config.bytes" : "Config_" + platform + ".bytes");
    if (config.empty()) {
        BLogger::Error("read config.bytes failed");
        return false;
    }
    return m_inited = BaseConfigInfo::Init(platform, config, m_error);
}

bool AssetVersionMgr::ReadBaseInfo() {
    m_error.clear();
    m_localAssetMd5Dict.clear();
    m_localIndexList.clear();
    // The dictionary starts over with the indexes alone, so LoadLocalAllAssetMd5 has to read the
    // assets again afterwards.
    m_loadedAllAssetMd5 = false;
    const std::string path = Installed(kRoot);
    const std::optional<std::string> root = AssetBundleUtil::ReadTextFile(path);
    if (!root) {
        m_error = "Read file failed: " + path;
        return false;
    }
    const AssetRootMetaInfo head = AssetBundleUtil::ParseRootMeta(*root);
    if (head.m_version.empty()) {
        m_error = "read local version failed";
        return false;
    }
    BaseConfigInfo::AbVersion = head.m_version;
    BaseConfigInfo::IsAssetScript = head.m_isLua;
    const auto indexes = AssetBundleUtil::ParseAssetMd5List(path, *root, m_error);
    // The version in the head is enough to go on. Without a list the dictionary stays empty, and
    // IsNeedUpdate then answers true for every file.
    if (!indexes) return true;
    for (const AssetMd5FileInfo& index : *indexes) {
        m_localIndexList.push_back(index.m_md5FilePath);
        if (!AddLocal(index)) return false;
    }
    return true;
}

bool AssetVersionMgr::AddLocal(const AssetMd5FileInfo& info) {
    // emplace keeps the first entry of a path. A repeated one makes the callers stop, as it would
    // be unclear which checksum describes the installed file.
    const bool isNew = m_localAssetMd5Dict.emplace(info.m_md5FilePath, info).second;
    if (!isNew) BLogger::Error("file entry repeated: {0}", info.m_md5FilePath);
    return isNew;
}

bool AssetVersionMgr::LoadLocalAllAssetMd5() {
    if (m_loadedAllAssetMd5) return true;
    m_loadedAllAssetMd5 = true;
    for (const std::string& name : m_localIndexList) {
        const std::optional<std::string> text = AssetBundleUtil::ReadTextFile(Installed(name));
        if (!text) {
            m_error = "Read file failed: " + name;
            return false;
        }
        const auto assets = AssetBundleUtil::ParseAssetMd5List(name, *text, m_error);
        // The assets of an index that cannot be parsed stay unknown and so count as in need of an
        // update.
        if (!assets) continue;
        for (const AssetMd5FileInfo& asset : *assets)
            if (!AddLocal(asset)) return false;
    }
    return true;
}

bool AssetVersionMgr::IsNeedUpdate(const AssetMd5FileInfo& newInfo) const {
    const auto found = m_localAssetMd5Dict.find(newInfo.m_md5FilePath);
    if (found == m_localAssetMd5Dict.end()) return true;
    const AssetMd5FileInfo& local = found->second;
    // The local entry chooses the field: if it has an m_md5ExContent, only that is compared, even
    // when the new entry has none, which then counts as a change. A different m_compress forces an
    // update although the contents match.
    const bool isSame = local.m_md5ExContent.empty() ? local.m_md5Content == newInfo.m_md5Content : local.m_md5ExContent == newInfo.m_md5ExContent;
    return !isSame || local.m_compress != newInfo.m_compress;
}

engine::Routine AssetVersionMgr::DownloadLatestIndex(std::string urlPath) {
    m_downIndexList.clear();
    m_downAssetMd5Dict.clear();
    m_latestAssetMd5Dict.clear();
    const std::string url = urlPath + "/" + kRoot;
    const engine::HttpHandle request = engine::HttpRequest::Get(url);
    co_await DownloadTrouble::Answer(request);
    // Errors from before the request are dropped here, so that the haveErr() in the loop below
    // speaks of this download only.
    m_error.clear();
    if (const std::string trouble = DownloadTrouble::OfNetwork(*request); !trouble.empty()) {
        BLogger::Warning("www request failed, Url:{0}, error:{1}", url, trouble);
        m_error = Text(ID_STARTUP_UPDATE_READ_LOCAL_FAILED, 1, trouble);
        co_return;
    }
    const auto indexes = AssetBundleUtil::ParseAssetMd5List(url, std::string(request->Text()), m_error);
    if (!indexes) {
        BLogger::Warning("ParseAssetMd5List, Url:{0}", url);
        m_error = Text(ID_STARTUP_UPDATE_READ_LOCAL_FAILED_NO_ERRORCODE, 2);
        co_return;
    }
    // Stored only after it could be parsed. It waits in the temporary folder and is installed as
    // the very last file.
    if (!engine::WriteFile(Downloaded(kRoot), request->Bytes())) {
        m_error = DownloadTrouble::OfDisk(kRoot, request->Bytes().size());
        co_return;
    }
    for (const AssetMd5FileInfo& index : *indexes) {
        // An unchanged index is not fetched, and its assets never enter m_latestAssetMd5Dict. If
        // root names three indexes and one differs, one request follows and only that index's
        // assets are compared.
        if (!IsNeedUpdate(index)) continue;
        co_await FetchIndex(urlPath, index);
        if (haveErr()) co_return;
    }
}

// The branches form a chain: network, disk, checksum, parsing. Each is reached only when the ones
// before it went well, and only the last fills m_latestAssetMd5Dict. Both parameters are copies,
// so `name` stays valid across the wait.
engine::Routine AssetVersionMgr::FetchIndex(std::string urlPath, AssetMd5FileInfo index) {
    const std::string& name = index.m_md5FilePath;
    // Noted for BeginUpdateAsset, which installs these indexes after the assets.
    m_downIndexList.push_back(name);
    const engine::HttpHandle request = engine::HttpRequest::Get(urlPath + "/" + name);
    co_await DownloadTrouble::Answer(request);
    if (const std::string trouble = DownloadTrouble::OfNetwork(*request); !trouble.empty()) {
        BLogger::Warning("update [{0}] failed[{1}]", urlPath + "/" + name, trouble);
        m_error = Text(ID_STARTUP_UPDATE_READ_LOCAL_FAILED, 3, trouble);
        // Spare words for when the text manager has none, so that the trouble is not lost.
        if (m_error.empty()) m_error = engine::Format("读取资源配置文件失败(3)[{0}]", trouble);
    } else if (!engine::WriteFile(Downloaded(name), request->Bytes())) {
        m_error = DownloadTrouble::OfDisk(name, request->Bytes().size());
    } else if (index.m_crc != 0 && !CheckFileCrc(Downloaded(name), index.m_crc)) {
        m_error = Text(ID_STARTUP_UPDATE_CRC_CHECK_FAILED, name);
    } else if (const auto assets = AssetBundleUtil::ParseAssetMd5List(name, std::string(request->Text()), m_error)) {
        // When two indexes name the same path, the one fetched later wins.
        for (const AssetMd5FileInfo& asset : *assets) m_latestAssetMd5Dict[asset.m_md5FilePath] = asset;
    } else {
        m_error = Text(ID_STARTUP_UPDATE_READ_LOCAL_FAILED_NO_ERRORCODE, 3);  // the reader's words hold the whole list
    }
}

void AssetVersionMgr::BeginUpdateIndex() {
    if (haveErr()) return;
    for (const auto& [path, asset] : m_latestAssetMd5Dict) {
        // The library comes once for each processor type, and only the phone's own is wanted. With
        // the architecture "arm64-v8a", a path holding "armeabi-v7a" and ending in libgamecore.so
        // is left out.
        const bool isForeign = path.ends_with("libgamecore.so") && path.find(DVyxLib::GetArchName()) == path.npos;
        if (!isForeign && IsNeedUpdate(asset)) m_downAssetMd5Dict.emplace(path, asset);
    }
}

std::int64_t AssetVersionMgr::GetToUpdateSize() const {
    std::int64_t size = 0;
    for (const auto& [path, asset] : m_downAssetMd5Dict) size += asset.m_contentSize;
    return size;
}

// Works in three steps: sort the assets into installed, fetched and missing, download the missing
// ones, install. An error while downloading returns before Install, so the installed version stays
// untouched.
engine::Routine AssetVersionMgr::BeginUpdateAsset(std::string urlPath, engine::Ref<StartupUI> ui) {
    co_await engine::NextFrame();
    // At least 1, because `show` divides by it and there may be nothing to update.
    const std::int64_t total = std::max<std::int64_t>(GetToUpdateSize(), 1);
    std::int64_t done = 0;
    m_installList.clear();
    // Removes archives that a broken-off run left behind. Files already unpacked are judged by
    // IsFetched below.
    engine::DeleteFilesIn(ReleaseUtil::GetDownloadCompressDir());
    ui->ShowProgressBar(true);
    ui->ShowDownInfo(0, total, true, 0, true);
    const auto show = [ui, total](std::int64_t present, std::size_t arrived) {
        // Scales bytes to steps: 3,000,000 of 12,000,000 gives 250 of 1000. The min keeps the bar
        // from running past its end.
        ui->SetProgress(static_cast<std::uint32_t>(std::min(present, total) * kProgressSteps / total), kProgressSteps);
        ui->ShowDownInfo(present, total, true, static_cast<std::int64_t>(arrived), false);
    };
    std::vector<AssetMd5FileInfo> missing;
    for (const auto& [path, asset] : m_downAssetMd5Dict) {
        // Say A (10 bytes) is installed, B (20) fetched and C (70) missing. Then B and C go on the
        // install list, only C is downloaded, and the bar starts at 30 of 100 bytes.
        const bool isInstalled = IsInstalled(asset);
        if (!isInstalled) m_installList.push_back(path);
        if (isInstalled || IsFetched(asset)) done += asset.m_contentSize;
        else missing.push_back(asset);
    }
    show(done, 0);
    // Most updates are many small files: the next ones are on their way while one is unpacked.
    std::vector<engine::HttpHandle> requests;
    FrameShare share;
    for (std::size_t i = 0; i < missing.size(); ++i) {
        const AssetMd5FileInfo& asset = missing[i];
        // requests[k] belongs to missing[k], and the size of the list tells which file is asked
        // for next. With 20 files missing, the first round sends 8 requests and the second adds
        // one, so at most 8 are open at a time.
        while (requests.size() < std::min(i + kAtOnce, missing.size()))
            requests.push_back(engine::HttpRequest::Get(urlPath + "/" + missing[requests.size()].m_md5FilePath));
        ui->BeginDownload();
        // The handle is moved out and its slot left null: erasing the slot would shift the
        // numbering, and keeping the handle would hold the finished file's bytes in memory. The
        // callback has its own copy of `done`, so with 30 done and half of a 70-byte file arrived
        // it shows 65.
        co_await FetchAsset(urlPath, asset, std::exchange(requests[i], nullptr), [=, size = asset.m_contentSize](float part, std::size_t arrived) {
            show(done + engine::ToInteger<std::int64_t>(static_cast<double>(part) * size), arrived);
        });
        if (haveErr()) co_return;
        show(done += asset.m_contentSize, 0);
        // Small files follow each other within one frame; the screen gets its turn only when the
        // share is used up.
        if (!share.IsUsedUp()) continue;
        co_await engine::NextFrame();
        share = {};
    }
    ui->ShowDownInfo(0, 0, false, 0, false);
    // The order matters: assets first, then the indexes that describe them, root.bytes last.
    // ReadBaseInfo takes the version from root.bytes, so an installation that breaks off still
    // shows the old version and the update is found again.
    m_installList.insert(m_installList.end(), m_downIndexList.begin(), m_downIndexList.end());
    m_installList.push_back(kRoot);
    co_await Install(ui);
}

// By an update that broke off while it was being installed.
bool AssetVersionMgr::IsInstalled(const AssetMd5FileInfo& asset) const {
    const std::string path = Installed(asset.m_md5FilePath);
    // Without a checksum nothing can be proven, so the file is fetched. Code never counts as
    // installed here: it has to go through InstallFile, which checks the signature and notes the
    // script update. The checksum comes last because it reads the whole file.
    return asset.m_crc != 0 && !CodeFiles::IsCode(path) && engine::FileExists(path) && CheckFileCrc(path, asset.m_crc);
}

bool AssetVersionMgr::IsFetched(const AssetMd5FileInfo& asset) const {
    const std::string path = Downloaded(asset.m_md5FilePath);
    if (!engine::FileExists(path)) return false;
    // Needs a checksum that fits and, for code, a signature too. A file that fails is deleted, so
    // this question changes the folder.
    const bool isWhole = asset.m_crc != 0 && CheckFileCrc(path, asset.m_crc) && (!CodeFiles::IsCode(path) || CodeFiles::IsSigned(path));
    if (!isWhole) engine::DeleteFile(path);
    return isWhole;
}

engine::Routine AssetVersionMgr::FetchAsset(std::string urlPath, AssetMd5FileInfo asset, engine::HttpHandle request, OnArrived onArrived) {
    const std::string& name = asset.m_md5FilePath;
    // The request was sent ahead and may have finished while earlier files were unpacked. Then the
    // full size is reported at once.
    if (request->IsDone()) onArrived(1, request->Bytes().size());
    else co_await DownloadTrouble::Answer(request, [=](std::size_t arrived) { onArrived(request->Progress(), arrived); });
    if (const std::string trouble = DownloadTrouble::OfNetwork(*request); !trouble.empty()) {
        BLogger::Warning("download file:{0} failed:{1}", name, trouble);
        m_error = Text(ID_STARTUP_UPDATE_ASSET_DOWNLOAD_FAILED, trouble, name);
        co_return;
    }
    if (!ExtractAndWriteDownFile(name, request->Bytes())) {
        // Archive and unpacked file lie on the disk together: 70 MB of content from a 30 MB
        // archive need 100 MB. If there is room for that, the fault lies elsewhere and the player
        // is asked to try again; otherwise the text speaks of the disk.
        const std::size_t size = static_cast<std::size_t>(asset.m_contentSize) + request->Bytes().size();
        m_error = DownloadTrouble::IsRoomFor(size) ? TextFor(ID_STARTUP_DECOMPRESS_FAILED, "解压文件{0}失败，请点击重试!", name)
                                                   : DownloadTrouble::OfDisk(name, size);
        co_return;
    }
    // Checks the unpacked file, not the archive, so IsInstalled and IsFetched can later use the
    // same number.
    if (asset.m_crc != 0 && !CheckFileCrc(Downloaded(name), asset.m_crc)) {
        BLogger::Error("check file crc error: {0}", name);
        m_error = DamagedText(name);
        co_return;
    }
    if (!CodeFiles::IsCode(name)) co_return;
    const engine::HttpHandle signature = engine::HttpRequest::Get(CodeFiles::SignatureOf(urlPath + "/" + name));
    co_await DownloadTrouble::Answer(signature);
    // The signature is stored beside its file because IsSigned looks it up from the file's path.
    // Its verdict decides, whatever became of the request.
    engine::WriteFile(CodeFiles::SignatureOf(Downloaded(name)), signature->Bytes());
    if (!CodeFiles::IsSigned(Downloaded(name))) {
        BLogger::Error("code file without a valid signature: {0}", name);
        m_error = DamagedText(name);
    }
}

bool AssetVersionMgr::ExtractAndWriteDownFile(const std::string& fileName, const std::string& data) {
    const std::string archive = ReleaseUtil::GetDownloadCompressDir() + fileName;
    if (!engine::WriteFile(archive, data)) return false;
    // Only this file: another one in the archive could replace what was checked before.
    const std::int32_t result = VyxLibUtil::GetVyxLib()->Decompress7zip(archive, ReleaseUtil::GetDownTempDir(), false, false, fileName);
    // The archive goes in either case, as it is of no use after a success and a retry downloads it
    // anew. Only the result 1 counts as success.
    engine::DeleteFile(archive);
    if (result == 1) return true;
    BLogger::Error("doDecompress7zip failed: {0}, Ret:{1}", archive, result);
    return false;
}

engine::Routine AssetVersionMgr::Install(engine::Ref<StartupUI> ui) {
    const std::size_t count = m_installList.size();
    FrameShare share;
    for (std::size_t i = 0; i < count; ++i) {
        // Stopping here loses nothing: the files not yet moved are still in the temporary folder,
        // and the next run sorts both kinds with IsInstalled and IsFetched.
        if (!InstallFile(m_installList[i])) {
            m_error = DownloadTrouble::OfDisk(m_installList[i], static_cast<std::size_t>(engine::FileSize(Downloaded(m_installList[i]))));
            co_return;
        }
        // The text counts finished files, the bar includes the present one: at the second of four
        // files they show 25 percent and 2 of 4.
        ui->ShowText(Text(ID_STARTUP_UPDATE_ASSET_INSTALL_PROGRESS, i * 100 / count));
        ui->SetProgress(static_cast<std::uint32_t>(i + 1), static_cast<std::uint32_t>(count));
        if (!share.IsUsedUp()) continue;
        co_await engine::NextFrame();
        share = {};
    }
    ui->ShowProgressBar(false);
    ui->ShowText(Text(ID_STARTUP_UPDATE_ASSET_SUCCESS));
}

// Moved, not copied: that needs no room, so a full disk never leaves half of a version.
bool AssetVersionMgr::InstallFile(const std::string& name) {
    const bool isCode = CodeFiles::IsCode(name);
    // Code is not moved but read, checked and written from the same bytes, so what was checked is
    // what gets installed. Other files come to the copy below only when the move fails, and need
    // no signature there.
    if (!isCode && engine::MoveFile(Downloaded(name), Installed(name))) return true;
    const std::optional<std::string> bytes = engine::ReadFile(Downloaded(name));
    if (!bytes || (isCode && !CodeFiles::IsSigned(*bytes, Downloaded(name)))) return false;
    // Once set by a code file, the flag is not taken back by the files after it.
    m_scriptUpdate |= isCode;
    return engine::WriteFile(Installed(name), *bytes);
}

bool AssetVersionMgr::CheckFileCrc(const std::string& path, std::uint32_t expectCrc) { return Crc32().ComputeFileChecksum(path) == expectCrc; }
