#include "PexaStartup.h"

#include "core/BLogger.h"
#include "core/BaseConfigInfo.h"
#include "engine/Loop.h"
#include "engine/Paths.h"
#include "platform/BaseLibMgr.h"
#include "platform/VyxNativeMgr.h"
#include "resources/AssetBundleLoader.h"
#include "resources/EngineSceneLoader.h"
#include "resources/ResourceStart.h"

static const engine::RegisterComponent<PexaStartup> registered;

void PexaStartup::Start() {
    VyxNativeMgr::Init();
    BaseLibMgr::InitLib();
    std::string error;
    if (!BaseConfigInfo::Init("", engine::ReadPackaged("Config.bytes").value_or(""), error))
        return BLogger::Error("The package's configuration cannot be read: {0}", error);
    if (!ResourceStart::OpenBundles()) return BLogger::Error("AssetBundleLoader init failed");
    engine::StartRoutine(AssetBundleLoader::Instance(), "main scene", [] { return EngineSceneLoader::LoadSceneAsync("SceneMain", {}, {}); });
}
