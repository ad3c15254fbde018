// The stars of a division: a row of places, and over it those that the player holds.
#pragma once
#include "ui/StarItem.h"

class DivisionStarNode : public UIWindowWidget {
public:
    // Numbers come from the server: more stars than a row can show are not made.
    static constexpr std::int32_t kMostStars = 30;

    void SetStar(std::int32_t curNum, std::int32_t maxNum);
    void HideCurStarEffect();

protected:
    void ScriptGenerator() override;

private:
    Ref<Node> m_rectHlayDefaultStar, m_imgDefault, m_rectHlayCurStar, m_imgCur;
    std::vector<Ref<StarItem>> m_defaultItems, m_curItems;
};
