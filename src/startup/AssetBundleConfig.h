// Which assets share a bundle, for whoever packs: six lists below "Config/AbEditorConfig".
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "resources/AssetBundleRuleMgr.h"

// All assets of a folder, so many levels deep, in one bundle. Low priorities come first.
struct EditorAbDirPackConfigItem {
    std::string m_assetDir;
    std::int32_t m_priority = 0, m_deep = 0;
};

class AssetBunldeEffectCommRule : public AssetBundleRule {
public:
    static constexpr const char* abEditorConfigPath = "Config/AbEditorConfig";

    // A running game reads nothing.
    bool Init(bool runTime);

    std::vector<EditorAbDirPackConfigItem> m_listPack2Dir;
    std::vector<std::string> m_listPack2DirNumExt, m_listDirNeverExpire, m_listResourceDir, m_listSharedDependAsset, m_listIgnorAsset;

private:
    bool ReadPackInDirRule();
};

class AssetBundleConfig {
public:
    static void InitConfig(bool runTime);
};
