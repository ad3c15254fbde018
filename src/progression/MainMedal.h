// A medal, large and with what it tells of its owner.
#pragma once
#include "ui/UIWindowWidget.h"

class DivisionStarItem;
struct DisplayMedal;

class MainMedal : public UIWindowWidget {
public:
    void RefreshMainMedal(const DisplayMedal& medal);

protected:
    void ScriptGenerator() override;

private:
    Ref<Image> m_imgMedal;
    Ref<Label> m_textMedalName, m_textNum, m_textDesc;
    Ref<Node> m_tfStarNode, m_itemStar;
    std::vector<Ref<DivisionStarItem>> m_stars;
};
