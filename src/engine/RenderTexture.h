// A texture that cameras draw into.
#pragma once
#include "Texture.h"

namespace engine {

// Depth bits, format and filtering are const and set only by the constructor, so other settings
// need a new texture. The base gets just the size.
class RenderTexture final : public Texture {
public:
    enum class Format { Color, OneChannel };
    RenderTexture(int width, int height, int depthBits = 24, Format format = Format::Color, bool bilinear = true)
        : Texture(width, height, nullptr), depthBits(depthBits), format(format), bilinear(bilinear) {}
    const int depthBits;
    const Format format;
    const bool bilinear;
};
using RenderTextureRef = std::shared_ptr<RenderTexture>;

}  // namespace engine
