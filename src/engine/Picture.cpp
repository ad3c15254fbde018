/*
 * Reads the size of PNG and JPEG pictures from their head, decodes them to four-byte RGBA pixels,
 * halves them and encodes them again. DecodePicture checks the byte count, then the head, then the
 * sides, and takes memory for pixels after that. PictureTexture hands the texture a closure that
 * runs this path whenever pixels are wanted and falls back to a plain colour. Errors from libjpeg
 * come back to a setjmp, so success and failure meet at the same destroy call.
 */
#include "Picture.h"

#include <jpeglib.h>
#include <png.h>

#include <algorithm>
#include <csetjmp>
#include <cstdio>
#include <cstdlib>
#include <cstring>

#include "Log.h"
#include "Screen.h"

namespace engine {
namespace {

bool IsPng(std::string_view bytes) { return bytes.starts_with("\x89PNG\r\n\x1a\n"); }
// Takes over `memory` and reuses its capacity where that is enough. A picture of 100 by 50 gets
// 20000 zeroed bytes.
Pixels Empty(PictureSize size, std::vector<std::uint8_t> memory) {
    memory.assign(static_cast<std::size_t>(size.width) * static_cast<std::size_t>(size.height) * 4, 0);
    return {size.width, size.height, std::move(memory)};
}
// What stands in the place of a picture that cannot be decoded.
Pixels PlainPicture(PictureSize size) {
    Pixels pixels = Empty(size, {});
    for (std::size_t i = 0; i < pixels.bytes.size(); ++i) pixels.bytes[i] = "\x46\x4C\x5E\xFF"[i % 4];
    return pixels;
}
// With both sides at most 4096, the decoded pixels take at most 64 MiB.
bool Fits(PictureSize size) { return size.width > 0 && size.height > 0 && size.width <= kLongestPictureSide && size.height <= kLongestPictureSide; }

// libjpeg leaves by longjmp: nothing with a destructor may stand between its calls.
struct JpegError : jpeg_error_mgr {
    std::jmp_buf leave;
    char text[JMSG_LENGTH_MAX] = "";
    JpegError() {
        jpeg_std_error(this);
        // error_exit must not return to libjpeg. The message goes into this struct, which outlives
        // the jump, so that DecodeJpeg can hand it on.
        error_exit = [](j_common_ptr info) {
            auto* self = static_cast<JpegError*>(info->err);
            self->format_message(info, self->text);
            std::longjmp(self->leave, 1);
        };
        // Warnings are dropped, so a JPEG that libjpeg can carry on with still counts as decoded.
        emit_message = [](j_common_ptr, int) {};
    }
};

// A small progressive picture may ask for thousands of passes.
struct ScanLimit : jpeg_progress_mgr {
    ScanLimit() : jpeg_progress_mgr() {
        progress_monitor = [](j_common_ptr info) {
            if (reinterpret_cast<j_decompress_ptr>(info)->input_scan_number > 100) info->err->error_exit(info);
        };
    }
};

// Calls in here may jump, so it runs inside the caller's setjmp branch, with info.err already set.
// jpeg_mem_src keeps the pointer, so the bytes must outlive `info`.
bool OpenJpeg(jpeg_decompress_struct& info, std::string_view bytes) {
    jpeg_create_decompress(&info);
    jpeg_mem_src(&info, reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
    return jpeg_read_header(&info, TRUE) == JPEG_HEADER_OK;
}

std::optional<PictureSize> JpegSize(std::string_view bytes) {
    jpeg_decompress_struct info{};
    JpegError error;
    info.err = &error;
    PictureSize size{0, 0};
    // The size is written after the last call that may jump, so after an error it is still 0 by 0
    // and the answer is none.
    if (!setjmp(error.leave) && OpenJpeg(info, bytes)) size = {static_cast<int>(info.image_width), static_cast<int>(info.image_height)};
    jpeg_destroy_decompress(&info);
    return size.width ? std::optional(size) : std::nullopt;
}

// `pixels` must already have the scaled size, since rows are written straight into it.
bool DecodeJpeg(std::string_view bytes, Pixels& pixels, std::string* text, int eighths) {
    jpeg_decompress_struct info{};
    JpegError error;
    ScanLimit limit;
    info.err = &error;
    bool whole = false;
    if (!setjmp(error.leave) && OpenJpeg(info, bytes)) {
        // jpeg_create_decompress clears most of the struct, so the limit is hung in after
        // OpenJpeg.
        info.progress = &limit;
        info.out_color_space = JCS_EXT_RGBA;
        info.scale_num = static_cast<unsigned>(eighths);
        info.scale_denom = 8;
        jpeg_start_decompress(&info);
        std::size_t stride = static_cast<std::size_t>(pixels.width) * 4;
        while (info.output_scanline < info.output_height) {
            JSAMPROW row = pixels.bytes.data() + info.output_scanline * stride;
            jpeg_read_scanlines(&info, &row, 1);
        }
        whole = true;
    }
    jpeg_destroy_decompress(&info);
    if (!whole && text) *text = error.text;
    return whole;
}

bool DecodePng(std::string_view bytes, Pixels& pixels, std::string* text) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    bool whole = png_image_begin_read_from_memory(&image, bytes.data(), bytes.size());
    // The begin call stores the file's own format here. Overwriting it afterwards makes
    // png_image_finish_read convert to RGBA; its row stride of 0 means rows without gaps.
    image.format = PNG_FORMAT_RGBA;
    whole = whole && png_image_finish_read(&image, nullptr, pixels.bytes.data(), 0, nullptr);
    if (!whole && text) *text = image.message;
    png_image_free(&image);
    return whole;
}

}  // namespace

bool IsJpeg(std::string_view bytes) { return bytes.starts_with("\xFF\xD8\xFF"); }

// Does not judge the size; callers ask Fits. In a PNG the signature, chunk length and chunk type
// fill 16 bytes, then width and height follow with four bytes each, up to byte 24.
std::optional<PictureSize> ReadPictureSize(std::string_view bytes) {
    if (IsJpeg(bytes)) return JpegSize(bytes);
    if (!IsPng(bytes) || bytes.size() < 24) return std::nullopt;
    auto number = [&](std::size_t at) {
        std::uint32_t value = 0;
        for (std::size_t i = 0; i < 4; ++i) value = value << 8 | static_cast<unsigned char>(bytes[at + i]);
        // Big-endian: 00 00 01 40 gives 256 + 64 = 320. Without the top bit the int cannot be
        // negative, and 0x80000000 becomes 0, which Fits refuses.
        return static_cast<int>(value & 0x7FFFFFFF);
    };
    return PictureSize{number(16), number(20)};
}

std::optional<Pixels> DecodePicture(std::string_view bytes, std::string* error, int eighths, std::vector<std::uint8_t> memory) {
    auto fail = [&](const char* why) {
        if (error) *error = why;
        return std::nullopt;
    };
    if (bytes.size() > kLargestPicture) return fail("the picture has too many bytes");
    std::optional<PictureSize> size = ReadPictureSize(bytes);
    if (!size) return fail("neither PNG nor JPEG");
    if (!Fits(*size)) return fail("the picture is too large");
    if (IsPng(bytes)) {
        Pixels pixels = Empty(*size, std::move(memory));
        return DecodePng(bytes, pixels, error) ? std::optional(std::move(pixels)) : std::nullopt;
    }
    // Rounds up as libjpeg does for scaled output: a width of 1001 at 5 eighths gives (5005 + 7) /
    // 8 = 626. If the two disagreed, rows would not fit the buffer.
    Pixels pixels = Empty({(size->width * eighths + 7) / 8, (size->height * eighths + 7) / 8}, std::move(memory));
    return DecodeJpeg(bytes, pixels, error, eighths) ? std::optional(std::move(pixels)) : std::nullopt;
}

// Rounds up, so a screen of 700 rows gets (5600 + 959) / 960 = 6 eighths, which is 720 rows of
// 960. A screen of 1080 rows would get 9 and is held at 8.
int BackgroundEighths() { return std::clamp((Screen::Height() * 8 + 959) / 960, 1, 8); }

std::shared_ptr<Texture> PictureTexture(SharedBytes bytes, PictureSize size, bool background, std::string name) {
    const bool opaque = IsJpeg(bytes.bytes);
    const auto decode = [=, name = std::move(name), told = false](std::vector<std::uint8_t> memory) mutable {
        // This text stays when decoding succeeds but the picture is larger than `size`, since
        // DecodePicture writes an error on failure alone.
        std::string error = "its size is wrong";
        std::optional<Pixels> pixels = DecodePicture(bytes.bytes, &error, background ? BackgroundEighths() : 8, std::move(memory));
        if (pixels && pixels->width <= size.width && pixels->height <= size.height) return *std::move(pixels);
        // `told` lives in the closure, so a texture that is decoded again and again warns once.
        if (!std::exchange(told, true)) LogWarning("damaged " + name + ": " + error);
        return PlainPicture(size);
    };
    auto texture = std::make_shared<Texture>(size.width, size.height, decode);
    texture->opaque = opaque;
    return texture;
}

std::shared_ptr<Texture> PictureTexture(std::string bytes, bool background) {
    const std::optional<PictureSize> size = ReadPictureSize(bytes);
    if (!size || !Fits(*size) || bytes.size() > kLargestPicture) return nullptr;
    return PictureTexture(SharedBytes(std::move(bytes)), *size, background, "picture");
}

// Works in place: the target lies at or before the four pixels being read, so nothing is
// overwritten before its turn. An odd last column or row is dropped, so a width of 5 becomes 2.
void Halve(Pixels& picture) {
    const auto width = static_cast<std::size_t>(picture.width), height = static_cast<std::size_t>(picture.height);
    // Where a side is one pixel long, the pixel stands in for its missing neighbour, so nothing is
    // read past the end.
    const std::size_t right = width > 1 ? 4 : 0, below = height > 1 ? width * 4 : 0;
    std::uint8_t* to = picture.bytes.data();
    for (std::size_t y = 0; y < std::max<std::size_t>(height / 2, 1); ++y) {
        const std::uint8_t* from = picture.bytes.data() + 2 * y * width * 4;
        for (std::size_t x = 0; x < std::max<std::size_t>(width / 2, 1); ++x, from += 8, to += 4) {
            // Two of the four channels at a time.
            std::uint32_t even = 0x00020002, odd = 0x00020002;
            // A channel has 16 bits to sum in: four times 255 plus 2 for rounding is 1022, so
            // nothing spills over. 10, 11, 11 and 11 give 45, and 45 >> 2 is 11.
            for (const std::uint8_t* at : {from, from + right, from + below, from + right + below}) {
                std::uint32_t pixel = 0;
                std::memcpy(&pixel, at, 4);
                even += pixel & 0x00FF00FF;
                odd += pixel >> 8 & 0x00FF00FF;
            }
            // `odd` was summed eight bits too low, so dividing by 4 and moving it back is one
            // shift left by 6. The masks cut off fraction bits that land in other channels.
            const std::uint32_t pixel = (even >> 2 & 0x00FF00FF) | (odd << 6 & 0xFF00FF00);
            std::memcpy(to, &pixel, 4);
        }
    }
    picture.width = std::max(picture.width / 2, 1);
    picture.height = std::max(picture.height / 2, 1);
    picture.bytes.resize(static_cast<std::size_t>(picture.width) * static_cast<std::size_t>(picture.height) * 4);
}

std::string EncodePng(const Pixels& pixels, bool alpha) {
    if (pixels.bytes.empty()) return "";
    std::string bytes;
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    bool whole = false;
    // libpng leaves by longjmp, too.
    if (!setjmp(png_jmpbuf(png))) {
        png_set_write_fn(
            png, &bytes,
            [](png_structp png, png_bytep from, png_size_t size) {
                static_cast<std::string*>(png_get_io_ptr(png))->append(reinterpret_cast<char*>(from), size);
            },
            [](png_structp) {});
        png_set_IHDR(png, info, static_cast<png_uint_32>(pixels.width), static_cast<png_uint_32>(pixels.height), 8,
                     alpha ? PNG_COLOR_TYPE_RGB_ALPHA : PNG_COLOR_TYPE_RGB, PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_DEFAULT, PNG_FILTER_TYPE_DEFAULT);
        png_set_filter(png, PNG_FILTER_TYPE_BASE, PNG_FILTER_NONE);  // drawings are a fifth smaller so, and decode in half the time
        png_write_info(png, info);
        // The rows hold four bytes a pixel even for a 24-bit file; this makes libpng leave out the
        // fourth.
        if (!alpha) png_set_filler(png, 0, PNG_FILLER_AFTER);
        for (int y = 0; y < pixels.height; ++y)
            png_write_row(png, pixels.bytes.data() + static_cast<std::size_t>(y) * static_cast<std::size_t>(pixels.width) * 4);
        png_write_end(png, info);
        whole = true;
    }
    png_destroy_write_struct(&png, &info);
    return whole ? bytes : "";
}

std::string EncodeJpeg(const Pixels& pixels, int quality) {
    if (pixels.bytes.empty()) return "";
    jpeg_compress_struct info{};
    JpegError error;
    info.err = &error;
    unsigned char* out = nullptr;
    unsigned long size = 0;
    bool whole = false;
    if (!setjmp(error.leave)) {
        jpeg_create_compress(&info);
        jpeg_mem_dest(&info, &out, &size);
        info.image_width = static_cast<JDIMENSION>(pixels.width);
        info.image_height = static_cast<JDIMENSION>(pixels.height);
        info.input_components = 4;
        info.in_color_space = JCS_EXT_RGBA;
        // Chooses by in_color_space, so that is set before. It also sets a quality of its own, so
        // jpeg_set_quality comes after.
        jpeg_set_defaults(&info);
        jpeg_set_quality(&info, quality, TRUE);
        jpeg_start_compress(&info, TRUE);
        while (info.next_scanline < info.image_height) {
            JSAMPROW row = const_cast<std::uint8_t*>(pixels.bytes.data()) + static_cast<std::size_t>(info.next_scanline) * info.image_width * 4;
            jpeg_write_scanlines(&info, &row, 1);
        }
        // From here on `out` and `size` hold the final buffer and its length.
        jpeg_finish_compress(&info);
        whole = true;
    }
    jpeg_destroy_compress(&info);
    std::string bytes(whole ? reinterpret_cast<char*>(out) : "", whole ? size : 0);
    std::free(out);
    return bytes;
}

}  // namespace engine
