/*
 * Sets up the rule by which assets are packed into bundles. InitConfig resets the rule manager,
 * creates one rule, lets it fill itself from text resources and hands it over. The folder list
 * comes from a JSON array by way of ReadPackInDirRule, the other five lists from plain lines of
 * text.
 */
#include "AssetBundleConfig.h"

#include <algorithm>

#include "core/BLogger.h"
#include "engine/Json.h"
#include "resources/AssetBundleUtil.h"
#include "resources/DResources.h"

void AssetBundleConfig::InitConfig(bool runTime) {
    AssetBundleRuleMgr& rules = AssetBundleRuleMgr::Instance();
    rules.Reset();
    auto rule = std::make_shared<AssetBunldeEffectCommRule>();
    rule->Init(runTime);
    rules.AddBundleRule(std::move(rule));
}

bool AssetBunldeEffectCommRule::Init(bool runTime) {
    if (runTime) return true;
    // A missing or broken rule file does not stop the rest: m_listPack2Dir stays empty and the
    // five lists are still read.
    ReadPackInDirRule();
    const std::pair<const char*, std::vector<std::string>*> lists[] = {{"/NeverExpireDir", &m_listDirNeverExpire},
                                                                       {"/ResourceDir", &m_listResourceDir},
                                                                       {"/SharedDependAsset", &m_listSharedDependAsset},
                                                                       {"/PackToDirNumExt", &m_listPack2DirNumExt},
                                                                       {"/IgnorAsset", &m_listIgnorAsset}};
    for (const auto& [name, list] : lists) {
        const std::vector<std::string> lines = AssetBundleUtil::ReadTextStringList(DResources::LoadTextResource(std::string(abEditorConfigPath) + name));
        // Lines are appended, so Init expects a new rule object, as InitConfig makes one for each
        // call.
        list->insert(list->end(), lines.begin(), lines.end());
    }
    return true;
}

bool AssetBunldeEffectCommRule::ReadPackInDirRule() {
    const std::string path = std::string(abEditorConfigPath) + "/PackToDirRule";
    m_listPack2Dir.clear();
    const std::string text = DResources::LoadTextResource(path);
    if (text.empty()) return false;
    // Malformed text becomes a JSON null, which is no array, so both cases end in the one warning
    // below.
    const engine::Json list = engine::Json::Parse(text).value_or(nullptr);
    if (!list.Is(engine::Json::Kind::Array)) {
        BLogger::Warning("parse depends json error: {0}", path);
        return false;
    }
    for (const engine::Json& item : list.AsArray())
        m_listPack2Dir.push_back({AssetBundleUtil::ReadJsonKey<std::string>(item, "asset"), AssetBundleUtil::ReadJsonKey<std::int32_t>(item, "priority"),
                                  AssetBundleUtil::ReadJsonKey<std::int32_t>(item, "deep")});
    // Stable, so equal priorities keep their order in the file: 5, 1, 5 becomes 1, first 5, second
    // 5.
    std::ranges::stable_sort(m_listPack2Dir, {}, &EditorAbDirPackConfigItem::m_priority);
    return true;
}
