// What the start-up asks of the phone, before the game's own services stand.
#pragma once
#include <cstdint>
#include <string>

class IVyxLibNative {
public:
    virtual ~IVyxLibNative() = default;
    virtual bool ManualDownload(const std::string& url) = 0;
    virtual std::int64_t GetStorageFreeSpaceSize() = 0;
    virtual std::string GetDataDir() = 0;
    virtual std::string LoadStreamAssetFile(const std::string& filePath) = 0;  // empty when missing
    virtual std::string GetPlatformName() = 0;
    // Unpacks an archive into the folder; 1 means success.
    virtual std::int32_t Decompress7zip(const std::string& filePath, const std::string& exctractionPath, bool largeFiles, bool fullPaths,
                                        const std::string& entry) = 0;
};
