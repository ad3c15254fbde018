// The texts of the start, which must be readable before the game's tables are.
#pragma once
#include <cstdint>
#include <map>
#include <string>

#include "core/Singleton.h"
#include "engine/Format.h"

class StartupTextConfigMgr : public Singleton<StartupTextConfigMgr> {
public:
    // Empty without a row.
    template <class... Args>
    std::string GetText(std::int32_t textId, const Args&... args) const {
        auto found = m_TextConfigs.find(textId);
        return found == m_TextConfigs.end() ? "" : engine::Format(found->second, args...);
    }
    void SetText(std::int32_t textId, std::string text) { m_TextConfigs[textId] = std::move(text); }

private:
    std::map<std::int32_t, std::string> m_TextConfigs;
};
