// Heads and decorations, as their tables describe them.
#pragma once
#include "core/Singleton.h"
#include "resources/Items.h"
#include "resources/ResDictionary.h"

class HeadConfigMgr : public Singleton<HeadConfigMgr> {
public:
    HeadConfigMgr() {
        m_decorations.Init([](const auto& row) { return row.DecorationID; });
    }
    // None for 0, without a message.
    engine::Ref<const ResDef::DecorationConfig> GetDecorationConfigById(std::int32_t id) {
        return m_decorations.Get(id, true);
    }

private:
    ResDictionary<std::int32_t, ResDef::DecorationConfig> m_decorations;
};
