#include "social/MailLinkUI.h"

#include "engine/Button.h"
#include "engine/Label.h"
#include "platform/DWebView.h"
#include "ui/WebPageArea.h"

static const RegisterWindow<MailLinkUI> registered;

void MailLinkUI::ScriptGenerator() {
    Bind(m_textTitle, "m_textTitle");
    Bind(m_textContent, "m_textContent");
    BindClick("m_btnAgree", &MailLinkUI::Close);
}

void MailLinkUI::Init(std::string_view title, const std::string& contentUrl) {
    m_textTitle->SetText(title);
    WebPageArea::Open(*m_textContent, contentUrl);
}

// However the window ends: the page would stay over the next one.
void MailLinkUI::OnDestroy() { DWebView::CloseWebView(); }
