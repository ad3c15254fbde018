// What the bundles hold and need, read once from the lists beside them.
#pragma once
#include <functional>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "core/Singleton.h"
#include "engine/Json.h"

class AssetBundleDepend : public BSingleton<AssetBundleDepend> {
public:
    using Names = std::vector<std::string>;

    // The bundle that holds a resource; empty for an empty path. What no list names has a bundle of its own.
    std::string GetOwnerAbHashPathFromResourcePath(std::string_view resPath) const;
    // Direct dependencies; none when the bundle has no entry.
    const Names* GetAssetDeps(const std::string& bundle) const;
    // The bundle itself, then all that it needs, level by level.
    const Names& GetAssetAllDeps(const std::string& bundle);
    // The assets of a bundle that was made of a whole folder.
    const Names* GetIncResourceNameListInAb(const std::string& bundle) const;
    bool IsNeverExpireAb(const std::string& bundle) const { return m_neverExpireAbSet.contains(bundle); }
    // The asset's name in the bundle of shaders; empty when unknown.
    std::string GetShaderFileName(const std::string& shaderName) const;

    static std::optional<std::string> ReadEncFile(const std::string& fileName);

private:
    friend BSingleton<AssetBundleDepend>;
    AssetBundleDepend();
    static void Load(const std::string& fileName, std::string_view problem, const std::function<void(const std::string&, const engine::Json&)>& take);
    static void TakeNames(const engine::Json& list, const std::function<void(const std::string&)>& take);

    std::map<std::string, Names> m_allDepends, m_allNestDeps, m_mapResourceDirList;
    std::map<std::string, std::string> m_mapAsset2AbHash, m_mapShaderNameInfo;
    std::set<std::string> m_neverExpireAbSet;
};
