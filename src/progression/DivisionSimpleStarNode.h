// The held stars in one row; in the top division, which has no limit, one star and their number.
#pragma once
#include "ui/UIWindowWidget.h"

class DivisionSimpleStarNode : public UIWindowWidget {
public:
    void SetStar(std::int32_t curStarCnt, bool isMax);

protected:
    void ScriptGenerator() override;

private:
    Ref<Node> m_itemStar;
    Ref<Label> m_textStar;
    std::vector<Ref<UIWindowWidget>> m_starItemList;
};
