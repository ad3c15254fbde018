// Sprites with the pictures that hold them. A picture stays a PNG or JPEG, but for the card's copy.
#pragma once
#include "Asset.h"
#include "Texture.h"

namespace engine {

class SpriteSet final : public Asset {
public:
    struct Picture {
        std::int32_t width = 0, height = 0;
        SharedBytes png;
        static void Fields(auto field) {
            field("width", &Picture::width);
            field("height", &Picture::height);
            field("png", &Picture::png);
        }
    };
    // As `Sprite`, but with the number of its picture.
    struct Entry {
        std::string name;
        std::uint32_t picture = 0;
        Rect area;
        Vec2 size;
        Vec4 border;
        Vec2 pivot{0.5f, 0.5f};
        static void Fields(auto field) {
            field("name", &Entry::name);
            field("picture", &Entry::picture);
            field("area", &Entry::area);
            field("size", &Entry::size);
            field("border", &Entry::border);
            field("pivot", &Entry::pivot);
        }
    };
    std::vector<Picture> m_pictures;
    std::vector<Entry> m_entries;

    // In the order of the entries.
    const std::vector<SpriteRef>& Sprites() const { return m_sprites; }
    // The first of that name, or none.
    SpriteRef Find(std::string_view sprite) const;

    static void Fields(auto field) {
        field("pictures", &SpriteSet::m_pictures);
        field("entries", &SpriteSet::m_entries);
    }
    bool Loaded();

private:
    std::vector<SpriteRef> m_sprites;
    std::map<std::string_view, SpriteRef> m_byName;
};

}  // namespace engine
