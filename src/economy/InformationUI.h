// The game's news, a web page inside the window.
#pragma once
#include "ui/UIWindow.h"

class InformationUI : public UIWindow {
protected:
    void ScriptGenerator() override;
    void OnCreate() override;
    void OnDestroy() override;

private:
    void Init(std::string_view title, const std::string& contentUrl);
    Ref<Label> m_textTitle;
    Ref<Node> m_textContent;  // the page covers it
};
