// Sprites by name, for everybody.
#pragma once
#include "BSpriteMgr.h"

// Keeps no state: each function passes its arguments unchanged to the one BSpriteMgr instance, so
// calls made here and calls made there directly act on the same manager.
class DSpriteHelper {
public:
    // The overload is chosen by the kind of target, an image or a sprite renderer; the name is
    // passed on in the same way.
    static void SetSprite(engine::Ref<engine::Image> image, std::string_view spriteName) { BSpriteMgr::Instance().SetSprite(image, spriteName); }
    static void SetSprite(engine::Ref<engine::SpriteRenderer> renderer, std::string_view spriteName) { BSpriteMgr::Instance().SetSprite(renderer, spriteName); }
    // For callers that place the sprite themselves instead of naming a target.
    static engine::SpriteRef GetSprite(std::string_view spriteName) { return BSpriteMgr::Instance().GetSprite(spriteName); }
    static void PreloadSprite(std::string_view spriteName) { BSpriteMgr::Instance().PreloadSprite(spriteName); }
    static void SetGray(engine::Ref<engine::Image> image, bool isGray) { BSpriteMgr::Instance().SetGray(image, isGray); }
    static void SetGray(engine::Ref<engine::Node> node, bool isGray) { BSpriteMgr::Instance().SetGray(node, isGray); }
    static void SetAlpha(engine::Ref<engine::Image> image, float alpha) { BSpriteMgr::Instance().SetAlpha(image, alpha); }
};
