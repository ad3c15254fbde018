// A division as a player holds it: badge or effect, name and step, and the stars.
#pragma once
#include "ui/UIWindowWidget.h"

class DivisionStarItem;

class DivisionCard : public UIWindowWidget {
public:
    void Show(std::int32_t division, std::int32_t stars);

protected:
    void ScriptGenerator() override;
    void OnDestroy() override;
    void OnSortingOrderChg() override;

private:
    void ShowBadge(std::int32_t division);
    void ShowStars(std::int32_t division, std::int32_t stars);

    Ref<Image> m_imgDivision;
    Ref<Node> m_tfIconEffect, m_tfDvisionStarNode, m_itemStar, m_goEffect;
    Ref<Label> m_textStarNum, m_textDivisionName, m_textDivisionNum;
    std::vector<Ref<DivisionStarItem>> m_divStarItems;
};
