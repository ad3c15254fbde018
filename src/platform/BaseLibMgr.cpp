/*
 * Binds the framework's service fronts, such as DResources and DJson, to the objects that do their
 * work by passing these to RegistImp. InitLib does so for the running game, InitLibForEditorNotRun
 * only for the log and the loading of assets.
 */
#include "BaseLibMgr.h"

#include "CrashReportImp.h"
#include "DEventLogReport.h"
#include "DirectCallerImp.h"
#include "EditorNotRunResourcesImp.h"
#include "FileUtilImp.h"
#include "PlatformImp.h"
#include "VoiceImImp.h"
#include "VoiceTalkImp.h"
#include "core/BLogger.h"
#include "core/DFileUtil.h"
#include "core/DJson.h"
#include "core/LogHandlers.h"
#include "net/DClientConnection.h"
#include "net/GameClientFactoryImp.h"
#include "net/HttpConnection.h"
#include "net/JsonImp.h"
#include "resources/DResources.h"
#include "resources/ResourcesImp.h"
#include "ui/DScriptBehaviour.h"
#include "ui/DUIUitl.h"
#include "ui/SceneLoadingEventMgr.h"
#include "ui/ScriptBehaviourImp.h"
#include "ui/UIUtilImp.h"
#include "ui/post/PostEffectDriverImp.h"

void BaseLibMgr::InitLog() {
    BLogger::SetLogHandler(std::make_shared<EngineLogHandler>());
    BLogger::SetLevel(static_cast<std::uint32_t>(DLogLevel::ALL));
}

void BaseLibMgr::InitLib() {
    if (m_inited) return;
    // Set before the work, so a call made from within one of the registrations returns at once.
    m_inited = true;
    // The log comes first, so that the services made below can already write to it.
    InitLog();
    DResources::RegistImp(std::make_shared<ResourcesImp>());
    DHttpRequest::RegistImp(std::make_shared<HttpRequestImp>());
    DJson::RegistImp(std::make_shared<JsonImp>());
    DPlatform::RegistImp(std::make_shared<PlatformImp>());
    // The node owns it, and lives as long as the program.
    DGameClientFactory::RegistImp({std::shared_ptr<void>(), &*GameClientFactoryImp::Instance()});
    DDirectCaller::RegistImp(std::make_shared<DirectCallerImp>());
    DFileUtil::RegistImp(std::make_shared<FileUtilImp>());
    DCrashReport::RegistImp(std::make_shared<CrashReportImp>());
    DVoiceIm::RegistImp(std::make_shared<VoiceImImp>());
    DVoiceTalk::RegistImp(std::make_shared<VoiceTalkImp>());
    DEventLogReport::RegistImp(std::make_shared<EventLogReportImp>());
    DUIUitl::RegistImp(std::make_shared<UIUtilImp>());
    // A shared_ptr with an empty owner counts and deletes nothing. An owning one would delete an
    // object that belongs to Instance().
    DScene::RegistImp({std::shared_ptr<void>(), &SceneLoadingEventMgr::Instance()});
    DScriptBehaviour::RegistImp(std::make_shared<ScriptBehaviourImp>());
    DPostEffectDriver::RegistImp(std::make_shared<PostEffectDriverImp>());
}

// Does not touch m_inited, so a later InitLib still runs in full.
void BaseLibMgr::InitLibForEditorNotRun() {
    InitLog();
    DResources::RegistImp(std::make_shared<EditorNotRunResourcesImp>());
}
