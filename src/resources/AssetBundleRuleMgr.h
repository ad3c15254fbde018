// Packing rules. The start-up sets them, nothing at run time reads them.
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

private:
    std::vector<std::shared_ptr<AssetBundleRule>> m_listRule;
};
