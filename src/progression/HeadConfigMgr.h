// Heads and decorations, as their tables describe them.
#pragma once
#include "core/Singleton.h"
#include "resources/Items.h"
#include "resources/ResBinUtil.h"
#include "resources/ResDictionary.h"

class HeadConfigMgr : public Singleton<HeadConfigMgr> {
public:
    HeadConfigMgr() {
        m_heads.Init([](const auto& row) { return ResBinUtil::Make64Key(row.HeadID, row.Sex); });
        m_decorations.Init([](const auto& row) { return row.DecorationID; });
    }
    // By head and sex.
    const auto& DicHeadCfg() { return m_heads.Data(); }
    engine::Ref<const ResDef::HeadConfig> GetHeadCfg(std::uint64_t key) { return m_heads.Get(key); }
    // None for 0, without a message.
    engine::Ref<const ResDef::DecorationConfig> GetDecorationConfigById(std::int32_t id) { return m_decorations.Get(id, true); }
    // The next look reads the tables again.
    void Clear() {
        m_heads.Clear();
        m_decorations.Clear();
    }

private:
    ResDictionary<std::uint64_t, ResDef::HeadConfig> m_heads;
    ResDictionary<std::int32_t, ResDef::DecorationConfig> m_decorations;
};
