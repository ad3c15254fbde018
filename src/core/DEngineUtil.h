// Small chores with fixed conventions.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/Material.h"
#include "engine/Node.h"
#include "engine/Texture.h"

class DEngineUtil {
public:
    // On the node and all below it, but for those on the layer `ignorLayer` (0: none).
    static void SetLayer(engine::Node& go, std::int32_t layer, std::int32_t ignorLayer = 0);
    // Objects lower on the map are drawn in front.
    static void AdjustModelZWhitY(engine::Node& trans);

    // Moves animations and particles on while the game's clock stands still.
    static void UnscaleUpdate(engine::Node& go, float delataTime);
    static void SetMaterialVector3(engine::Material& material, std::int32_t nameId, float x, float y, float z) { material.SetVector(nameId, {x, y, z, 0}); }
    // Copies the middle of the screen into the texture's lower left corner, and gives the texture as a PNG.
    static std::string GetCaptureScreenBytes(engine::Texture& texture, std::int32_t width, std::int32_t height);

    // All groups of the first match, the whole one first; one empty text without a match.
    static std::vector<std::string> GetRegexMatchGroups(std::string_view pattern, std::string_view input);
    // At least so many digits behind the sign: -5 with two gives "-05".
    static std::string FormatInt(std::int32_t val, std::int32_t digitNum);
};
