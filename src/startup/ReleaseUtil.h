// Folders of the start, and what it does with the program's package.
#pragma once
#include <cstdint>
#include <string>

class ReleaseUtil {
public:
    static std::string GetDataDir();  // empty when the phone has none
    static std::string GetDownTempDir() { return GetDataDir() + "/download/"; }
    static std::string GetDownloadCompressDir() { return GetDataDir() + "/cdowndir/"; }
    static std::int64_t GetStorageFreeSpace();

    // The phone downloads and installs it. Where it cannot, and for pages of the app store, the browser opens. False when
    // neither takes the address.
    static bool StartManualDownLoadProg(const std::string& url);
    static void OnGameEnter();  // what was downloaded for an installation is no longer needed
};
