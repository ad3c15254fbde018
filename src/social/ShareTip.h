// What sharing brings today, beside a share button.
#pragma once
#include "ui/UIWindowWidget.h"

class ShareTip : public UIWindowWidget {
public:
    // Hidden when it brings nothing.
    void SetValue(std::int32_t shareType);

protected:
    void ScriptGenerator() override;

private:
    Ref<Label> m_textTip;
};
