/*
 * Works through a list of files with a downloader that holds one task at a time. StartDownload
 * passes over files already there and starts the first that is not. From then on
 * RefreshDownloadInfo has to be polled: besides summing up the sizes it marks a finished file and
 * starts its successor. The first entry without m_fin is taken to be the one that the downloader's
 * task belongs to.
 */
#include "net/HttpRequestDownImp.h"

#include "core/BLogger.h"
#include "engine/Files.h"
#include "startup/CdnDownMgr.h"

using enum HttpDownloadStatus;

bool HttpDownloader::StartDownload(const std::string& urlPath, const std::string& localFilePath, std::int64_t totalFileSize, std::uint32_t crc32) {
    if (m_currTask && m_currTask->IsRunningStatus()) {
        BLogger::Warning("current task: {0} is downloading", m_currTask->Url());
        return false;
    }
    m_currTask = engine::Make<HttpDownTask>(urlPath, localFilePath, totalFileSize, crc32);
    m_currTask->Start();
    return true;
}

void HttpDownloader::StopDownload() {
    if (m_currTask) m_currTask->Abort();
}

// Goes by the size alone, so a damaged file of full length must be deleted before StartDownload
// runs.
bool HttpRequestDownImp::FileDownTask::CheckLocalReady() const {
    return engine::FileExists(m_localFilePath) && engine::FileSize(m_localFilePath) == m_fileSize;
}

void HttpRequestDownImp::EnqueueDownTask(const std::string&, const std::string& urlPath, std::int64_t fileSize, std::uint32_t crc32) {
    // The last part of the address decides the local name: two addresses that end alike share one
    // path.
    m_listTask.push_back({CdnDownMgr::GetCdnDownFullDir() + engine::FileName(urlPath), urlPath, fileSize, crc32});
}

void HttpRequestDownImp::StartDownload(const std::string&) {
    if (m_downloader.Info().Status == STATUS_RUNNING) return;
    for (FileDownTask& task : m_listTask) task.m_fin = false;  // what arrived damaged is gone again
    for (FileDownTask& task : m_listTask) {
        if (!task.CheckLocalReady()) {
            Start(task);
            return;
        }
        task.m_fin = true;
        BLogger::Error("file has downloaded: {0}", task.m_localFilePath);
    }
}

void HttpRequestDownImp::StopDownload() {
    if (m_downloader.Info().Status == STATUS_RUNNING) m_downloader.StopDownload();
}

void HttpRequestDownImp::RefreshDownloadInfo() {
    m_info.TotalSize = m_info.DownloadedSize = 0;
    m_info.Status = STATUS_SUCCESSFUL;
    for (const FileDownTask& task : m_listTask) m_info.TotalSize += task.m_fileSize;
    // For files of 100, 200 and 300 bytes, with the first finished and 50 bytes of the second
    // there, this gives 150 of 600.
    for (std::size_t i = 0; i < m_listTask.size(); ++i) {
        if (m_listTask[i].m_fin) {
            m_info.DownloadedSize += m_listTask[i].m_fileSize;
            continue;
        }
        const DownloadInfo current = m_downloader.Info();
        m_info.Speed = current.Speed;
        m_info.Error = current.Error;
        if (current.Status != STATUS_SUCCESSFUL) {
            m_info.Status = current.Status;
            m_info.DownloadedSize += current.DownloadedSize;
            return;
        }
        m_listTask[i].m_fin = true;
        m_info.DownloadedSize += m_listTask[i].m_fileSize;
        if (i + 1 < m_listTask.size()) {
            Start(m_listTask[i + 1]);
            // After the last file the successful status set at the top stands instead.
            m_info.Status = STATUS_RUNNING;
        }
        return;
    }
}
