// Finds sprites by name. The set that holds one is loaded when it is first asked for, and stays.
#pragma once
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>

#include "core/Singleton.h"
#include "engine/Image.h"
#include "engine/SpriteRenderer.h"
#include "engine/SpriteSet.h"

class BSpriteMgr : public BSingleton<BSpriteMgr> {
public:
    static constexpr std::string_view ConfigPath = "Config/SpriteConfig/SpriteCfg", SpriteInfoPath = "Config/SpriteConfig/";

    // An unknown name, or none to show it on, changes nothing.
    void SetSprite(engine::Ref<engine::Image> image, std::string_view spriteName) { Show(image, spriteName); }
    void SetSprite(engine::Ref<engine::SpriteRenderer> renderer, std::string_view spriteName) { Show(renderer, spriteName); }
    engine::SpriteRef GetSprite(std::string_view spriteName);
    void PreloadSprite(std::string_view spriteName) { GetSprite(spriteName); }

    void SetGray(engine::Ref<engine::Image> image, bool isGray);
    void SetGray(engine::Ref<engine::Node> node, bool isGray);  // every image below it
    void SetAlpha(engine::Ref<engine::Image> image, float alpha) {
        if (image) image->SetAlpha(alpha);
    }

    std::shared_ptr<engine::SpriteSet> LoadSaveInfo(const std::string& setName);
    void UnloadSaveInfo(const std::string& setName);

private:
    friend BSingleton<BSpriteMgr>;
    BSpriteMgr();
    template <class T> void Show(const engine::Ref<T>& target, std::string_view spriteName) {
        if (engine::SpriteRef sprite = target ? GetSpriteToShow(spriteName) : nullptr) target->SetSprite(sprite);
    }
    engine::SpriteRef GetSpriteToShow(std::string_view spriteName);

    std::map<std::string, std::string, std::less<>> m_spritePathMap;  // sprite to set
    std::set<std::string, std::less<>> m_unknown;                     // names that were complained of
    std::map<std::string, std::shared_ptr<engine::SpriteSet>, std::less<>> m_spriteSaveInfoDic;
};
