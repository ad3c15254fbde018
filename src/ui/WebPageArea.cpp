/*
 * Opens a web page over a node by turning the node's rectangle into distances from the screen's
 * edges, and remembers the node's canvas so that SortingOrder can place the page among the
 * windows.
 */
#include "WebPageArea.h"

#include "engine/Screen.h"
#include "platform/DWebView.h"
#include "ui/UIWindow.h"

void WebPageArea::Open(const engine::Node& area, const std::string& url) {
    const engine::Rect rect = area.LocalRect();
    const engine::Ref<engine::Canvas> canvas = engine::Canvas::Of(area);
    auto pixel = [&](float x, float y) { return canvas->WorldToScreen(area.ToWorld({x, y})); };
    const engine::Vec2 low = pixel(rect.x, rect.y), high = pixel(rect.Right(), rect.Top());
    auto whole = [](float pixels) { return engine::ToInteger<std::int32_t>(pixels); };
    // The distances go left, top, right, bottom. Screen heights count from below, so with a height
    // of 1080 an upper edge at 900 lies 180 from the top.
    DWebView::OpenWebView(whole(low.x), engine::Screen::Height() - whole(high.y), engine::Screen::Width() - whole(high.x), whole(low.y), url);
    m_window = canvas;
}

std::int32_t WebPageArea::SortingOrder() {
    constexpr std::int32_t kAboveAll = 30000, kStep = UIWindow::kOrdersPerWindow;
    // Rounds down to the start of the window's block of orders and takes the block's last one: if
    // a block had 100, 230 would give 299.
    return m_window ? m_window->SortingOrder() / kStep * kStep + kStep - 1 : kAboveAll;
}
