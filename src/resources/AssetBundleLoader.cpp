/*
 * Loads bundles with their dependencies, and assets out of them, either at once or spread over
 * frames. Both ways find the owner through AssetBundleDepend, open files through m_wwwLoader and
 * put open bundles into AssetBundlePool, from which the asset loads take them again. Each bundle
 * load runs inside a pool scope that is closed on every way out. Loads over several frames also
 * queue in m_asyncLoadingTask, where the front one proceeds. Init has to succeed before
 * LoadResource or LoadAllResource will load anything.
 */
#include "AssetBundleLoader.h"

#include <algorithm>

#include "AssetBundleDepend.h"
#include "AssetBundleFileMgr.h"
#include "AssetBundleUtil.h"
#include "XResCacheMgr.h"
#include "engine/Log.h"
#include "engine/Loop.h"

using engine::AssetRef;
using engine::AssetType;
using engine::Clock;
using engine::Json;

namespace {

// Runs `call` when its scope is left, whichever return leads out. Several in one scope run in
// reverse order of declaration. A copy would make the call twice, so objects are built in place.
template <class F> struct AtEnd {  // also when the routine is dropped
    F call;
    ~AtEnd() { engine::Guard("end of a load", call); }
};
template <class F> AtEnd(F) -> AtEnd<F>;

template <class... Args> void Trace(std::string_view text, const Args&... args) {
    if (AssetBundleUtil::traceAssetBundleDebug) BLogger::Info(text, args...);
}

}  // namespace

bool AssetBundleLoader::Init(bool traceMd5) {
    if (m_bInited) return true;
    BLogger::Info("AssetBundle init now..");
    if (!AssetBundleFileMgr::Instance().Init()) {
        BLogger::Error("AssetBundleFileMgr.Init faield");
        return false;
    }
    AssetBundleFileMgr::Instance().ClearFileExistCache();
    // Copies the file system pointer, so the file manager has to be initialised first.
    m_wwwLoader.Init();
    if (!SyncLoadAllDependAsset(AssetBundleUtil::GetShaderBundlePath(), true)) {
        BLogger::Error("load shader asset bundle failed");
        return false;
    }
    // Warming up takes the shader bundle that was just loaded, so it cannot come earlier.
    if (GameCoreConfig::InitWarmupShader && !GameCoreConfig::DisableWarmupShader) WarmupAllShaders();
    if (traceMd5) LoadMd5Map();
    // Set last, so that after a failure Init can be called again and runs all its steps.
    return m_bInited = true;
}

void AssetBundleLoader::OnDestroy() { AssetBundleFileMgr::Instance().Destroy(); }

// ---- at once

bool AssetBundleLoader::SyncLoadAllDependAsset(const std::string& bundle, bool persist) {
    engine::Ref<AssetBundlePool> pool = AssetBundlePool::Instance();
    AssetBundlePool::LoadScope& scope = pool->PushAbStack();
    AtEnd close{[&] { pool->PopAbStatck(scope); }};
    std::set<std::string> visited;
    return DoLoadAllDependsAsset(bundle, persist, visited);
}

// Opens the bundle first, then its dependencies, depth first. False means that this bundle itself
// did not open; a dependency that fails is only logged and the parent still counts as loaded.
bool AssetBundleLoader::DoLoadAllDependsAsset(const std::string& bundle, bool persist, std::set<std::string>& visited) {
    engine::Ref<AssetBundlePool> pool = AssetBundlePool::Instance();
    AssetBundle open = pool->TryGetAssetBundle(bundle);
    // Marked before the dependencies are walked: when A needs B and B needs A, the walk from B
    // passes over A and ends.
    if (!visited.insert(bundle).second) return true;
    if (!open) {
        open = CreateAssetBundle(bundle);
        if (!open) {
            BLogger::Error("CreateAssetBundle failed: " + MapMd5Name(bundle));
            return false;
        }
        pool->BindAssetsToPool(bundle, open, persist);
    }
    // A bundle already marked by an earlier load spares the walk through its dependencies.
    if (pool->IsAssetBundleDependLoad(bundle)) return true;
    if (const AssetBundleDepend::Names* needed = AssetBundleDepend::Instance().GetAssetDeps(bundle))
        for (const std::string& name : *needed)
            if (!visited.contains(name) && !DoLoadAllDependsAsset(name, persist, visited))
                BLogger::Info("DoLoadAllDependsAsset failed, parent assetPath:{0}, subAssetPath:{1}", MapMd5Name(bundle), MapMd5Name(name));
    pool->MarkAssetBundleDependLoad(bundle);
    return true;
}

AssetBundle AssetBundleLoader::CreateAssetBundle(const std::string& bundle) {
    double start = Clock::RealtimeSinceStartup();
    AssetBundle open = m_wwwLoader.StartSyncLoad(bundle);
    Trace("FastCreateAssetBundle {0} used time: {1}", bundle, Clock::RealtimeSinceStartup() - start);
    return open;
}

AssetRef AssetBundleLoader::LoadResource(const std::string& requestAsset, const AssetType& type, bool logNotFound) {
    if (!m_bInited) {
        BLogger::Error("AssetBundleLoader is not inited");
        return nullptr;
    }
    // Returns a plain nullptr, which converts to AssetRef both in the returns and in the
    // conditional at the end.
    auto fail = [&](std::string_view text, const std::string& bundle) {
        if (logNotFound) BLogger::Info(text, requestAsset, bundle);
        return nullptr;
    };
    std::string bundle = AssetBundleDepend::Instance().GetOwnerAbHashPathFromResourcePath(requestAsset);
    if (bundle.empty()) return fail("Resource.Load({0}) failed, cant find asset bundle", bundle);
    // The bundle and its dependencies have to be open before the asset is read from it.
    if (!SyncLoadAllDependAsset(bundle, false)) return fail("LoadResource({0}) failed, LoadAllDependsAsset[{1}] error", bundle);
    AssetBundle open = GetAssetBundle(bundle);
    BLogger::Assert(open != nullptr);
    AssetRef asset = open->Load(GetResourceFileName(requestAsset), type);
    return asset ? asset : fail("Resource load failed: {0}", bundle);
}

std::vector<AssetRef> AssetBundleLoader::LoadAllResource(const std::string& requestAsset, const AssetType& type) {
    std::vector<AssetRef> assets;
    std::string bundle = m_bInited ? AssetBundleDepend::Instance().GetOwnerAbHashPathFromResourcePath(requestAsset) : "";
    // Null unless resources_dir.bytes lists assets for this bundle, so only bundles made of a
    // whole folder get further.
    const AssetBundleDepend::Names* names = m_bInited ? AssetBundleDepend::Instance().GetIncResourceNameListInAb(bundle) : nullptr;
    if (!m_bInited) BLogger::Error("AssetBundleLoader is not inited");
    else if (bundle.empty()) BLogger::Error("LoadAllResource({0}) failed, cant find asset bundle", requestAsset);
    else if (!names) BLogger::Error("LoadAllResource failed: {0}, this folder is pack as dir ", requestAsset);
    else if (!SyncLoadAllDependAsset(bundle, false)) BLogger::Error("SyncLoadAllDependAsset({0}) failed, LoadAllDependsAsset[{1}] error", requestAsset, bundle);
    else
        for (const std::string& name : *names) assets.push_back(GetAssetBundle(bundle)->Load(name, type));
    return assets;
}

// ---- over several frames

engine::RoutineHandle AssetBundleLoader::StartLoadAssetBundleAsync(std::string abPath, OnProgress progress,
                                                                   engine::Handler<std::string, AssetBundle> loadedAction, std::string debugFrom,
                                                                   bool loadAsFast) {
    // Everything is captured by value, because the routine goes on after this call has returned.
    return engine::StartRoutine(this, "LoadAssetBundleAsync",
                                [=, this] { return LoadAssetBundleAsync(abPath, progress, loadedAction, 1.0f / 60, debugFrom, loadAsFast); });
}

// Does nothing when the task has already left the queue, so the explicit call and the one at scope
// end can both happen.
void AssetBundleLoader::DropTask(const std::shared_ptr<AsyncLoadAbTask>& task) { std::erase(m_asyncLoadingTask, task); }

// Waits for its turn, opens whatever is still closed among the bundle and its nested dependencies,
// then reports the bundle, or null if it did not open. `intervalDur` is the time in seconds that
// one frame may spend on starting and finishing files.
engine::Routine AssetBundleLoader::LoadAssetBundleAsync(std::string abPath, OnProgress progress, engine::Handler<std::string, AssetBundle> loadedAction,
                                                        float intervalDur, std::string debugFrom, bool loadAsFast) {
    constexpr double patience = 20;
    auto task = std::make_shared<AsyncLoadAbTask>(AsyncLoadAbTask{abPath});
    m_asyncLoadingTask.push_back(task);
    AtEnd leave{[&] { DropTask(task); }};
    auto waits = [&] { return std::find(m_asyncLoadingTask.begin(), m_asyncLoadingTask.end(), task) != m_asyncLoadingTask.end(); };
    // `waits()` is tested first because the queue may be empty, and front() needs an element.
    for (double start = Clock::RealtimeSinceStartup(); waits() && m_asyncLoadingTask.front() != task;) {
        co_await engine::NextFrame();
        // After more than 20 seconds in line, a waiting task empties the whole queue, its own
        // entry included. The other waiting tasks notice that they are gone on their next check. A
        // load already past the queue does not look again and carries on.
        if (Clock::RealtimeSinceStartup() - start <= patience || !waits()) continue;
        start = Clock::RealtimeSinceStartup();
        BLogger::Warning("LoadAssetBundleAsync waitQueues timeout, queue top:{0}, task size:{1}", m_asyncLoadingTask.front()->m_abPath,
                         m_asyncLoadingTask.size());
        std::size_t index = 0;
        for (const auto& thrown : std::exchange(m_asyncLoadingTask, {})) BLogger::Warning("Queue[{0}] Path:{1}", index++, thrown->m_abPath);
    }
    // `loadedAction` is not called on this way out, so a caller that needs an answer must also
    // watch for the end of the routine.
    if (!waits()) co_return;  // somebody lost patience and emptied the queue

    engine::Ref<AssetBundlePool> pool = AssetBundlePool::Instance();
    {
        // This scope stays open over several frames, in which other loads can open their own, so
        // the pop is told which one to close.
        AssetBundlePool::LoadScope& scope = pool->PushAbStack();
        AtEnd close{[&] {
            if (pool) pool->PopAbStatck(scope);
        }};
        std::vector<AsyncLoadNode> nodes;
        for (const std::string& name : AssetBundleDepend::Instance().GetAssetAllDeps(abPath)) {
            // Open bundles are only bound to this scope; the others become nodes to load.
            if (pool->TryGetAssetBundle(name)) pool->BindAbToStack(name);
            else nodes.push_back({name, debugFrom.empty() ? abPath : abPath + ":" + debugFrom, {}, {}, 0});
        }
        // With nothing to load the loop is skipped, which also avoids dividing by zero; `progress`
        // is then not called. With 4 nodes and 1 left it reports 0.75, and 1 after the last.
        for (auto total = static_cast<float>(nodes.size()); !nodes.empty();) {
            CheckLoadingQueue(nodes, intervalDur, loadAsFast);
            progress((total - static_cast<float>(nodes.size())) / total);
            if (!nodes.empty()) co_await engine::NextFrame();
        }
    }
    // The place in the queue is given up and the scope closed before the callback, so a load
    // started there does not wait behind this one.
    DropTask(task);
    loadedAction(abPath, pool->TryGetAssetBundle(abPath));
}

void AssetBundleLoader::CheckLoadingQueue(std::vector<AsyncLoadNode>& nodes, float intervalDur, bool loadAsFast) {
    double start = Clock::RealtimeSinceStartup();
    for (std::size_t i = 0; i < nodes.size();) {
        // The first node is checked whatever the time, so each frame gets something done.
        // `loadAsFast`, or an interval of 0.001 or less, lifts the limit.
        if (i > 0 && !loadAsFast && intervalDur > 0.001f && Clock::RealtimeSinceStartup() > start + intervalDur) return;
        if (!CheckLoadNode(nodes[i])) {
            ++i;
            continue;
        }
        // The last node fills the gap and `i` stays, so that node is checked next. Order is lost:
        // when a is done, a, b, c becomes c, b.
        std::swap(nodes[i], nodes.back());
        nodes.pop_back();
    }
}

// True when nothing is left to do for it.
bool AssetBundleLoader::CheckLoadNode(AsyncLoadNode& node) {
    engine::Ref<AssetBundlePool> pool = AssetBundlePool::Instance();
    // Another load may have opened the bundle since the last frame; a request still running for it
    // is then given up with the node.
    if (pool->TryGetAssetBundle(node.m_abPath)) return true;
    // The first check starts the request, later ones poll it. Failures also return true, since a
    // node that never finished would hold up the load and the queue behind it.
    if (!node.m_createRequest) {
        node.m_startTime = Clock::RealtimeSinceStartup();
        node.m_createRequest = m_wwwLoader.StartAsyncLoad(node.m_abPath, node.m_wwwUrl);
        if (node.m_createRequest) return false;
        BLogger::Error("m_wwwLoader.StartAsyncLoad failed: {0}, from:{1}, url: {2}", node.m_abPath, node.m_debugFrom, node.m_wwwUrl);
        return true;
    }
    if (!node.m_createRequest.IsDone()) return false;
    AssetBundle bundle = node.m_createRequest.Result();
    if (!bundle) {
        BLogger::Error("AssetBundle CreateFromMemory failed: {0}", node.m_abPath);
        return true;
    }
    pool->BindAssetsToPool(node.m_abPath, bundle, false);
    Trace("Async Create AssetBundle: {0}, From:{1}, used time: {2}, url:{3}", node.m_abPath, node.m_debugFrom, Clock::RealtimeSinceStartup() - node.m_startTime,
          node.m_wwwUrl);
    return true;
}

engine::RoutineHandle AssetBundleLoader::StartLoadResourceAsync(std::string resPath, const AssetType* type, OnProgress progress, OnAssetLoaded loadedAction,
                                                                const BAsyncOper* oper) {
    // The ticket is made now, from the caller's `oper`; the routine later asks the ticket and does
    // not touch that pointer. `type` is kept as a pointer and must outlive the load.
    return engine::StartRoutine(this, "LoadResoruceAsync",
                                [=, this, ticket = BAsyncOper::Ticket(oper)] { return LoadResoruceAsync(resPath, type, progress, loadedAction, ticket); });
}

engine::Routine AssetBundleLoader::LoadResoruceAsync(std::string resPath, const AssetType* type, OnProgress progress, OnAssetLoaded loadedAction,
                                                     BAsyncOper::Ticket oper) {
    std::string bundle = AssetBundleDepend::Instance().GetOwnerAbHashPathFromResourcePath(resPath);
    if (bundle.empty()) {
        BLogger::Info("XResource.Load({0}) failed, cant find asset bundle", resPath);
        loadedAction(nullptr);
        co_return;
    }
    auto isFull = [this] { return GameCoreConfig::EnableResourceAsyncLimit && GetAsyncLoadingResourceCount() > GameCoreConfig::ResourceMaxAsyncLoadNum; };
    // At least one frame passes here, even when nothing blocks. A second request for the same path
    // waits until the first is done and may then be served from the cache.
    do co_await engine::NextFrame();
    while (isFull() || m_resourceLoadingMap.contains(resPath));
    // The caller may have withdrawn during the wait, so this is checked before any loading starts.
    if (!oper.IsValid() && loadedAction) {
        loadedAction(nullptr);
        co_return;
    }
    LoadFromType source;
    if (XResCacheMgr::Instance().GetCacheData(resPath, source)) {
        co_await engine::NextFrame();
        // Asked again because the entry may have gone during the frame in between; if so, the
        // normal load follows.
        if (AssetRef cached = XResCacheMgr::Instance().GetCacheData(resPath, source)) {
            loadedAction(cached);
            co_return;
        }
    }

    AssetRef result;
    {
        // While the path is listed, later requests for it keep waiting above. The guard takes it
        // out again even if the routine is dropped.
        m_resourceLoadingMap.insert(resPath);
        AtEnd unregister{[&] { m_resourceLoadingMap.erase(resPath); }};
        engine::Ref<AssetBundlePool> pool = AssetBundlePool::Instance();
        std::int32_t before = pool->GetAllAssetBundleCount();
        double start = Clock::RealtimeSinceStartup();
        bool held = false;
        // The reference keeps the bundle in use until the asset has been read. `held` makes sure
        // that only a reference really taken is given back: it stays false when the load fails or
        // is thrown out of the queue.
        AtEnd release{[&] {
            if (held && pool) pool->DecRef(bundle);
        }};
        // Taken inside the load, so that the bundle cannot be closed between the two.
        engine::Handler<std::string, AssetBundle> hold(this, [&](std::string, AssetBundle open) { held = open && pool->AddRef(bundle); });
        co_await LoadAssetBundleAsync(bundle, progress, hold, 0.01f, resPath, false);
        Trace("LoadAssetBundleAsync {0} used time: {1}, from {2}, add ab {3}", bundle, Clock::RealtimeSinceStartup() - start, resPath,
              pool->GetAllAssetBundleCount() - before);
        AssetBundle open = pool->TryGetAssetBundle(bundle);
        if (!open) {
            BLogger::Info("Load resource async failed, AbPath[{0}] Resource Name[{1}]", MapMd5Name(bundle), resPath);
        } else {
            start = Clock::RealtimeSinceStartup();
            // The job holds its own pointer to the open bundle, so the object lives until the
            // asset is read.
            engine::Later<AssetRef> request([=] { return open->Load(GetResourceFileName(resPath), *type); });
            co_await request.Done();
            Trace("LoadAssetAsync {0} used time: {1}", resPath, Clock::RealtimeSinceStartup() - start);
            result = request.Result();
        }
    }
    // Called after the block, when the path is free and the reference returned. The result is null
    // if the bundle or the asset could not be loaded.
    loadedAction(result);
}

// ---- shaders

void AssetBundleLoader::WarmupAllShaders() {
    AssetBundle shaders = GetAssetBundle(AssetBundleUtil::GetShaderBundlePath());
    if (!shaders) return;
    double start = Clock::RealtimeSinceStartup();
    std::vector<AssetRef> all = shaders->LoadAll(AssetType::Of<engine::Shader>());
    // The cast relies on LoadAll having been asked for shaders only. Of two shaders with one name,
    // the first stays.
    for (const AssetRef& shader : all) m_abShaderMap.emplace(shader->name, std::static_pointer_cast<engine::Shader>(shader));
    BLogger::Info("Preload shader count:{0}, used time:{1}", all.size(), Clock::RealtimeSinceStartup() - start);
}

engine::ShaderRef AssetBundleLoader::FindShader(const std::string& shaderName) {
    if (auto known = m_abShaderMap.find(shaderName); known != m_abShaderMap.end()) return known->second;
    // Unless DisableWarmupShader is set, only shaders already in the map are found; with it, each
    // is loaded on first request.
    if (!GameCoreConfig::DisableWarmupShader) return nullptr;
    AssetBundle shaders = GetAssetBundle(AssetBundleUtil::GetShaderBundlePath());
    if (!shaders) return nullptr;
    std::string asset = AssetBundleDepend::Instance().GetShaderFileName(shaderName);
    // A null result is remembered too, so an unknown name is not looked up again.
    return m_abShaderMap[shaderName] = asset.empty() ? nullptr : shaders->Load<engine::Shader>(asset);
}

// ---- names

bool AssetBundleLoader::IsAssetBundleExist(const std::string& bundle) const {
    std::string errInfo;
    return AssetBundleFileMgr::Instance().IsAbExist(bundle, errInfo);
}

bool AssetBundleLoader::IsResourceAbExist(const std::string& resPath) const {
    if (!m_bInited) {
        BLogger::Fatal("AssetBundleLoader is not inited");
        return false;
    }
    std::string bundle = AssetBundleDepend::Instance().GetOwnerAbHashPathFromResourcePath(resPath);
    return !bundle.empty() && IsAssetBundleExist(bundle);
}

bool AssetBundleLoader::IsSceneAbExist(const std::string& sceneName) const {
    // A scene's bundle is named by the hash of its normalised path, so the asset list is not
    // needed.
    return IsAssetBundleExist(AssetBundleUtil::GetPathHash(AssetBundleUtil::NormalScenePath(sceneName)));
}

bool AssetBundleLoader::IsAllDependAbLoaded(const std::string& bundle) {
    // This list starts with the bundle itself, so it must be open as well.
    const AssetBundleDepend::Names& all = AssetBundleDepend::Instance().GetAssetAllDeps(bundle);
    return std::all_of(all.begin(), all.end(), [this](const std::string& name) { return GetAssetBundle(name) != nullptr; });
}

std::string AssetBundleLoader::MapMd5Name(const std::string& name) const {
    // Without a readable name the hash itself is returned, so log lines work with or without the
    // map.
    auto readable = m_md5Map.find(name);
    return readable == m_md5Map.end() ? name : readable->second;
}

void AssetBundleLoader::LoadMd5Map() {
    // The map only serves readable logs, so a missing file is passed over without a message.
    std::optional<std::string> text = AssetBundleUtil::ReadTextFile(AssetBundleUtil::GetExternAssetBundleDir() + "md5map.bytes");
    if (!text) return;
    std::optional<Json> map = Json::Parse(*text);
    if (!map || !map->Is(Json::Kind::Object)) return BLogger::Error("parse md5map json error");
    const Json& list = (*map)["list"];
    if (!list.Is(Json::Kind::Array)) return BLogger::Error("invalid list data in md5map");
    for (const Json& entry : list.AsArray()) {
        std::string bundle = AssetBundleUtil::ReadJsonKey<std::string>(entry, "md5");
        // The first entry without a key ends the reading; the entries before it stay in the map.
        if (bundle.empty()) return BLogger::Error("invalid md5key");
        m_md5Map.emplace(std::move(bundle), AssetBundleUtil::ReadJsonKey<std::string>(entry, "path"));
    }
}
