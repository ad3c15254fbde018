// A picture of a local folder.
#pragma once
#include "engine/Texture.h"
#include "ui/UIEventItem.h"

// One tile of the photo window, which sees to it that no two are selected together.
class PlayerChooseLocalPhotoItem : public UIEventItem<PlayerChooseLocalPhotoItem> {
public:
    void SetPicture(std::string path, std::shared_ptr<engine::Texture> picture);
    const std::string& Path() const { return m_path; }
    // The mark's own visibility is the selection; there is no separate flag to keep in step.
    void SetSelect(bool isSelect) { m_goSelectFlag->SetActive(isSelect); }
    bool IsSlect() const { return m_goSelectFlag->Active(); }

protected:
    void ScriptGenerator() override;

private:
    Ref<RawImage> m_img;
    Ref<Node> m_goSelectFlag;
    std::string m_path;
};
