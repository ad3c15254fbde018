/*
 * Turns the stored pictures and entries into shared sprites and an index by name, and gives up at
 * the first one that does not hold together.
 */
#include "SpriteSet.h"

#include "Picture.h"

namespace engine {
namespace {
const RegisterAsset<SpriteSet> registered;
}

bool SpriteSet::Loaded() {
    std::vector<std::shared_ptr<Texture>> textures;
    for (const Picture& picture : m_pictures) {
        // Checked before a texture is asked for, so no picture with an impossible size gets that
        // far.
        if (picture.width <= 0 || picture.height <= 0 || picture.width > kLongestPictureSide || picture.height > kLongestPictureSide) return false;
        textures.push_back(PictureTexture(picture.png, {picture.width, picture.height}, true, "picture in sprite set " + name));
    }
    for (const Entry& entry : m_entries) {
        if (entry.picture >= textures.size()) return false;
        const Picture& picture = m_pictures[entry.picture];
        const Rect& area = entry.area;
        // Areas may touch the picture's edge: x 32 and width 32 fit a picture 64 wide. A NaN fails
        // these comparisons too.
        bool inside = area.x >= 0 && area.y >= 0 && area.width >= 0 && area.height >= 0 && area.Right() <= static_cast<float>(picture.width) &&
                      area.Top() <= static_cast<float>(picture.height);
        if (!inside) return false;
        m_sprites.push_back(std::make_shared<Sprite>(Sprite{entry.name, textures[entry.picture], area, entry.size, entry.border, entry.pivot}));
        // The key views the name inside the shared sprite, which m_sprites keeps alive. Of equal
        // names emplace keeps the first, though the list holds them all.
        m_byName.emplace(m_sprites.back()->name, m_sprites.back());
    }
    return true;
}

SpriteRef SpriteSet::Find(std::string_view sprite) const {
    auto found = m_byName.find(sprite);
    return found == m_byName.end() ? nullptr : found->second;
}

}  // namespace engine
