/*
 * Shows a web page within a game window. `OnCreate` fetches the title and the page's address, and
 * `Init` measures where `m_textContent` lies on the screen and opens the web view over that place.
 * The page is not a node of the window, so it has to be closed separately when the window goes.
 */
#include "InformationUI.h"

#include "core/TextConfigMgr.h"
#include "economy/ActivityDataMgr.h"
#include "engine/Button.h"
#include "engine/Canvas.h"
#include "engine/Label.h"
#include "engine/Screen.h"
#include "platform/DWebView.h"

static const RegisterWindow<InformationUI> registered;

void InformationUI::ScriptGenerator() {
    BindClick(m_btnClose, "notifyBg/m_btnClose", &InformationUI::Close);
    Bind(m_textTitle, "notifyBg/topBg/m_textTitle");
    Bind(m_textContent, "m_textContent");
}

void InformationUI::OnCreate() {
    constexpr std::int32_t kTextTitle = 20630001;
    Init(TextConfigMgr::Instance().GetText(kTextTitle), ActivityDataMgr::Instance().InformationUrl());
}

void InformationUI::Init(std::string_view title, const std::string& contentUrl) {
    m_textTitle->SetText(title);
    const engine::Rect area = m_textContent->LocalRect();
    const Ref<Canvas> canvas = Canvas::Of(*m_textContent);
    auto pixel = [&](float x, float y) { return canvas->WorldToScreen(m_textContent->ToWorld({x, y})); };
    const engine::Vec2 low = pixel(area.x, area.y), high = pixel(area.Right(), area.Top());
    auto whole = [](float pixels) { return engine::ToInteger<std::int32_t>(pixels); };
    // The arguments are margins in pixels: left, top, right, bottom. On a screen of 1000 by 2000,
    // an area from (100, 200) to (900, 1700) gives 100, 300, 100, 200.
    DWebView::OpenWebView(whole(low.x), engine::Screen::Height() - whole(high.y), engine::Screen::Width() - whole(high.x), whole(low.y), contentUrl);
}

// However the window ends: the page would stay over the next one.
void InformationUI::OnDestroy() { DWebView::CloseWebView(); }
