// A star of a division: held, or still to be won.
#pragma once
#include "ui/UIWindowWidget.h"

class DivisionStarItem : public UIWindowWidget {
public:
    void StarInit() { SetStarImage(false); }
    void SetStarImage(bool isGet);

protected:
    void ScriptGenerator() override { Bind(m_imgStar, "m_imgStar"); }

private:
    Ref<Image> m_imgStar;
};
