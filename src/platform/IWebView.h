#pragma once
#include <cstdint>
#include <string>

class IWebView {
public:
    virtual ~IWebView() = default;
    // Distances from the screen's left, top, right and bottom edge, in pixels. Ignored while a view is open.
    virtual void OpenWebView(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom, const std::string& url) = 0;
    // Another page in the open view.
    virtual void OpenWebView(const std::string& url) = 0;
    virtual void HideWebView() = 0;
    virtual void ShowWebView() = 0;
    virtual void CloseWebView() = 0;
    virtual void UpdateWebViewCanVisible(bool canVisible) = 0;
};
