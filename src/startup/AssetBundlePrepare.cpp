/*
 * Brings the index files of the installed package into the folder for downloaded content.
 * CheckNeedPrepare compares the marker on both sides and leaves its verdict in m_isNeedPrepare, so
 * it has to finish before StartPrepareAb, which acts on it. That routine clears the folder, lets
 * CdnDownMgr unpack in split mode, copies the indexes and then the marker. The steps report
 * trouble through the shared m_error, which is tested after each of them.
 */
#include "AssetBundlePrepare.h"

#include "CdnDownMgr.h"
#include "DownloadTrouble.h"
#include "core/BaseConfigInfo.h"
#include "engine/Paths.h"
#include "resources/AssetBundleUtil.h"

namespace {

constexpr const char* kMarker = "asset_time.bytes";

std::string SystemAbDir() { return engine::Paths::Streaming() + "/ab/"; }
std::string DestAbDir() { return AssetBundleUtil::GetExternAssetBundleDir(); }

}  // namespace

engine::Routine AssetBundlePrepare::CheckNeedPrepare() {
    m_error.clear();
    const std::optional<std::string> installed = AssetBundleUtil::ReadTextFile(DestAbDir() + kMarker);
    // Without an installed marker the answer is known, and the packaged one need not be requested.
    m_isNeedPrepare = !installed || installed->empty();
    if (m_isNeedPrepare) co_return;
    const engine::HttpHandle packaged = engine::HttpRequest::Get(SystemAbDir() + kMarker);
    co_await engine::Until([=] { return packaged->IsDone(); });
    if (packaged->Error().empty()) {
        m_isNeedPrepare = packaged->Text().empty() || packaged->Text() != *installed;
    } else {
        // An unreadable packaged marker decides nothing: m_isNeedPrepare stays false, so the
        // caller has to look at the error as well.
        BLogger::Error("read {0} failed: {1}", SystemAbDir(), packaged->Error());
        m_error = packaged->Error();
    }
}

engine::Routine AssetBundlePrepare::StartPrepareAb(engine::Ref<StartupUI> screen) {
    if (IsHaveErr() || !m_isNeedPrepare) co_return;
    if (!Clear()) co_return;
    screen->SetProgress(0, 1);
    screen->ShowProgressBar(true);
    // Gives the screen a frame to show the empty bar before the long work begins.
    co_await engine::NextFrame();
    if (BaseConfigInfo::enableCdnSplitMode()) {
        co_await CdnDownMgr::Instance().DecompressAllCdnRes(screen);
        // An empty error from the manager means success, and the index files are still to come.
        m_error = CdnDownMgr::Instance().GetCdnDecompressError();
        if (IsHaveErr()) co_return;
    }
    co_await PrepareIndexFile();
    // Clear took the old marker away, so a run that breaks off before this line leaves none, and
    // CheckNeedPrepare asks for the work again.
    if (!IsHaveErr()) co_await CopyFile(kMarker);
}

void AssetBundlePrepare::Forget() { engine::DeleteFile(DestAbDir() + kMarker); }

bool AssetBundlePrepare::Clear() {
    engine::DeleteFilesIn(DestAbDir());
    // The folder is listed afterwards to see what the deletion left; the first name found goes
    // into the error.
    const auto left = engine::ListFiles(DestAbDir());
    if (left && !left->empty()) m_error = "delete file failed: " + left->front();
    return !IsHaveErr();
}

// Works from the installed copies: root.bytes has to be on disk before ReadIndex can open it, and
// the same holds for each index it names. If root names two indexes with 3 and 2 files, 5 names
// are added to m_abFileList. The named files themselves are not copied here.
engine::Routine AssetBundlePrepare::PrepareIndexFile() {
    for (const char* name : {"root.bytes", "cab_list.bytes"}) {
        co_await CopyFile(name);
        if (IsHaveErr()) co_return;
    }
    const auto indexes = ReadIndex("root.bytes", "ParseAssetMd5List {0} failed");
    if (!indexes) co_return;
    for (const std::string& index : *indexes) {
        co_await CopyFile(index);
        if (IsHaveErr()) co_return;
        const auto files = ReadIndex(index, "read index file failed:{0}");
        if (!files) co_return;
        m_abFileList.insert(m_abFileList.end(), files->begin(), files->end());
    }
}

std::optional<std::vector<std::string>> AssetBundlePrepare::ReadIndex(const std::string& name, const std::string& failure) {
    const std::string path = DestAbDir() + name;
    std::string reason;
    // A file that cannot be read goes to the parser as empty text. The parser's reason is not
    // passed on: m_error gets `failure` with the path in place of {0}.
    const auto entries = AssetBundleUtil::ParseAssetMd5List(path, AssetBundleUtil::ReadTextFile(path).value_or(""), reason);
    if (!entries) {
        m_error = engine::Format(failure, path);
        return std::nullopt;
    }
    std::vector<std::string> files;
    for (const AssetMd5FileInfo& entry : *entries) files.push_back(entry.m_md5FilePath);
    return files;
}

// The name is taken by value, so the coroutine keeps its own copy while the request is under way.
engine::Routine AssetBundlePrepare::CopyFile(std::string fileName) {
    const engine::HttpHandle request = engine::HttpRequest::Get(SystemAbDir() + fileName);
    co_await engine::Until([=] { return request->IsDone(); });
    if (!request->Error().empty()) {
        BLogger::Error("read {0} error: {1}", SystemAbDir() + fileName, request->Error());
        m_error = request->Error();
    } else if (!engine::WriteFile(DestAbDir() + fileName, request->Bytes())) {
        m_error = DownloadTrouble::OfDisk(fileName, request->Bytes().size());
    }
}

bool AssetBundlePrepare::CheckReadList(const std::string& destDir, std::vector<PendingRead>& pending, std::int32_t& finished, float& progress) {
    progress = 0;
    // The index moves on only past unfinished reads, since erasing one slides the next into its
    // place. With one read done and two at 0.5 and 0.25, `finished` grows by 1 and `progress`
    // becomes 0.75. m_error should be empty on entry: an older error would end the loop at the
    // first finished read.
    for (std::size_t i = 0; i < pending.size();) {
        const PendingRead read = pending[i];
        if (!read.request->IsDone()) {
            progress += read.request->Progress();
            ++i;
            continue;
        }
        if (!read.request->Error().empty()) m_error = engine::Format("read {0} failed: {1}", read.path, read.request->Error());
        else if (!engine::WriteFile(destDir + read.path, read.request->Bytes())) m_error = engine::Format("write {0} error", destDir + read.path);
        pending.erase(pending.begin() + static_cast<std::ptrdiff_t>(i));
        if (IsHaveErr()) return false;
        ++finished;
    }
    return true;
}

bool AssetBundlePrepare::WriteFile(const std::string& dir, const std::string& name, std::optional<engine::FileAppender>& stream, std::string_view bytes) {
    // An empty `stream` marks the first call for a file. The caller keeps it between the pieces
    // and has to reset it before another name, as an open stream goes on writing to its old file.
    if (!stream) {
        engine::DeleteFile(dir + name);
        stream.emplace(dir + name);
    }
    if (stream->Write(bytes)) return true;
    BLogger::Error("Write filed failed: {0}", dir + name);
    return false;
}
