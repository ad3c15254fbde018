/*
 * Binds the picture and its selection mark, and takes over a texture together with the path it
 * came from.
 */
#include "PlayerChooseLocalPhotoItem.h"

#include "engine/Image.h"

void PlayerChooseLocalPhotoItem::ScriptGenerator() {
    Bind(m_img, "m_img");
    Bind(m_goSelectFlag, "m_goSelectFlag");
    // Only after the mark is bound, as SetSelect uses it.
    SetSelect(false);
}

void PlayerChooseLocalPhotoItem::SetPicture(std::string path, std::shared_ptr<engine::Texture> picture) {
    m_path = std::move(path);
    m_img->SetTexture(std::move(picture));
}
