// Web pages that lie over a part of a window.
#pragma once
#include <string>

#include "engine/Canvas.h"
#include "engine/Node.h"

class WebPageArea {
public:
    // Exactly over the node. `DWebView::CloseWebView` takes the page away: nothing else does.
    static void Open(const engine::Node& area, const std::string& url);
    // Of the page's canvas: over its window, below whatever opens later.
    static std::int32_t SortingOrder();

private:
    static inline engine::Ref<engine::Canvas> m_window;
};
