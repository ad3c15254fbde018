/*
 * Loads a picture by name from the package's files, keeps it as a sprite and puts it on an image
 * if one is given.
 */
#include "ReleaseSpriteLoader.h"

#include "engine/Picture.h"
#include "resources/DResources.h"

bool ReleaseSpriteLoader::LoadTextureFromStream(engine::Ref<engine::Image> img, const std::string& texName, bool makePixelPerfect) {
    if (m_streamFaildList.contains(texName)) return false;
    // This makes an empty entry at once, which is filled below through the reference; a failed
    // load erases it again and notes the name.
    engine::SpriteRef& sprite = m_textureDic2[texName];
    if (!sprite) {
        std::optional<std::string> bytes = DResources::LoadStreamAsset(texName + ".png");
        if (!bytes) bytes = DResources::LoadStreamAsset(texName + ".jpg");
        std::shared_ptr<engine::Texture> texture = bytes ? engine::PictureTexture(std::move(*bytes), true) : nullptr;
        if (!texture) {
            m_textureDic2.erase(texName);
            m_streamFaildList.insert(texName);
            return false;
        }
        engine::Sprite whole = *engine::WholeSprite(texName, texture);
        // A size of 200 becomes 100, as two pixels make one unit.
        whole.size = whole.size * (1 / kPixelsPerUnit);
        sprite = std::make_shared<engine::Sprite>(std::move(whole));
    }
    if (img) {
        img->SetSprite(sprite);
        if (makePixelPerfect) img->SetNativeSize();
    }
    return true;
}
