// The downloader as the phone's layer offers it. Without that layer nothing can be downloaded.
#pragma once
#include "IObbInterface.h"
#include "engine/Native.h"

class AndroidObbImp : public IObbInterface {
public:
    static constexpr const char* kClass = "com.bramix.obb.ObbMgr";
    AndroidObbImp();
    std::string GetMainObbFileName(std::int32_t version) override;
    std::string GetMainObbFilePath(std::int32_t version) override;
    std::int32_t StartDownLoadObb() override;
    void ContinueDownLoadObb(bool downOverCell) override;
    void PauseDownload() override;
    ObbDownloadState GetState() override;
    std::string GetStateString(ObbDownloadState state) override;
    ObbDownloadProgress GetProgress() override;

private:
    const engine::NativeRef& Bridge();
    engine::NativeRef m_jo;
};
