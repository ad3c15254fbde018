// The program that the graphics card runs for every triangle.
#pragma once
#include <cstdint>

namespace engine {

// What a vertex says of its triangle, beside the effects of materials: its uv leads from the middle of the visible area
// in parts of its radius; it shows only in a rectangle.
constexpr std::uint8_t kFog = 8, kClips = 16;
// The sheet of a texture that is not on the atlas.
constexpr std::uint8_t kBeside = 255;

// Attributes: 0 place in pixels and uv, 1 colour, 2 highlight, 3 clip, 4 sheet and effects. Uniforms: "size" of the
// picture, "atlas" and "beside".
std::uint32_t MakePaintProgram();

// From the sources of its two shaders.
std::uint32_t MakeProgram(const char* vertexShader, const char* fragmentShader);

}  // namespace engine
