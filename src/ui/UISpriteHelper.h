// Sprites, greyness and transparency of images.
#pragma once
#include "DSpriteHelper.h"

// Passes each call on unchanged to DSpriteHelper, so that window code has one place for changing
// how images look. It keeps no state, and the type of the first argument picks the overload.
class UISpriteHelper {
public:
    static void SetSprite(engine::Ref<engine::Image> image, std::string_view spriteName) { DSpriteHelper::SetSprite(image, spriteName); }
    static void SetSprite(engine::Ref<engine::SpriteRenderer> renderer, std::string_view spriteName) { DSpriteHelper::SetSprite(renderer, spriteName); }
    static void SetGray(engine::Ref<engine::Image> image, bool isGray) { DSpriteHelper::SetGray(image, isGray); }
    static void SetGray(engine::Ref<engine::Node> node, bool isGray) { DSpriteHelper::SetGray(node, isGray); }  // every image below it
    static void SetAlpha(engine::Ref<engine::Image> image, float alpha) { DSpriteHelper::SetAlpha(image, alpha); }
};
