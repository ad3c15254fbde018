/*
 * Shows a title and a web page in a window, where Init comes after the window is created because
 * it uses the bound nodes.
 */
#include "login/GameNotifyUI.h"

#include "engine/Button.h"
#include "engine/Label.h"
#include "platform/DWebView.h"
#include "ui/WebPageArea.h"

static const RegisterWindow<GameNotifyUI> registered;

void GameNotifyUI::ScriptGenerator() {
    Bind(m_textTitle, "m_textTitle");
    BindClick("m_btnKnow", &GameNotifyUI::Close);
    Bind(m_textContent, "m_textContent");
}

void GameNotifyUI::Init(std::string_view title, const std::string& contentUrl) {
    m_textTitle->SetText(title);
    WebPageArea::Open(*m_textContent, contentUrl);
}

// The page is shown by the web view and not by the window's own nodes, so it is closed explicitly,
// or it could outlive the window.
void GameNotifyUI::OnDestroy() { DWebView::CloseWebView(); }
