// Loads assets, scenes and instances of templates, by their paths below the packed resources.
//
//     auto text = DResources::LoadResourceAsset<engine::TextAsset>("Config/PlatformInfo");
//     engine::Ref<engine::Node> item = DResources::AllocNode("UI/PlayerHeadItem", parent);
//     DResources::DestroyObject(item);   // back into its pool
//
// `oper` is the caller's counter: after its `Cancel` a late result is dropped. Everything answers neutrally while no
// service is registered.
#pragma once
#include "IResources.h"
#include "core/BaseClsTemplate.h"
#include "core/GameCoreConfig.h"
#include "engine/AnimCurveAsset.h"
#include "engine/AudioClip.h"
#include "engine/TextAsset.h"

// A static front for IResources that sends calls to m_imp, the registered service, either after a
// null check or through Call. Short overloads fill in defaults and end in the overload that talks
// to the service. Typed loads fetch an untyped asset and cast it afterwards; their asynchronous
// forms wrap the caller's handler with Converted, so the cast happens when the result arrives. The
// expiry switches and the load limit do not pass through the service.
class DResources : public BaseClsTemplate<IResources> {
public:
    // ---- instances of templates
    static GoRef AllocNode(const std::string& resPath, GoRef parent = nullptr) { return m_imp ? m_imp->AllocNode(resPath, parent, true) : nullptr; }
    // The node starts enabled: the last argument passed on is initEnable. Position and rotation go
    // to the service with the request instead of being set on the finished node.
    static GoRef AllocNode(const std::string& resPath, GoRef parent, engine::Vec3 position, engine::Quat rotation) {
        return m_imp ? m_imp->AllocNode(resPath, parent, position, rotation, true) : nullptr;
    }
    // No parent and enabled from the start; `oper` may stay null when the caller has nothing to
    // cancel.
    static void AllocNodeAsync(const std::string& resPath, OnNodeLoaded onLoaded, const BAsyncOper* oper = nullptr) {
        AllocNodeAsync(resPath, onLoaded, nullptr, true, oper);
    }
    static void AllocNodeAsync(const std::string& resPath, OnNodeLoaded onLoaded, GoRef parent, const BAsyncOper* oper = nullptr) {
        AllocNodeAsync(resPath, onLoaded, parent, true, oper);
    }
    // The shorter forms without a position end here. Without a service `onLoaded` is not called at
    // all, unlike in LoadResourceAssetAsync, so nobody should wait for it in that state.
    static void AllocNodeAsync(const std::string& resPath, OnNodeLoaded onLoaded, GoRef parent, bool initEnable, const BAsyncOper* oper) {
        if (m_imp) m_imp->AllocNodeAsync(resPath, onLoaded, parent, initEnable, oper);
    }
    static void AllocNodeAsync(const std::string& resPath, OnNodeLoaded onLoaded, GoRef parent, engine::Vec3 position, engine::Quat rotation,
                               const BAsyncOper* oper = nullptr) {
        AllocNodeAsync(resPath, onLoaded, parent, position, rotation, true, oper);
    }
    // Takes a direction to look in where the overload above takes a rotation; the type of the
    // fifth argument decides which one is meant.
    static void AllocNodeAsync(const std::string& resPath, OnNodeLoaded onLoaded, GoRef parent, engine::Vec3 position, engine::Vec3 forward,
                               const BAsyncOper* oper = nullptr) {
        AllocNodeAsync(resPath, onLoaded, parent, position, engine::Quat::Look(forward), true, oper);
    }
    // The forms with a position end here. As with the plain form, no service means no callback.
    static void AllocNodeAsync(const std::string& resPath, OnNodeLoaded onLoaded, GoRef parent, engine::Vec3 position, engine::Quat rotation, bool initEnable,
                               const BAsyncOper* oper) {
        if (m_imp) m_imp->AllocNodeAsync(resPath, onLoaded, parent, position, rotation, initEnable, oper);
    }
    // An instance goes back into its pool where it has one. Components are taken off their node.
    static void DestroyObject(engine::Ref<engine::Ending> object) {
        // The service has two overloads of this name, so its address alone would be ambiguous; the
        // method is called through m_imp directly.
        if (m_imp) m_imp->DestroyObject(object);
    }
    static void DestroyObject(engine::Ref<engine::Ending> object, float delay) {
        if (m_imp) m_imp->DestroyObject(object, delay);
    }
    // A node takes the same way as any other object, pool included.
    static void DestroyObjectByTransform(GoRef transform) { DestroyObject(transform); }

    // ---- assets
    static engine::AssetRef LoadResourceAsset(const std::string& path, const engine::AssetType* type) {
        // The last argument is logNotFound, so this asks the service to report a missing asset.
        return m_imp ? m_imp->LoadResourceAsset(path, type, true) : nullptr;
    }
    // The requested type is used twice: it tells the service what to load, and the cast then
    // checks what came. A missing asset and one of another kind both give null.
    template <class T> static std::shared_ptr<T> LoadResourceAsset(const std::string& path) {
        return std::dynamic_pointer_cast<T>(LoadResourceAsset(path, &engine::AssetType::Of<T>()));
    }
    // Without a service it answers at once with none.
    static void LoadResourceAssetAsync(const std::string& path, const engine::AssetType* type, OnAssetLoaded onLoaded, const BAsyncOper* oper = nullptr) {
        // In the branch without a service the handler runs inside this call, before it returns.
        // The caller's state must be ready for the answer by then.
        if (m_imp) m_imp->LoadResourceAssetAsync(path, type, onLoaded, oper);
        else onLoaded(nullptr);
    }
    template <class T>
    static void LoadResourceAssetAsync(const std::string& path, engine::Handler<std::shared_ptr<T>> onLoaded, const BAsyncOper* oper = nullptr) {
        // The handler given to the service takes an untyped asset and casts it before calling
        // `onLoaded`. An asset of another kind arrives as null, just like a missing one.
        LoadResourceAssetAsync(path, &engine::AssetType::Of<T>(),
                               Converted<std::shared_ptr<T>>(onLoaded, [](const engine::AssetRef& asset) { return std::dynamic_pointer_cast<T>(asset); }),
                               oper);
    }
    // The text is copied out, so it does not depend on the asset staying loaded. An empty result
    // can mean a missing asset, one of another kind, or a text that is empty.
    static std::string LoadTextResource(const std::string& path) {
        auto text = LoadResourceAsset<engine::TextAsset>(path);
        return text ? std::string(text->Text()) : "";
    }
    static std::shared_ptr<engine::AudioMixer> LoadAudioMixer(const std::string& path) { return LoadResourceAsset<engine::AudioMixer>(path); }
    // The curve is copied out of its asset; a failed load gives nullopt, not a flat curve.
    static std::optional<engine::AnimationCurve> LoadAnimationCurve(const std::string& path) { return Curve(LoadResourceAsset<engine::AnimCurveAsset>(path)); }
    static void LoadAnimationCurveAsync(const std::string& path, engine::Handler<std::optional<engine::AnimationCurve>> loaded,
                                        const BAsyncOper* oper = nullptr) {
        // Passes Curve as the conversion, so the synchronous and the asynchronous form treat a
        // missing asset alike.
        LoadResourceAssetAsync(path, &engine::AssetType::Of<engine::AnimCurveAsset>(), Converted<std::optional<engine::AnimationCurve>>(loaded, Curve), oper);
    }
    // An empty path is dropped here, so callers may pass an optional field of a table unchecked.
    // The asynchronous form hands it on to the service.
    static void PreloadResourceAsset(const std::string& path) {
        if (m_imp && !path.empty()) m_imp->PreloadResourceAsset(path);
    }
    // Without a service the handler is called at once, so a sequence that waits for its preloads
    // still moves on.
    static void PreloadResourceAssetAsync(const std::string& path, engine::Handler<> onLoaded, const BAsyncOper* oper = nullptr) {
        if (m_imp) m_imp->PreloadResourceAssetAsync(path, onLoaded, oper);
        else onLoaded();
    }
    static engine::ShaderRef FindShader(const std::string& name) { return Call(&IResources::FindShader, name); }
    // Files of the package outside the bundles.
    static std::optional<std::string> LoadStreamAsset(const std::string& path) { return Call(&IResources::LoadStreamAsset, path); }
    static std::optional<std::string> LoadStreamTextAsset(const std::string& path) { return Call(&IResources::LoadStreamTextAsset, path); }

    // ---- scenes
    static void LoadScene(const std::string& sceneName, bool persist) { Call(&IResources::LoadScene, sceneName, persist); }
    // The service gets both handlers; progress and completion are reported separately.
    static void LoadSceneAsync(const std::string& sceneName, OnProgress sceneProgress, engine::Handler<> onLoaded) {
        Call(&IResources::LoadSceneAsync, sceneName, sceneProgress, onLoaded);
    }

    // ---- what is kept
    static void InitCacheConfig() { Call(&IResources::InitCacheConfig); }
    // Sets a global flag, not a value in the service, so it holds even when set before a service
    // is registered.
    static void SetResourceLoadLimit(bool limit) { GameCoreConfig::EnableResourceAsyncLimit = limit; }
    static void SetGoPoolEnable(bool enable) { Call(&IResources::SetGoPoolEnable, enable); }
    static bool IsGoPoolEnable() { return Call(&IResources::IsGoPoolEnable); }
    static void SetPoolFullLog(bool enable) { Call(&IResources::SetPoolFullLog, enable); }
    static void PauseAllCache() { Call(&IResources::PauseAllCache); }
    static void ResumeAllCache() { Call(&IResources::ResumeAllCache); }
    // Defined in the source file, so that this header need not include XResource.h.
    static void StopAutoResourceExpire();
    static void StartAutoResourceExpire();
    static void MarkResourceHotUnload(const std::string& resPath) { Call(&IResources::MarkResourceHotUnload, resPath); }
    static void UnloadUnusedAssets() { Call(&IResources::UnloadUnusedAssets); }
    static void UnloadUnusedAb(bool unloadNeverExpireAb) { Call(&IResources::UnloadUnusedAb, unloadNeverExpireAb); }
    static void UnloadBinResource(const std::string& resPath) { Call(&IResources::UnloadBinResource, resPath); }
    static void FreeCacheAndPool() { Call(&IResources::FreeCacheAndPool); }
    static void FreeGoPool() { Call(&IResources::FreeGoPool); }
    static void ClearAllDelayDestroy() { Call(&IResources::ClearAllDelayDestroy); }
    static void CollectGC() {}  // memory is freed as it is given up

    // ---- for tools
    static bool IsUseAssetBundle() { return Call(&IResources::IsUseAssetBundle); }
    static std::int32_t GetAllAssetBundleCount() { return Call(&IResources::GetAllAssetBundleCount); }
    static std::int32_t GetGoPoolObjectCount() { return Call(&IResources::GetGoPoolObjectCount); }
    static std::int32_t GetDelayFreeObjectCount() { return Call(&IResources::GetDelayFreeObjectCount); }
    static std::int32_t GetFreedDelayCount() { return Call(&IResources::GetFreedDelayCount); }
    static std::int32_t GetCacheResourceCount() { return Call(&IResources::GetCacheResourceCount); }
    static std::int32_t GetLuaMemUsed() { return Call(&IResources::GetLuaMemUsed); }
    static bool IsLuaGcRunning() { return Call(&IResources::IsLuaGcRunning); }

private:
    // A result of another kind; the receiver's life goes on counting.
    struct Conversions {
        // The wrapping handler needs a receiver of its own. This one is made on first use and
        // lives until the program ends, so the wrapper does not lapse before the handler inside
        // it.
        static Conversions& Instance() {
            static Conversions all;
            return all;
        }
    };
    template <class To, class F> static OnAssetLoaded Converted(engine::Handler<To> onLoaded, F convert) {
        // Handler and conversion are captured by copy, because the result may arrive long after
        // this call has returned.
        return {&Conversions::Instance(), [=](engine::AssetRef asset) { onLoaded(convert(asset)); }};
    }
    // The cast gives null both for no asset and for one of another kind, and both become nullopt.
    // Otherwise the curve itself is copied.
    static std::optional<engine::AnimationCurve> Curve(const engine::AssetRef& asset) {
        auto curve = std::dynamic_pointer_cast<engine::AnimCurveAsset>(asset);
        return curve ? std::optional(curve->m_curve) : std::nullopt;
    }
};
