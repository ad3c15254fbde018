// The badge with a player's place in a match, in the colour of that seat. Without its number it marks a vote.
#pragma once
#include "ui/UIWindowWidget.h"

class PlayerSortItem : public UIWindowWidget {
public:
    void Init(std::int32_t sort, std::int32_t color);
    void ActiveNum(bool active);

protected:
    void ScriptGenerator() override;

private:
    Ref<Image> m_imgBg, m_imgNum;
};
