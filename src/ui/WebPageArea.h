// Web pages that lie over a part of a window.
#pragma once
#include <string>

#include "engine/Node.h"

class WebPageArea {
public:
    // Exactly over the node. `DWebView::CloseWebView` takes the page away: nothing else does.
    static void Open(const engine::Node& area, const std::string& url);
};
