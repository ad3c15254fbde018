// Assets and scenes that the program needs while its bundles do not work yet: one bundle beside the others, in which
// each asset bears its whole resource path.
#pragma once
#include "Bundle.h"
#include "Texture.h"

namespace engine {

constexpr std::string_view kBuiltinFile = "builtin.ab";  // in the package's folder "assets"

AssetRef LoadBuiltin(std::string_view path, const AssetType& type);
template <class T> std::shared_ptr<T> LoadBuiltin(std::string_view path) { return std::static_pointer_cast<T>(LoadBuiltin(path, AssetType::Of<T>())); }

// From any of the built-in sets.
SpriteRef FindBuiltinSprite(std::string_view name);

}  // namespace engine
