// A notice: a web page inside a window.
#pragma once
#include "ui/UIWindow.h"

class GameNotifyUI : public UIWindow {
public:
    void Init(std::string_view title, const std::string& contentUrl);

protected:
    void ScriptGenerator() override;
    void OnDestroy() override;

private:
    Ref<Label> m_textTitle;
    Ref<Node> m_textContent;  // the page covers it
};
