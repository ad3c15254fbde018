#include "WebViewObject.h"

#include "engine/Log.h"
#include "engine/Phone.h"

void WebViewObject::SetMargins(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom) {
    m_margins = {left, top, right, bottom};
}

void WebViewObject::LoadURL(const std::string& url) {
    if (engine::IsWebAddress(url)) m_url = url;
    else engine::LogWarning("not a web address, so the web view does not open it");
}
