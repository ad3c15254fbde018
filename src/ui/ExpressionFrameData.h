// The pictures of an animated expression, in their order.
#pragma once
#include <string>
#include <utility>
#include <vector>

struct ExpressionFrameData {
    std::vector<std::pair<std::string, std::string>> m_listFrameIcon;  // atlas and sprite

    // Numbers count from 1.
    void AddOneFrameIcon(std::int32_t frameNo, std::string atlas, std::string icon) {
        auto place = m_listFrameIcon.end();
        if (frameNo <= static_cast<std::int32_t>(m_listFrameIcon.size())) place = m_listFrameIcon.begin() + std::max(frameNo - 1, 0);
        m_listFrameIcon.insert(place, {std::move(atlas), std::move(icon)});
    }
};
