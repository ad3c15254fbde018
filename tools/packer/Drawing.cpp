/*
 * Reads the measures of an SVG from its root element, and turns a part of one into pixels. A
 * shot's key is a sum over its geometry, style and text, so that a cache can tell whether the
 * pixels are already there. Taking the shot has librsvg draw on a cairo surface and then rewrites
 * cairo's pixels as plain RGBA bytes.
 */
#include "Drawing.h"

#include <librsvg/rsvg.h>

#include <cstring>
#include <pugixml.hpp>
#include <stdexcept>

#include "engine/Md5.h"

namespace packer {
namespace {

constexpr int kVersion = 2;  // raise it when the same drawing gives other pixels

struct Free {
    void operator()(RsvgHandle* handle) const { g_object_unref(handle); }
    void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
    void operator()(cairo_t* canvas) const { cairo_destroy(canvas); }
};
template <class T> using Handle = std::unique_ptr<T, Free>;

[[noreturn]] void Fail(GError* error) {
    // The message is copied first, because clearing the error frees it.
    std::string text = error ? error->message : "cannot be drawn";
    g_clear_error(&error);
    throw std::runtime_error(text);
}

}  // namespace

Drawing Drawing::Read(const std::string& svg) {
    pugi::xml_document document;
    if (auto result = document.load_string(svg.c_str()); !result) throw std::runtime_error(result.description());
    pugi::xml_node root = document.child("svg");
    Drawing drawing;
    engine::Rect& box = drawing.box;
    // Skipped separators do not count, so four means that all numbers were read. A missing root or
    // attribute gives an empty text and ends here too.
    if (std::sscanf(root.attribute("viewBox").value(), "%f%*[ ,]%f%*[ ,]%f%*[ ,]%f", &box.x, &box.y, &box.width, &box.height) != 4 || box.width <= 0 ||
        box.height <= 0)
        throw std::runtime_error("the drawing has no viewBox");
    drawing.size = {root.attribute("width").as_float(box.width), root.attribute("height").as_float(box.height)};
    drawing.stretch = root.attribute("data-stretch").as_float();
    drawing.scale = root.attribute("data-scale").as_float();
    return drawing;
}

std::string Shot::Key() const {
    char frame[160];
    // Whatever changes the pixels has to go into the key, or an old picture would be found for a
    // new shot.
    std::snprintf(frame, sizeof frame, "%d %g %g %g %g %g %g %g %g %g ", kVersion, box.x, box.y, box.width, box.height, part.x, part.y, part.width, part.height,
                  scale);
    return engine::Md5(frame + style + "\n" + std::string(text));
}

engine::Pixels Shot::Take() const {
    GError* error = nullptr;
    Handle<RsvgHandle> handle(rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), &error));
    if (!handle) Fail(error);
    if (!style.empty() && !rsvg_handle_set_stylesheet(handle.get(), reinterpret_cast<const guint8*>(style.data()), style.size(), &error)) Fail(error);

    engine::Pixels picture{Width(), Height(), {}};
    Handle<cairo_surface_t> surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, picture.width, picture.height));
    Handle<cairo_t> canvas(cairo_create(surface.get()));
    // The whole drawing is shifted so that the part's corner falls on pixel 0, 0, and the surface
    // cuts off the rest. With the box at 0, a part at x 360 and scale 1.5, it starts at -540.
    RsvgRectangle whole{(box.x - part.x) * scale, (box.y - part.y) * scale, box.width * scale, box.height * scale};
    if (!rsvg_handle_render_document(handle.get(), canvas.get(), &whole, &error)) Fail(error);

    cairo_surface_flush(surface.get());
    const unsigned char* row = cairo_image_surface_get_data(surface.get());
    // The new bytes are zero, which is what the skipped transparent pixels need.
    picture.bytes.resize(static_cast<std::size_t>(picture.width) * picture.height * 4);
    std::uint8_t* to = picture.bytes.data();
    // Cairo may pad its rows, so the source moves on by the stride, not by the width.
    for (int y = 0; y < picture.height; ++y, row += cairo_image_surface_get_stride(surface.get()))
        for (int x = 0; x < picture.width; ++x, to += 4) {
            std::uint32_t pixel;  // premultiplied
            std::memcpy(&pixel, row + x * 4, 4);
            std::uint32_t alpha = pixel >> 24;
            if (!alpha) continue;
            // Divides the alpha out again, rounded, red first: 64 at alpha 128 gives (64 * 255 +
            // 64) / 128 = 128. Alpha 0 must not get here.
            for (int i = 0; i < 3; ++i) to[i] = static_cast<std::uint8_t>(((pixel >> (16 - 8 * i) & 0xFF) * 255 + alpha / 2) / alpha);
            to[3] = static_cast<std::uint8_t>(alpha);
        }
    return picture;
}

}  // namespace packer
