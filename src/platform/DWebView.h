// A web page over a part of a window.
#pragma once
#include "IWebView.h"
#include "core/BaseClsTemplate.h"

class DWebView : public BaseClsTemplate<IWebView> {
public:
    // Takes the four edges, not a size: left 100 and right 400 make a page 300 wide.
    static void OpenWebView(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom, const std::string& url) {
        if (m_imp) m_imp->OpenWebView(left, top, right, bottom, url);
    }
    static void OpenWebView(const std::string& url) {
        // Gives no rectangle, so the implementation picks the area.
        if (m_imp) m_imp->OpenWebView(url);
    }
    static void HideWebView() {
        if (m_imp) m_imp->HideWebView();
    }
    static void ShowWebView() {
        if (m_imp) m_imp->ShowWebView();
    }
    static void CloseWebView() {
        if (m_imp) m_imp->CloseWebView();
    }
    // Handed on as it is. No flag is kept here, so a page's visibility can't be asked of this
    // class.
    static void UpdateWebViewCanVisible(bool canVisible) {
        if (m_imp) m_imp->UpdateWebViewCanVisible(canVisible);
    }
};
