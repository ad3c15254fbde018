/*
 * Loads the lists that say which bundle holds an asset and which bundles need each other, then
 * answers lookups from maps. The constructor fills these maps through Load, which hands over one
 * key and value of a JSON object at a time, and TakeNames, which filters the names. Only the
 * nested dependencies are worked out later, on first request, and then kept.
 */
#include "AssetBundleDepend.h"

#include "AssetBundleFileMgr.h"
#include "AssetBundleUtil.h"

using engine::Json;

AssetBundleDepend::AssetBundleDepend() {
    Load("resources.bytes", "parse resources json error", [this](const std::string& bundle, const Json& keys) {
        TakeNames(keys, [&](const std::string& key) {
            // emplace keeps the first owner; a repeated key is logged and changes nothing.
            if (!m_mapAsset2AbHash.emplace(key, bundle).second) BLogger::Error("invalid resource, repeated: {0}", key);
        });
    });
    Load("deps.bytes", "parse depends json error", [this](const std::string& bundle, const Json& needed) {
        // The capture makes the bundle's entry even for an empty array, so GetAssetDeps then
        // returns an empty list instead of null.
        if (needed.Is(Json::Kind::Array)) TakeNames(needed, [&names = m_allDepends[bundle]](const std::string& name) { names.push_back(name); });
    });
    Load("resources_dir.bytes", "parse resource_dir json error", [this](const std::string& bundle, const Json& assets) {
        // Here the entry is made only with the first usable name, so a bundle without one is not
        // found later.
        TakeNames(assets, [&](const std::string& name) { m_mapResourceDirList[bundle].push_back(name); });
    });
    if (std::optional<std::string> lines = ReadEncFile("never_expire.bytes"))
        for (std::string& bundle : AssetBundleUtil::ReadTextStringList(*lines)) m_neverExpireAbSet.insert(std::move(bundle));
    Load("shader_path_info.bytes", "parse shader_path_info.bytes json error", [this](const std::string& asset, const Json& shader) {
        if (shader.Is(Json::Kind::Text) && !shader.AsText().empty()) m_mapShaderNameInfo[shader.AsText()] = asset;
    });
    if (AssetBundleUtil::traceAssetBundleDebug) {
        BLogger::Info("shader map count: {0}", m_mapShaderNameInfo.size());
        for (const auto& [shader, asset] : m_mapShaderNameInfo) BLogger::Info("{0}:{1}", shader, asset);
    }
}

std::optional<std::string> AssetBundleDepend::ReadEncFile(const std::string& fileName) {
    std::string errInfo;
    std::optional<std::string> bytes = AssetBundleFileMgr::Instance().ReadNormalFile(fileName, errInfo);
    if (!bytes) BLogger::Error("ReadEncFile {0} failed: {1}", fileName, errInfo);
    return bytes;
}

void AssetBundleDepend::Load(const std::string& fileName, std::string_view problem, const std::function<void(const std::string&, const Json&)>& take) {
    std::optional<std::string> text = ReadEncFile(fileName);
    std::string error;
    const std::optional<Json> json = text && !text->empty() ? Json::Parse(*text, &error) : std::nullopt;
    // A missing, empty or malformed list may be a bad download. DropDownload returns true only
    // when that file is gone, so the second attempt cannot read the same bytes again. Valid JSON
    // that is not an object gets no second attempt.
    if (!json && AssetBundleFileMgr::Instance().DropDownload(fileName)) return Load(fileName, problem, take);
    if (!text || text->empty()) {
        if (fileName == "resources_dir.bytes") BLogger::Warning("load resource_dir.bytes failed");
        if (fileName == "shader_path_info.bytes") BLogger::Error("read file failed: {0}", fileName);
        return;
    }
    if (!json) BLogger::Error("AssetBundleDepend.Load {0} failed: {1}", fileName, error);
    else if (!json->Is(Json::Kind::Object)) BLogger::Error(problem);
    else
        for (const auto& [key, value] : json->AsObject()) take(key, value);
}

void AssetBundleDepend::TakeNames(const Json& list, const std::function<void(const std::string&)>& take) {
    if (!list.Is(Json::Kind::Array)) return;
    for (const Json& name : list.AsArray())
        if (name.Is(Json::Kind::Text) && !name.AsText().empty()) take(name.AsText());
}

std::string AssetBundleDepend::GetOwnerAbHashPathFromResourcePath(std::string_view resPath) const {
    if (resPath.empty()) return "";
    // Shader files share one bundle, so the asset list is not asked.
    if (AssetBundleUtil::IsShaderFile(resPath)) return AssetBundleUtil::GetShaderBundlePath();
    std::string key = AssetBundleUtil::GetPathHash(resPath);
    auto owner = m_mapAsset2AbHash.find(key);
    // An asset missing from the list is taken to have its own bundle, named by its path hash.
    // Whether that bundle exists is not checked here.
    return owner == m_mapAsset2AbHash.end() ? key : owner->second;
}

const AssetBundleDepend::Names* AssetBundleDepend::GetAssetDeps(const std::string& bundle) const {
    auto found = m_allDepends.find(bundle);
    return found == m_allDepends.end() ? nullptr : &found->second;
}

const AssetBundleDepend::Names& AssetBundleDepend::GetAssetAllDeps(const std::string& bundle) {
    // The entry is filled in place and later calls return it as it is. References to map values
    // stay valid when other bundles are added, so callers may keep them.
    auto [known, isNew] = m_allNestDeps.try_emplace(bundle);
    Names& all = known->second;
    if (!isNew) return all;
    std::set<std::string> visited{bundle};
    all.push_back(bundle);
    // `all` is both the result and the queue, and it grows during the loop; an index survives
    // that, iterators would not. If A needs B and C, and both need D, the result is A, B, C, D.
    // `visited` keeps D from entering twice and ends rings.
    for (std::size_t i = 0; i < all.size(); ++i)
        if (const Names* needed = GetAssetDeps(all[i]))
            for (const std::string& name : *needed)
                if (visited.insert(name).second) all.push_back(name);
    return all;
}

const AssetBundleDepend::Names* AssetBundleDepend::GetIncResourceNameListInAb(const std::string& bundle) const {
    auto found = m_mapResourceDirList.find(bundle);
    return found == m_mapResourceDirList.end() ? nullptr : &found->second;
}

std::string AssetBundleDepend::GetShaderFileName(const std::string& shaderName) const {
    auto found = m_mapShaderNameInfo.find(shaderName);
    return found == m_mapShaderNameInfo.end() ? "" : found->second;
}
