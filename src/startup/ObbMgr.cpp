#include "ObbMgr.h"

#include "core/BLogger.h"
#include "core/BaseConfigInfo.h"
#include "engine/Files.h"

bool ObbMgr::IsNeedDownloadObb() {
    const std::string path = m_obbImp.GetMainObbFilePath(BaseConfigInfo::obbVer);
    if (engine::FileExists(path) && engine::FileSize(path) == BaseConfigInfo::obbSize) return false;
    BLogger::Warning("the expansion file is missing or not whole: {0}", path);
    return true;
}
