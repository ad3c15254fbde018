#include "Picture.h"

#include <png.h>

namespace engine {

std::optional<Pixels> DecodePicture(std::string_view file) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&image, file.data(), file.size())) return std::nullopt;
    struct Free { png_image* image; ~Free() { png_image_free(image); } } free{&image};
    if (image.width > 8192 || image.height > 8192) return std::nullopt;
    image.format = PNG_FORMAT_RGBA;
    Pixels pixels{static_cast<int>(image.width), static_cast<int>(image.height), std::vector<std::uint8_t>(PNG_IMAGE_SIZE(image))};
    if (!png_image_finish_read(&image, nullptr, pixels.bytes.data(), 0, nullptr)) return std::nullopt;
    return pixels;
}

}  // namespace engine
