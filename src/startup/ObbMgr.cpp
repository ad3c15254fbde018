/*
 * Picks the downloader once, when the manager is built, and answers for the expansion file of the
 * configured version. Whether a download is needed and what is unpacked both depend on the path
 * which that downloader gives.
 */
#include "ObbMgr.h"

#include "AndroidObbImp.h"
#include "CdnDownMgr.h"
#include "EditorObbImp.h"
#include "core/BLogger.h"
#include "core/BaseConfigInfo.h"
#include "engine/Files.h"
#include "engine/Native.h"

// A phone without a store has the simulation.
ObbMgr::ObbMgr() {
    if (engine::NativeClass(AndroidObbImp::kClass)) m_obbImp = std::make_unique<AndroidObbImp>();
    else m_obbImp = std::make_unique<EditorObbImp>();
}

bool ObbMgr::IsNeedDownloadObb() {
    const std::string path = m_obbImp->GetMainObbFilePath(BaseConfigInfo::obbVer);
    // The size must match exactly, so a file that is only partly there counts as missing. The
    // content itself is not read here.
    if (engine::FileExists(path) && engine::FileSize(path) == BaseConfigInfo::obbSize) return false;
    BLogger::Warning("the expansion file is missing or not whole: {0}", path);
    return true;
}

engine::Routine ObbMgr::DecompressAllObb(engine::Ref<StartupUI> screen) {
    const std::string path = m_obbImp->GetMainObbFilePath(BaseConfigInfo::obbVer);
    // Lives in the routine's frame, so the pointer handed to DecompressAll stays valid while this
    // routine waits.
    std::string error;
    if (engine::FileExists(path)) co_await CdnDownMgr::DecompressAll(path, screen, &error);
    if (!error.empty()) BLogger::Warning("the expansion file cannot be unpacked: {0}", error);
}
