// The optional pack of content that a small package leaves on the network: its download, and its unpacking into the folder
// of downloaded bundles.
#pragma once
#include <memory>

#include "StartupUI.h"
#include "core/Singleton.h"
#include "engine/Paths.h"
#include "engine/Routine.h"
#include "net/HttpRequestDownImp.h"

class CdnDownMgr : public BSingleton<CdnDownMgr> {
public:
    bool IsNeedDownload() const;
    // Also goes on with a download that broke off.
    bool StartDownload();
    void CancelDownload() { m_cdnImp->StopDownload(); }
    void FreeResources() { m_cdnImp->FreeResources(); }
    const DownloadInfo& GetDownloadInfo();
    static std::string GetStatusText(const DownloadInfo& info);

    // Unpacks an archive into the folder of downloaded bundles, up to the first entry that fails.
    static engine::Routine DecompressAll(std::string path, engine::Ref<StartupUI> screen, std::string* error);
    // The pack goes when all of it is written, and when it is damaged. Otherwise the next start unpacks it again.
    engine::Routine DecompressAllCdnRes(engine::Ref<StartupUI> screen);
    const std::string& GetCdnDecompressError() const { return m_error; }

    static std::string GetCdnDownFullDir() { return engine::Paths::Data() + "/cdn/"; }
    static std::string GetCdnAbFileName(const std::string& ver) { return "cdn_ab_" + ver + ".data"; }

private:
    std::unique_ptr<ICdnInterface> m_cdnImp = std::make_unique<HttpRequestDownImp>();
    bool m_hasEnqueTask = false;
    std::string m_error;
};
