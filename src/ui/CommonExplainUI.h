// Explains a part of the game in a longer text.
#pragma once
#include "CommonExplainParam.h"
#include "UIWindow.h"

class CommonExplainUI : public UIWindow {
public:
    void InitUI(const CommonExplainParam& param);

protected:
    void ScriptGenerator() override;

private:
    Ref<Label> m_textTitle, m_textContent;
};
