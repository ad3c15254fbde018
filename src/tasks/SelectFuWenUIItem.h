// A rune of the wheel.
#pragma once
#include "ui/UIWindowWidget.h"

class SelectFuWenUIItem : public UIWindowWidget {
public:
    void InitItemID(std::int32_t id);
    // Lit when it is the one at which the arrow stopped.
    void UpdateFuWenImg(std::int32_t targetId);
    void UpdateState(bool selected);

protected:
    void ScriptGenerator() override;

private:
    Ref<Image> m_imgBG, m_imgIcon;
    Ref<Node> m_tfEffectNode;
    std::int32_t m_fuwenID = 0;  // 1 to 8
};
