// The downloads of the start: files fetched one after the other, with one summary for the screen.
#pragma once
#include <vector>

#include "net/HttpDownTask.h"

// One file at a time.
class HttpDownloader {
public:
    // False while another is being fetched.
    bool StartDownload(const std::string& urlPath, const std::string& localFilePath, std::int64_t totalFileSize, std::uint32_t crc32);
    void StopDownload();
    void Dispose() { m_currTask.reset(); }
    DownloadInfo Info() const { return m_currTask ? m_currTask->Info() : DownloadInfo(); }

private:
    engine::Own<HttpDownTask> m_currTask;
};

class ICdnInterface {
public:
    virtual ~ICdnInterface() = default;
    virtual void EnqueueDownTask(const std::string& destDir, const std::string& urlPath, std::int64_t fileSize, std::uint32_t crc32) = 0;
    virtual void StartDownload(const std::string& title) = 0;
    virtual void StopDownload() = 0;
    virtual void FreeResources() = 0;
    virtual void RefreshDownloadInfo() = 0;
    virtual const DownloadInfo& GetDownloadInfo() const = 0;
};

class HttpRequestDownImp : public ICdnInterface {
public:
    // All files go to the pack's own folder, whatever `destDir` says.
    void EnqueueDownTask(const std::string& destDir, const std::string& urlPath, std::int64_t fileSize, std::uint32_t crc32) override;
    void StartDownload(const std::string& title) override;
    void StopDownload() override;
    void FreeResources() override { m_downloader.Dispose(); }
    void RefreshDownloadInfo() override;  // also starts the next file
    const DownloadInfo& GetDownloadInfo() const override { return m_info; }

private:
    struct FileDownTask {
        std::string m_localFilePath, m_urlFilePath;
        std::int64_t m_fileSize;
        std::uint32_t m_crc32;
        bool m_fin = false;
        bool CheckLocalReady() const;
    };
    bool Start(const FileDownTask& task) { return m_downloader.StartDownload(task.m_urlFilePath, task.m_localFilePath, task.m_fileSize, task.m_crc32); }

    HttpDownloader m_downloader;
    std::vector<FileDownTask> m_listTask;
    DownloadInfo m_info;
};
