/*
 * Lets the player pick one of the pictures in the program's streaming folder and uploads it.
 * Creating the window reads the folder and makes one tile for each picture loaded; a click on a
 * tile moves the selection to it. The confirm button hands the path of the selected tile to
 * PhotoUpload, and the window closes once the web server has the file.
 */
#include "PlayerChooseLocalPhotoUI.h"

#include "PhotoUpload.h"
#include "PlayerChooseLocalPhotoItem.h"
#include "core/DFileUtil.h"
#include "engine/Paths.h"
#include "engine/Picture.h"
#include "resources/DResources.h"
#include "resources/ImageLoaderMgr.h"

static const RegisterWindow<PlayerChooseLocalPhotoUI> registered;

void PlayerChooseLocalPhotoUI::ScriptGenerator() {
    BindClick("m_rectBg/m_btnClose", &PlayerChooseLocalPhotoUI::Close);
    Bind(m_tfContent, "m_rectBg/m_scrollPhotos/m_tfContent");
    BindClick("m_rectBg/m_btnCancel", &PlayerChooseLocalPhotoUI::Close);
    BindClick("m_rectBg/m_btnSure", &PlayerChooseLocalPhotoUI::OnClickSureBtn);
}

// Up to the first that cannot be read.
void PlayerChooseLocalPhotoUI::LoadImgRes() {
    // If the folder cannot be listed, the window stays without tiles.
    const auto files = DFileUtil::GetDirectoryFiles(engine::Paths::Streaming());
    if (!files) return;
    for (const std::string& path : *files) {
        // The comparison minds upper and lower case: "a.png" passes, "a.PNG" and "a.jpeg" are
        // passed over without ending the loop.
        if (!path.ends_with(".png") && !path.ends_with(".jpg")) continue;
        // Loading goes by the bare file name, while the tile below keeps the whole path for the
        // upload.
        const auto bytes = DResources::LoadStreamAsset(ImageLoaderMgr::GetFileNameByPath(path));
        const auto picture = bytes ? engine::PictureTexture(*bytes) : nullptr;
        if (!picture) return;
        const auto item = playerChooseLocalPhotoItems.emplace_back(CreateWidgetByType<PlayerChooseLocalPhotoItem>(m_tfContent));
        item->SetPicture(path, picture);
        item->BindClickEvent({this, &PlayerChooseLocalPhotoUI::OnSelect});
    }
}

void PlayerChooseLocalPhotoUI::OnSelect(PlayerChooseLocalPhotoItem& chosen) {
    // Setting the mark on all tiles, by comparing addresses, clears the former choice in the same
    // pass.
    for (const auto& item : playerChooseLocalPhotoItems) item->SetSelect(item == &chosen);
}

void PlayerChooseLocalPhotoUI::OnClickSureBtn() {
    // Without a selection nothing happens. Close is passed as the `stored` handler, so after a
    // failed upload the window is still there for another try.
    for (const auto& item : playerChooseLocalPhotoItems)
        if (item->IsSlect()) return PhotoUpload::Instance().Send(item->Path(), {this, &PlayerChooseLocalPhotoUI::Close});
}
