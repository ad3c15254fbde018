// A player on the small map: the own one by his side, others as plain dots.
#pragma once
#include "protocol/Battle.h"
#include "ui/DSpriteHelper.h"
#include "ui/UIWindowWidget.h"

class MiniMapUIPlayerItem : public UIWindowWidget {
public:
    void ShowSide(std::int32_t side) {
        if (std::exchange(m_curSide, side) == side) return;
        DSpriteHelper::SetSprite(m_imgIcon, side == net::CS_PLAYER_SIDE_WOLF ? "dt_langren_icon" : "dt_pinmin_icon");
    }

protected:
    void ScriptGenerator() override { Bind(m_imgIcon, "m_imgIcon"); }

private:
    Ref<Image> m_imgIcon;
    std::int32_t m_curSide = 0;
};
