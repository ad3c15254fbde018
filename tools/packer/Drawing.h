// Pictures as sources: SVG files.
#pragma once
#include <string>
#include <string_view>

#include "engine/Texture.h"

namespace packer {

// What the root element of a drawing says.
struct Drawing {
    engine::Rect box;   // the view box; y runs down
    engine::Vec2 size;  // width and height where they are given, else as the view box
    float stretch = 0;  // data-stretch: so much of each edge keeps its size when the picture stretches
    float scale = 0;    // data-scale: pixels for each unit of the view box, where the usual ones do not do

    // Throws when there is no view box.
    static Drawing Read(const std::string& svg);
};

// A part of a drawing and the pixels that it becomes.
struct Shot {
    std::string_view text;
    engine::Rect box, part;  // part of the view box `box`
    float scale = 1;         // pixels for each unit
    std::string style;       // CSS, to hide what does not belong to this shot

    int Width() const { return Pixels(part.width); }
    int Height() const { return Pixels(part.height); }
    std::string Key() const;      // the same for the same pixels
    engine::Pixels Take() const;  // throws when the file cannot be drawn

private:
    int Pixels(float length) const { return static_cast<int>(std::ceil(length * scale - 0.01f)); }
};

}  // namespace packer
