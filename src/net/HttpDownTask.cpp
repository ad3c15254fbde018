/*
 * Downloads one file in a coroutine that takes pieces from a web request and appends them to the
 * local file. Run sets the status, waits for Fetch and leaves the verdict to Check, which compares
 * size and checksum. The status is the shared signal: Fail changes it, from inside or through
 * Abort, and both the loop in Fetch and the step to Check go on only while it reads running.
 */
#include "net/HttpDownTask.h"

#include "core/Crc32.h"
#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Loop.h"
#include "startup/DownloadTrouble.h"
#include "startup/StartupTextConfigMgr.h"

using engine::Clock, engine::HttpRequest;
using enum HttpDownloadStatus;

namespace {

constexpr std::int32_t kTextCancelled = 1048, kTextNetwork = 1049, kTextIncomplete = 1054, kTextDamaged = 1055;
constexpr double kTimeOut = 60;  // for the answer and for each piece
constexpr int kPartialContent = 206;

template <class... Args> std::string Text(std::int32_t id, const Args&... args) { return StartupTextConfigMgr::Instance().GetText(id, args...); }

}  // namespace

HttpDownTask::HttpDownTask(std::string urlPath, std::string localFilePath, std::int64_t totalFileSize, std::uint32_t crc32)
    : m_urlPath(std::move(urlPath)), m_localFilePath(std::move(localFilePath)) {
    m_info.TotalSize = totalFileSize;
    m_info.Crc32 = crc32;
}

void HttpDownTask::Start() {
    engine::StartRoutine(this, "download", [this] { return Run(); });
}

void HttpDownTask::Abort() {
    // Fetch may be waiting for its next frame. When it wakes, its loop tests the status before
    // touching the handle, so a running task must be failed as well.
    m_webRequest.reset();
    if (m_info.Status != STATUS_SUCCESSFUL && m_info.Status != STATUS_FAILED) Fail(Text(kTextCancelled));
}

void HttpDownTask::Fail(std::string text) {
    m_info.Error = std::move(text);
    m_info.Status = STATUS_FAILED;
}

engine::Routine HttpDownTask::Run() {
    m_info.Status = STATUS_RUNNING;
    co_await Fetch();
    m_webRequest.reset();
    if (IsRunningStatus()) Check();
}

engine::Routine HttpDownTask::Fetch() {
    if (engine::FileSize(m_localFilePath) > m_info.TotalSize) engine::DeleteFile(m_localFilePath);
    const std::int64_t from = m_info.DownloadedSize = engine::FileSize(m_localFilePath);
    // A file of full size needs no request; Run still has Check compute its checksum.
    if (from > 0 && from == m_info.TotalSize) co_return;

    engine::MakeFolder(engine::FolderOf(m_localFilePath));
    std::optional<engine::FileAppender> file;
    m_webRequest = HttpRequest::Download(m_urlPath, from);
    m_sampleStart = Clock::RealtimeSinceStartup();
    for (double lastSign = m_sampleStart; IsRunningStatus();) {
        // Asked before the piece is taken: if the request ends between the two calls, another
        // round still collects the rest.
        const bool isLast = m_webRequest->IsDone();
        const std::string piece = m_webRequest->TakePiece();
        if (!piece.empty()) {
            lastSign = Clock::RealtimeSinceStartup();
            if (!file) {
                // Without this the new bytes would be appended to the old part, and the count
                // would start too high.
                if (from > 0 && m_webRequest->Status() != kPartialContent) {  // the server sends the whole file
                    engine::DeleteFile(m_localFilePath);
                    m_info.DownloadedSize = 0;
                }
                file.emplace(m_localFilePath);
            }
            // With 900 of 1000 bytes stored, a piece of 200 fails here unwritten, and the 900 stay
            // for a later task.
            if (m_info.DownloadedSize + static_cast<std::int64_t>(piece.size()) > m_info.TotalSize) co_return Fail(Text(kTextIncomplete));
            if (!file->Write(piece) || !file->Flush())
                co_return Fail(DownloadTrouble::OfDisk(m_localFilePath, static_cast<std::size_t>(m_info.TotalSize - m_info.DownloadedSize)));
            Measure(piece.size());
        } else if (isLast) {
            if (!m_webRequest->Error().empty()) Fail(Text(kTextNetwork, DownloadTrouble::OfNetwork(*m_webRequest)));
            co_return;
        } else if (Clock::RealtimeSinceStartup() >= lastSign + kTimeOut) {
            co_return Fail(Text(kTextNetwork, DownloadTrouble::OfNetwork(*m_webRequest)));
        }
        if (!isLast) co_await engine::NextFrame();
    }
}

void HttpDownTask::Measure(std::size_t bytes) {
    constexpr double kSample = 1.001;
    m_info.DownloadedSize += static_cast<std::int64_t>(bytes);
    m_sampleBytes += bytes;
    const double elapsed = Clock::RealtimeSinceStartup() - m_sampleStart;
    if (elapsed < kSample) return;
    // 2048000 bytes in 2 seconds give 1000. The exchange empties the sample for the next one.
    m_info.Speed = static_cast<float>(static_cast<double>(std::exchange(m_sampleBytes, 0)) / 1024 / elapsed);
    m_sampleStart += elapsed;
}

// A damaged file stays for the caller to delete.
void HttpDownTask::Check() {
    if (m_info.DownloadedSize != m_info.TotalSize) return Fail(Text(kTextIncomplete));
    // A later task for a full-size file with wrong bytes requests nothing and fails here again,
    // until the file is deleted.
    if (Crc32().ComputeFileChecksum(m_localFilePath) != m_info.Crc32) return Fail(Text(kTextDamaged));
    m_info.Status = STATUS_SUCCESSFUL;
}
