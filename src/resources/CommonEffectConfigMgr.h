// Visual effects that many parts of the game show.
#pragma once
#include "core/Singleton.h"
#include "resources/Models.h"
#include "resources/ResDictionary.h"

// Looks up the table rows of common effects by their ID. The constructor gives the dictionary its
// key function, which has to happen before the first Get.
class CommonEffectConfigMgr : public Singleton<CommonEffectConfigMgr> {
public:
    CommonEffectConfigMgr() {
        m_dictCommonEffectConfig.Init([](const ResDef::CommonEffectConfig& row) { return row.ID; });
    }
    engine::Ref<const ResDef::CommonEffectConfig> GetCommonEffectConfig(std::uint32_t effectID) {
        auto effect = m_dictCommonEffectConfig.Get(effectID, true);
        // A miss is logged with its id and the empty reference is still returned, so callers have
        // to test it.
        if (!effect) DLogger::Error("get config ResDef.CommonEffectConfig fail id {0}!", effectID);
        return effect;
    }

private:
    ResDictionary<std::uint32_t, ResDef::CommonEffectConfig> m_dictCommonEffectConfig;
};
