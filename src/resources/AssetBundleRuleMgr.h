// The rules by which assets are packed into bundles. A running game has none: it finds the bundles as they are.
#pragma once
#include <memory>
#include <vector>

#include "core/Singleton.h"

class AssetBundleRule {
public:
    virtual ~AssetBundleRule() = default;
};

class AssetBundleRuleMgr : public BSingleton<AssetBundleRuleMgr> {
public:
    void Reset() { m_listRule.clear(); }
    void AddBundleRule(std::shared_ptr<AssetBundleRule> rule) { m_listRule.push_back(std::move(rule)); }
    const std::vector<std::shared_ptr<AssetBundleRule>>& Rules() const { return m_listRule; }

private:
    std::vector<std::shared_ptr<AssetBundleRule>> m_listRule;
};
