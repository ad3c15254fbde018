// A star of a division: held, or still to be won.
#pragma once
#include "ui/DSpriteHelper.h"
#include "ui/UIWindowWidget.h"

class DivisionStarItem : public UIWindowWidget {
public:
    void StarInit() { SetStarImage(false); }
    void SetStarImage(bool isGet) {
        DSpriteHelper::SetSprite(m_go->Find("m_imgStar")->Get<Image>(), isGet ? "ty_icon_star" : "ty_icon_star_grey");
    }
};
