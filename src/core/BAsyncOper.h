// Tells late results apart: what was asked for before the last `Begin` or `Cancel`, or by an owner that is gone, is no
// longer wanted.
#pragma once
#include <cstdint>
#include <memory>

class BAsyncOper {
public:
    BAsyncOper() = default;
    BAsyncOper(const BAsyncOper&) = delete;
    BAsyncOper& operator=(const BAsyncOper&) = delete;
    ~BAsyncOper() { Cancel(); }

    std::uint32_t CurrOperId() const { return *m_sessId; }
    bool IsCurrOperValid(std::uint32_t operId) const { return operId == *m_sessId; }
    void Begin() { ++*m_sessId; }
    void Cancel() { ++*m_sessId; }

    // What a loader keeps of the operation that asked. Without one it is always valid.
    class Ticket {
    public:
        Ticket(const BAsyncOper* oper) : m_sessId(oper ? oper->m_sessId : nullptr), m_operId(oper ? oper->CurrOperId() : 0) {}
        bool IsValid() const { return !m_sessId || *m_sessId == m_operId; }

    private:
        std::shared_ptr<const std::uint32_t> m_sessId;
        std::uint32_t m_operId;
    };

private:
    std::shared_ptr<std::uint32_t> m_sessId = std::make_shared<std::uint32_t>(0);
};
