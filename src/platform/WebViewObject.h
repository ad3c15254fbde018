// The phone shows no web pages: the view knows its address and its place, and draws them as text.
#pragma once
#include <cstdint>
#include <string>

#include "engine/Component.h"

class WebViewObject : public engine::Component {
public:
    void SetMargins(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom);
    void LoadURL(const std::string& url);
    void SetVisibility(bool visible) { m_visible = visible; }

    const std::string& Url() const { return m_url; }  // empty for an address that is no web page's
    bool Visible() const { return m_visible; }
    struct Margins { std::int32_t left = 0, top = 0, right = 0, bottom = 0; };
    const Margins& GetMargins() const { return m_margins; }

private:
    std::string m_url;
    Margins m_margins;
    bool m_visible = true;
};
