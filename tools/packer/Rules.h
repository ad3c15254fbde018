// Which assets share a bundle, as the texts below "Config/AbEditorConfig" say. Without them each has its own.
#pragma once
#include <memory>
#include <string>

#include "Sources.h"
#include "startup/AssetBundleConfig.h"

namespace packer {

class Rules {
public:
    explicit Rules(const Sources& sources);

    bool IsLeftOut(const std::string& asset) const { return Names(m_rule->m_listIgnorAsset, asset); }
    // What the bundle is named after: the asset itself, its folder, or the name that it shares with others.
    std::string Place(const std::string& asset) const;
    // Whoever opens the bundle of such a folder may ask for all that is in it.
    bool IsListed(const std::string& place) const;
    bool NeverExpires(const std::string& asset) const { return Names(m_rule->m_listDirNeverExpire, asset); }
    // Opened with every bundle whose assets name it, and kept as long.
    bool IsShared(const std::string& asset) const { return Names(m_rule->m_listSharedDependAsset, asset); }

private:
    // A line names an asset, or a folder with all that it holds.
    static bool Names(const std::vector<std::string>& lines, const std::string& asset);
    std::shared_ptr<const AssetBunldeEffectCommRule> m_rule;
};

}  // namespace packer
