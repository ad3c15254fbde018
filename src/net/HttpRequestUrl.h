// Addresses with escaped parameters, in the order in which they were added.
#pragma once
#include <string>

#include "engine/Http.h"

class HttpRequestUrl {
public:
    explicit HttpRequestUrl(std::string url) : m_urlBase(std::move(url)) {}

    void AddParam(std::string_view name, std::string_view val) {
        if (!m_params.empty()) m_params += "&";
        m_params += engine::EscapeUrl(name) + "=" + engine::EscapeUrl(val);
    }
    std::string UrlFullPath() const { return m_params.empty() ? m_urlBase : m_urlBase + "?" + m_params; }

private:
    std::string m_urlBase, m_params;
};
