// Loads built-in assets over several frames, a few at once. Also the host of the routines that load scenes.
#pragma once
#include "AssetBundleLoader.h"

class ResourceInst : public BBehaviourSingleton<ResourceInst> {
public:
    engine::Routine CortLoadResource(std::string resPath, const engine::AssetType* type, OnAssetLoaded loadedAction, BAsyncOper::Ticket oper);
    engine::RoutineHandle StartLoadResourceAsync(std::string resPath, const engine::AssetType* type, OnAssetLoaded loadedAction, const BAsyncOper* oper);

private:
    std::set<std::string> m_resourceLoadingMap;  // the paths that are loading now
};
