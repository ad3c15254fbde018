// A medal among the others.
#pragma once
#include "progression/DisplayMedal.h"
#include "ui/UIWindowWidget.h"

class DivisionStarItem;

class NormalMedal : public UIWindowWidget {
public:
    void RefreshMedal(std::shared_ptr<const DisplayMedal> medal);
    void SelectActive(std::uint32_t medalId);

protected:
    void ScriptGenerator() override;

private:
    void OnClickClickBtn();

    // Null until the first RefreshMedal; selecting and clicking read it without a check.
    std::shared_ptr<const DisplayMedal> m_medal;
    // m_tfClickNode marks the chosen medal, and m_imgClick inside it appears only if that medal
    // was obtained.
    Ref<Node> m_tfClickNode, m_imgClick, m_tfStarNode, m_itemStar;
    Ref<Image> m_imgMedal;
    Ref<Label> m_textMedal, m_textNoActive, m_textNum, m_text;
    std::vector<Ref<DivisionStarItem>> m_medalStar;
};
