// On a computer, which has no gallery: the pictures beside the program, one of which can be uploaded.
#pragma once
#include "ui/UISys.h"

class PlayerChooseLocalPhotoItem;

class PlayerChooseLocalPhotoUI : public UIWindowTpl<PlayerChooseLocalPhotoUI> {
protected:
    void ScriptGenerator() override;
    void OnCreate() override { LoadImgRes(); }

private:
    void LoadImgRes();
    void OnSelect(PlayerChooseLocalPhotoItem& chosen);
    void OnClickSureBtn();

    Ref<Node> m_tfContent;
    std::vector<Ref<PlayerChooseLocalPhotoItem>> playerChooseLocalPhotoItems;
};
