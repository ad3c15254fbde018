// The medals that there are, and the pictures behind those that are shared.
#pragma once
#include "core/Singleton.h"
#include "resources/Progress.h"
#include "resources/ResDictionary.h"
#include "resources/ResDictionaryList.h"

class MedalConfigMgr : public Singleton<MedalConfigMgr> {
public:
    MedalConfigMgr();
    TableList<ResDef::MedalBaseConfig> GetAllMedalBaseCfgs() { return m_medalBaseCfg.RawList(); }
    engine::Ref<const ResDef::MedalBaseConfig> GetMedalBaseCfgByID(std::uint32_t id) { return m_medalBaseCfg.Get(id, true); }
    // One of the group's pictures.
    std::string GetRomdomShareByMedal(std::uint32_t shareBgId);

    // Whether the player has enough of the item that the medal takes.
    static bool HasItemOf(const ResDef::MedalBaseConfig& medal);

private:
    ResDictionary<std::uint32_t, ResDef::MedalBaseConfig> m_medalBaseCfg;
    ResDictionaryList<std::uint32_t, ResDef::MedalShareConfig> m_medalShareCfg;
};
