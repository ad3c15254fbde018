// What the explanation dialog says, as text ids.
#pragma once
#include <cstdint>

struct CommonExplainParam {
    std::int32_t m_titleDefine = 0, m_contentDefine = 0;
};
