// Pictures as files.
#pragma once
#include <optional>
#include <string_view>

#include "Texture.h"

namespace engine {

// From PNG. None when damaged or too large.
std::optional<Pixels> DecodePicture(std::string_view file);

}  // namespace engine
