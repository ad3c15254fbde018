/*
 * Stateless helpers for nodes, screen pictures and text, each usable without any of the others.
 */
#include "DEngineUtil.h"

#include <algorithm>
#include <cstdlib>

#include "engine/Animated.h"
#include "engine/Cameras.h"
#include "engine/Pattern.h"
#include "engine/Picture.h"

void DEngineUtil::SetLayer(engine::Node& go, std::int32_t layer, std::int32_t ignorLayer) {
    // A node on the ignored layer keeps it, but its children are still visited.
    if (ignorLayer == 0 || go.Layer() != ignorLayer) go.SetLayer(layer);
    for (const engine::Ref<engine::Node>& child : go.Children()) SetLayer(*child, layer, ignorLayer);
}

void DEngineUtil::AdjustModelZWhitY(engine::Node& trans) {
    engine::Vec3 position = trans.Position();
    // A smaller y gives a smaller z: y = 0 becomes 20, y = 10 becomes 35.
    position.z = position.y * 1.5f + 20;
    trans.SetPosition(position);
}

void DEngineUtil::UnscaleUpdate(engine::Node& go, float delataTime) { engine::Animated::AdvanceBelow(go, delataTime); }

std::string DEngineUtil::GetCaptureScreenBytes(engine::Texture& texture, std::int32_t width, std::int32_t height) {
    engine::Pixels& picture = texture.Write();
    // Limited to the texture's size, so the rows copied below stay inside it.
    const engine::Pixels middle = engine::Cameras::Instance().ReadScreen(std::min(width, picture.width), std::min(height, picture.height));
    // Rows run from the top, so the copy is shifted down: 40 rows in a picture of 100 go to rows
    // 60 to 99.
    for (std::int32_t row = 0; row < middle.height; ++row)
        std::copy_n(middle.bytes.begin() + row * middle.width * 4, middle.width * 4,
                    picture.bytes.begin() + (picture.height - middle.height + row) * picture.width * 4);
    texture.Apply();
    return engine::EncodePng(picture);
}

std::vector<std::string> DEngineUtil::GetRegexMatchGroups(std::string_view pattern, std::string_view input) {
    if (auto groups = engine::Pattern(pattern).Find(input)) return {groups->begin(), groups->end()};
    return {""};
}

std::string DEngineUtil::FormatInt(std::int32_t val, std::int32_t digitNum) {
    // Widened first, because the absolute value of -2147483648 does not fit 32 bits.
    std::string digits = std::to_string(std::abs(static_cast<std::int64_t>(val)));
    constexpr std::int32_t kMost = 100;
    // The clamp comes before the cast, which would turn a negative digitNum into a huge length.
    if (auto wanted = static_cast<std::size_t>(std::clamp(digitNum, 0, kMost)); digits.size() < wanted) digits.insert(0, wanted - digits.size(), '0');
    return (val < 0 ? "-" : "") + digits;
}
