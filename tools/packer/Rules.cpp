/*
 * Loads the packing rules through the client's own configuration code and answers from them which
 * bundle an asset goes to. The constructor installs an asset source and a resource implementation
 * before it calls InitConfig, then keeps the first rule; the queries read that one object.
 */
#include "Rules.h"

#include <algorithm>

#include "engine/TextAsset.h"
#include "platform/EditorNotRunResourcesImp.h"
#include "resources/DResources.h"

namespace packer {
namespace {

// Whether the folder holds it, at most so many folders further down.
bool Holds(const std::string& folder, const std::string& asset, std::int32_t deep) {
    // With folder "a", the asset "a/b" has no further slash and fits deep 0, while "a/b/c" needs
    // deep 1.
    return asset.starts_with(folder + "/") && std::count(asset.begin() + static_cast<std::ptrdiff_t>(folder.size()) + 1, asset.end(), '/') <= deep;
}

}  // namespace

Rules::Rules(const Sources& sources) {
    // Stays installed after the constructor and refers to sources, which must live as long as
    // assets are asked for.
    engine::Assets() = [&](std::string_view path, const engine::AssetType&) -> engine::AssetRef {
        for (const SourceFile& file : sources.Files())
            if (file.IsKind("config") && path == file.ConfigPath()) return std::make_shared<engine::TextAsset>("", file.text);
        return nullptr;
    };
    DResources::RegistImp(std::make_shared<EditorNotRunResourcesImp>());
    AssetBundleConfig::InitConfig(false);
    m_rule = std::static_pointer_cast<AssetBunldeEffectCommRule>(AssetBundleRuleMgr::Instance().Rules().front());
}

bool Rules::Names(const std::vector<std::string>& lines, const std::string& asset) {
    return std::ranges::any_of(lines, [&](const std::string& line) { return asset == line || asset.starts_with(line + "/"); });
}

bool Rules::IsListed(const std::string& place) const { return std::ranges::find(m_rule->m_listResourceDir, place) != m_rule->m_listResourceDir.end(); }

// The first match wins: listed folders with what lies directly in them, then folders with a depth,
// then numbered names; otherwise the asset stands alone.
std::string Rules::Place(const std::string& asset) const {
    for (const std::string& folder : m_rule->m_listResourceDir)
        if (Holds(folder, asset, 0)) return folder;
    for (const EditorAbDirPackConfigItem& folder : m_rule->m_listPack2Dir)
        if (Holds(folder.m_assetDir, asset, folder.m_deep)) return folder.m_assetDir;
    if (!Names(m_rule->m_listPack2DirNumExt, asset)) return asset;
    const std::size_t end = asset.find_last_not_of("0123456789");  // "step_1" and "step_2" lie in "step"
    return end + 1 == asset.size() ? asset : asset.substr(0, asset.find_last_not_of("_-/", end) + 1);
}

}  // namespace packer
