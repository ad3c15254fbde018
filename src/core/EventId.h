// The number of an event, with the types of its arguments: a handler of other types does not compile.
#pragma once
#include "StringId.h"

template <class... Args> class EventId {
public:
    // "IBattleUI.ShowKillUI"; the text must last.
    explicit constexpr EventId(std::string_view name) : m_name(name) {}
    std::string_view Name() const { return m_name; }
    operator std::int32_t() const { return m_id ? m_id : m_id = StringId::StringToHash(m_name); }

private:
    std::string_view m_name;
    mutable std::int32_t m_id = 0;
};
