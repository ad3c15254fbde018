/*
 * Leads from a sprite's name to the set that holds it and from there to the sprite. The map from
 * names to sets is read once, in the constructor, and sets are loaded on demand and kept until
 * UnloadSaveInfo. Graying works through a component on the image's node.
 */
#include "BSpriteMgr.h"

#include "UIImageGray.h"
#include "core/DLogger.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "resources/DResources.h"

using engine::Json;

BSpriteMgr::BSpriteMgr() {
    // Without a readable map all names are unknown, and GetSprite returns none without logging.
    std::optional<Json> map = Json::Parse(DResources::LoadTextResource(std::string(ConfigPath)));
    if (map && map->Is(Json::Kind::Object))
        for (const auto& [sprite, set] : map->AsObject())
            if (set.Is(Json::Kind::Text)) m_spritePathMap.emplace(sprite, set.AsText());
}

std::shared_ptr<engine::SpriteSet> BSpriteMgr::LoadSaveInfo(const std::string& setName) {
    if (auto loaded = m_spriteSaveInfoDic.find(setName); loaded != m_spriteSaveInfoDic.end()) return loaded->second;
    auto set = DResources::LoadResourceAsset<engine::SpriteSet>(std::string(SpriteInfoPath) + setName);
    // Only a loaded set is kept, so a failed one is tried again at the next request.
    if (set) m_spriteSaveInfoDic[setName] = set;
    return set;
}

void BSpriteMgr::UnloadSaveInfo(const std::string& setName) {
    // Drops only the reference held here. The next request for one of its sprites loads the set
    // again.
    m_spriteSaveInfoDic.erase(setName);
    DResources::UnloadBinResource(std::string(SpriteInfoPath) + setName);
}

engine::SpriteRef BSpriteMgr::GetSprite(std::string_view spriteName) {
    auto known = m_spritePathMap.find(spriteName);
    if (known == m_spritePathMap.end()) {
        // Each unknown name is logged once. The insertion stands last, so an empty name is not
        // recorded.
        bool isNew = !spriteName.empty() && !m_spritePathMap.empty() && m_unknown.emplace(spriteName).second;
        if (isNew) engine::LogError("no sprite has the name " + std::string(spriteName));
        return nullptr;
    }
    std::shared_ptr<engine::SpriteSet> set = LoadSaveInfo(known->second);
    return set ? set->Find(spriteName) : nullptr;
}

// Complains of a set that lacks what the map promises.
engine::SpriteRef BSpriteMgr::GetSpriteToShow(std::string_view spriteName) {
    engine::SpriteRef sprite = GetSprite(spriteName);
    auto known = m_spritePathMap.find(spriteName);
    // Complains only when the set is loaded but lacks the sprite, not when the set itself could
    // not be loaded.
    if (!sprite && known != m_spritePathMap.end() && m_spriteSaveInfoDic.contains(known->second)) DLogger::EditorFatal("invalid sprite: {0}", spriteName);
    return sprite;
}

void BSpriteMgr::SetGray(engine::Ref<engine::Image> image, bool isGray) {
    if (!image) return;
    engine::Ref<UIImageGray> gray = image->Owner().Get<UIImageGray>();
    // Added only to turn an image gray. Restoring one that never was gray adds nothing.
    if (!gray && isGray) gray = image->Owner().Add<UIImageGray>();
    if (gray) gray->SetGray(isGray);
}

void BSpriteMgr::SetGray(engine::Ref<engine::Node> node, bool isGray) {
    if (!node) return;
    for (const engine::Ref<engine::Image>& image : node->GetAllInChildren<engine::Image>()) SetGray(image, isGray);
}
