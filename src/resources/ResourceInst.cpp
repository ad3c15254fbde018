/*
 * Loads one built-in asset per routine and hands it to a callback, with null for a failure. A
 * cached asset is handed over at once; other requests wait for a turn, load, and report. The set
 * of loading paths is shared by the routines and both limits their number and keeps a path from
 * loading twice at the same time.
 */
#include "ResourceInst.h"

#include "XResCacheMgr.h"
#include "core/GameCoreConfig.h"
#include "engine/Builtin.h"
#include "engine/Loop.h"

engine::RoutineHandle ResourceInst::StartLoadResourceAsync(std::string resPath, const engine::AssetType* type, OnAssetLoaded loadedAction,
                                                           const BAsyncOper* oper) {
    // The ticket is taken now, so the routine does not need the oper pointer later. The type stays
    // a pointer and must outlive the load.
    return engine::StartRoutine(this, "CortLoadResource",
                                [=, this, ticket = BAsyncOper::Ticket(oper)] { return CortLoadResource(resPath, type, loadedAction, ticket); });
}

engine::Routine ResourceInst::CortLoadResource(std::string resPath, const engine::AssetType* type, OnAssetLoaded loadedAction, BAsyncOper::Ticket oper) {
    if (resPath.empty()) {
        loadedAction(nullptr);
        co_return;
    }
    LoadFromType source;
    if (engine::AssetRef cached = XResCacheMgr::Instance().GetCacheData(resPath, source)) {
        BLogger::Assert(source == LoadFromType::FROM_RESOURCE);
        loadedAction(cached);
        co_return;
    }
    // Waits one frame at least, even when nothing else is loading.
    do co_await engine::NextFrame();
    while (static_cast<std::int32_t>(m_resourceLoadingMap.size()) > GameCoreConfig::ResourceMaxAsyncLoadNum || m_resourceLoadingMap.contains(resPath));
    // Asked after the wait, in which the request may have lapsed. Once the load has begun it is
    // not asked again.
    if (!oper.IsValid()) {
        loadedAction(nullptr);
        co_return;
    }
    engine::AssetRef asset;
    {
        // No co_await lies between the wait and this insert, so no other routine can take the path
        // in between. The block ends before the callback, which may therefore ask for the same
        // path again.
        m_resourceLoadingMap.insert(resPath);
        struct Unregister {  // also when the load fails
            std::set<std::string>& loading;
            const std::string& path;
            ~Unregister() { loading.erase(path); }
        } unregister{m_resourceLoadingMap, resPath};
        engine::Later<engine::AssetRef> request([=] { return engine::LoadBuiltin(resPath, *type); });
        co_await request.Done();
        asset = request.Result();
    }
    // Only a loaded asset is held back one more frame; a failure is reported at once.
    if (asset) co_await engine::NextFrame();
    loadedAction(asset);
}
