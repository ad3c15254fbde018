/*
 * Loads assets directly and makes or destroys nodes without pools or a cache. Loading by path goes
 * through LoadResourceAsset, which AllocNode uses to get a template and copy it. Streamed files
 * take a separate path that yields bytes, or nothing on failure.
 */
#include "EditorNotRunResourcesImp.h"

#include "VyxLib.h"
#include "core/BLogger.h"
#include "engine/Files.h"
#include "engine/NodeTemplate.h"
#include "engine/Paths.h"

void EditorNotRunResourcesImp::DestroyObject(engine::Ref<engine::Ending> object) { DestroyObject(object, 0); }

void EditorNotRunResourcesImp::DestroyObject(engine::Ref<engine::Ending> object, float delay) {
    // Only nodes and components are destroyed. For null both casts give null, so nothing happens;
    // other kinds, such as assets, are left alone too.
    if (auto* node = dynamic_cast<engine::Node*>(object.Get())) node->DestroyAfter(delay);
    else if (auto* component = dynamic_cast<engine::Component*>(object.Get())) component->Invoke(delay, {component, &engine::Component::Destroy});
}

engine::ShaderRef EditorNotRunResourcesImp::FindShader(const std::string& name) {
    return std::dynamic_pointer_cast<const engine::Shader>(engine::Assets()(name, engine::AssetType::Of<engine::Shader>()));
}

engine::AssetRef EditorNotRunResourcesImp::LoadResourceAsset(const std::string& path, const engine::AssetType* type, bool /*logNotFound*/) {
    // The type is part of the lookup, so a null one can't be served: it is logged and answered
    // with null.
    if (type) return engine::Assets()(path, *type);
    BLogger::Fatal("Invalid asset type");
    return nullptr;
}

GoRef EditorNotRunResourcesImp::AllocNode(const std::string& resPath, GoRef /*parent*/, bool /*initEnable*/) {
    return AllocNode(resPath, nullptr, {}, {}, true);
}

GoRef EditorNotRunResourcesImp::AllocNode(const std::string& resPath, GoRef parent, engine::Vec3, engine::Quat, bool /*initEnable*/) {
    // Null if the path leads to nothing or to something other than a template. The copy leaves the
    // loaded template unchanged for the next call.
    auto original = std::dynamic_pointer_cast<engine::NodeTemplate>(LoadResourceAsset(resPath, &engine::AssetType::Of<engine::NodeTemplate>(), true));
    return original ? original->Root().Copy(parent, true) : nullptr;
}

std::optional<std::string> EditorNotRunResourcesImp::LoadStreamAsset(const std::string& path) {
    std::string full = engine::Paths::Streaming() + "/" + path;
    if (full.find("://") == full.npos) return engine::ReadFile(full);
    std::string bytes = VyxLib::LoadStreamAssetFile(full);
    // Empty bytes count as failure, so an empty file read this way looks like a missing one.
    return bytes.empty() ? std::nullopt : std::optional(bytes);
}

std::optional<std::string> EditorNotRunResourcesImp::LoadStreamTextAsset(const std::string& path) { return LoadStreamAsset(path); }
