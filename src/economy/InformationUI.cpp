/*
 * Lays the news page over a node of the window and takes it away again when the window is
 * destroyed. The title and the address are fetched on creation, so whoever opens the window passes
 * nothing in.
 */
#include "InformationUI.h"

#include "core/TextConfigMgr.h"
#include "economy/ActivityDataMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "platform/DWebView.h"
#include "ui/WebPageArea.h"

static const RegisterWindow<InformationUI> registered;

void InformationUI::ScriptGenerator() {
    BindClick("notifyBg/m_btnClose", &InformationUI::Close);
    Bind(m_textTitle, "notifyBg/topBg/m_textTitle");
    Bind(m_textContent, "m_textContent");
}

void InformationUI::OnCreate() {
    constexpr std::int32_t kTextTitle = 20630001;
    // Needs both nodes to be bound already, since Init writes the title and places the page at
    // once.
    Init(TextConfigMgr::Instance().GetText(kTextTitle), ActivityDataMgr::Instance().InformationUrl());
}

void InformationUI::Init(std::string_view title, const std::string& contentUrl) {
    m_textTitle->SetText(title);
    WebPageArea::Open(*m_textContent, contentUrl);
}

// However the window ends: the page would stay over the next one.
void InformationUI::OnDestroy() { DWebView::CloseWebView(); }
