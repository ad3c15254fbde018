// What a request carries besides its address.
#pragma once
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/Http.h"

struct HttpRequestParam {
    std::vector<std::pair<std::string, std::string>> m_mapParam;
    std::optional<engine::HttpForm> m_form;
    bool hasParamSign = true;  // the text begins with "?"

    std::string ToString() const {
        std::string text;
        for (const auto& [name, value] : m_mapParam)
            text += (text.empty() && hasParamSign ? "?" : "&") + engine::EscapeUrl(name) + "=" + engine::EscapeUrl(value);
        return text;
    }
};
