// The photos that a player has uploaded. One's own can be deleted, and new ones added.
#pragma once
#include "engine/Texture.h"
#include "progression/PlayerPageBase.h"

class HeadSettingItem;
class ImageLoaderCallbackShell;

class PersonAlbumPage : public PlayerPageBase {
public:
    void OnPageShowed(std::int32_t oldShowType, std::int32_t newShowType) override;

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    // SetUpload hides the upload button at this number, and OnCreate puts it into the hint text.
    static constexpr std::size_t kMostPhotos = 5;

    // Rebuilds the row, then updates the buttons, whose state depends on the same data.
    void InitList();
    void SetUpload();
    void SetBtnState();
    // Handles the event that InitList raises; index is the photo's place in the sorted row.
    void SelectHeadItem(std::shared_ptr<PlayerHeadItemParam> param, std::int32_t index);
    void OnPicture(engine::SpriteRef picture);
    void OnClickUploadBtn();
    void LoadImageCallBack(std::string path);
    void OnClickDeleteBtn();

    Ref<Node> m_tfNoIconNode, m_tfContent, m_itemHead, m_rectImgTip, m_tfIconNode;
    Ref<Button> m_btnUpload, m_btnDelete;
    Ref<Label> m_textMyIcon, m_textTAIcon, m_textMaxIconNum, m_textNum;
    Ref<Image> m_imgCurSelect;
    std::vector<Ref<HeadSettingItem>> m_headSettingItems;
    // Its id is what OnClickDeleteBtn asks to delete.
    std::shared_ptr<PlayerHeadItemParam> m_curHeadIconParam;  // the chosen photo
    // The load in progress or last finished; disposed of before the next one starts.
    std::shared_ptr<ImageLoaderCallbackShell> callbackShell;
};
