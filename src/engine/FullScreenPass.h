// Effects on finished pictures.
#pragma once
#include "Material.h"
#include "RenderTexture.h"

namespace engine {

// Fills a picture with another as one pass of the material's shader shows it. The shaders and their passes stand in the
// source file; they read "_Parameter", "_Radius", "_Bloom" and "_LumTex" from the material.
void DrawFullScreen(const RenderTexture& from, const RenderTexture& to, const Material& material, int pass);

}  // namespace engine
