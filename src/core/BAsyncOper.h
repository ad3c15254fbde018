// Tells late results apart: what was asked for before the last `Begin` or `Cancel` is no longer wanted.
#pragma once
#include <cstdint>

class BAsyncOper {
public:
    std::uint32_t CurrOperId() const { return m_sessId; }
    bool IsCurrOperValid(std::uint32_t operId) const { return operId == m_sessId; }
    void Begin() { ++m_sessId; }
    void Cancel() { ++m_sessId; }

private:
    std::uint32_t m_sessId = 0;
};
