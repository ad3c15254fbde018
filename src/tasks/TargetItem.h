// A line of the slate: a bread that is wanted, and whether it is in the basket.
#pragma once
#include "ui/UIWindowWidget.h"

class TargetItem : public UIWindowWidget {
public:
    void Init(std::size_t index);
    void SetTarget();

protected:
    void ScriptGenerator() override;

private:
    Ref<Image> m_imgBoard;
    Ref<Label> m_textBoard;
};
