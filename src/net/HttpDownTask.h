// One large file, fetched across the frames. What a broken transfer left on the disk is kept and continued.
#pragma once
#include <cstdint>
#include <string>

#include "engine/Http.h"
#include "engine/Routine.h"

enum class HttpDownloadStatus { STATUS_PENDING, STATUS_RUNNING, STATUS_SUCCESSFUL, STATUS_FAILED };

struct DownloadInfo {
    HttpDownloadStatus Status = HttpDownloadStatus::STATUS_PENDING;
    std::int64_t DownloadedSize = 0, TotalSize = 0;
    std::uint32_t Crc32 = 0;
    std::string Error;  // for the player
    float Speed = 0;    // KiB a second
};

class HttpDownTask : public engine::Ending {
public:
    HttpDownTask(std::string urlPath, std::string localFilePath, std::int64_t totalFileSize, std::uint32_t crc32);

    void Start();
    void Abort();
    bool IsRunningStatus() const { return m_info.Status == HttpDownloadStatus::STATUS_RUNNING; }
    const DownloadInfo& Info() const { return m_info; }
    const std::string& Url() const { return m_urlPath; }

private:
    engine::Routine Run();
    engine::Routine Fetch();  // leaves the whole file, or an error
    void Check();
    void Fail(std::string text);
    void Measure(std::size_t bytes);

    std::string m_urlPath, m_localFilePath;
    DownloadInfo m_info;
    engine::HttpHandle m_webRequest;
    double m_sampleStart = 0;
    std::size_t m_sampleBytes = 0;
};
