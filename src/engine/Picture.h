// PNG and JPEG. They come from other players: what is too large is refused before memory is taken.
#pragma once
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "Bytes.h"
#include "Texture.h"

namespace engine {

constexpr int kLongestPictureSide = 4096;
constexpr std::size_t kLargestPicture = 16 << 20;  // bytes before decoding

struct PictureSize {
    int width, height;
};

// From the head of the picture alone.
std::optional<PictureSize> ReadPictureSize(std::string_view bytes);
// A JPEG gives as many eighths of its width and height as are wanted: less work, less memory. The pixels take `memory`.
std::optional<Pixels> DecodePicture(std::string_view bytes, std::string* error = nullptr, int eighths = 8, std::vector<std::uint8_t> memory = {});
bool IsJpeg(std::string_view bytes);
// A texture that is decoded when it comes into sight. What cannot be decoded then is one plain colour; `name` is for the log.
std::shared_ptr<Texture> PictureTexture(SharedBytes bytes, PictureSize size, bool background, std::string name);
// None when the head is no picture's.
std::shared_ptr<Texture> PictureTexture(std::string bytes, bool background = false);
// Half as wide and high: four pixels become one.
void Halve(Pixels& picture);
// Backgrounds are drawn for a screen of 960 rows. A smaller one needs fewer of their pixels.
int BackgroundEighths();

std::string EncodePng(const Pixels& pixels, bool alpha = false);  // 24 bits a pixel, or 32 with alpha
std::string EncodeJpeg(const Pixels& pixels, int quality = 85);

}  // namespace engine
