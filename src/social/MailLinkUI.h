// A web page to which a mail leads.
#pragma once
#include "ui/UIWindow.h"

class MailLinkUI : public UIWindow {
public:
    void Init(std::string_view title, const std::string& contentUrl);

protected:
    void ScriptGenerator() override;
    void OnDestroy() override;

private:
    Ref<Label> m_textTitle;
    Ref<Node> m_textContent;  // the page lies over it
};
