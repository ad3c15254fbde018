#include "BaseLibMgr.h"

#include "CrashReportImp.h"
#include "FileUtilImp.h"
#include "PlatformImp.h"
#include "VoiceImImp.h"
#include "VoiceTalkImp.h"
#include "core/BLogger.h"
#include "core/DFileUtil.h"
#include "core/DJson.h"
#include "core/LogHandlers.h"
#include "net/JsonImp.h"

void BaseLibMgr::InitLib() {
    if (m_inited) return;
    m_inited = true;
    BLogger::SetLogHandler(std::make_shared<EngineLogHandler>());
    BLogger::SetLevel(static_cast<std::uint32_t>(DLogLevel::ALL));
    DJson::RegistImp(std::make_shared<JsonImp>());
    DPlatform::RegistImp(std::make_shared<PlatformImp>());
    DFileUtil::RegistImp(std::make_shared<FileUtilImp>());
    DCrashReport::RegistImp(std::make_shared<CrashReportImp>());
    DVoiceIm::RegistImp(std::make_shared<VoiceImImp>());
    DVoiceTalk::RegistImp(std::make_shared<VoiceTalkImp>());
}
