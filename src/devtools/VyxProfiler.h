// The level of detail for a profiler of scripts. Without scripts nobody reads it.
#pragma once
#include <cstdint>

class VyxProfiler {
public:
    static inline std::int32_t m_profileLevel = -1, m_currLevel = 0, m_sampleLevel = 0;
    static void SetProfileLevel(std::int32_t level) { m_profileLevel = level; }
};
