// A star of a division, with the effect that shines on it.
#pragma once
#include "UIWindowWidget.h"

class StarItem : public UIWindowWidget {
public:
    Ref<Image> m_imgStar;
    Ref<Node> m_tfEffect, m_goEffectCur;  // the second is put there by who shows the star

    void HideCurStarEffect();

protected:
    void BindMemberProperty() override;
    void OnDestroy() override;
};
