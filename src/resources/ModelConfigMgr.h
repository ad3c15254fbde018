// Models of characters and objects, their colours, and where a team's models stand.
#pragma once
#include "core/Singleton.h"
#include "engine/Math.h"
#include "resources/Models.h"
#include "resources/ResDictionary.h"

class ModelConfigMgr : public Singleton<ModelConfigMgr> {
public:
    ModelConfigMgr();

    // None for 0, without a message.
    engine::Ref<const ResDef::ModelConfig> GetModelConfig(std::uint32_t modelID);
    // The three colours of a body, each from 0 to 1.
    bool GetModelColor(std::int32_t colorID, std::uint32_t modelID, engine::Vec3& r, engine::Vec3& g, engine::Vec3& b);
    engine::Ref<const ResDef::SelectColorConfig> GetSelectColor(std::int32_t colorId) { return m_dictSelectColorCfg.Get(colorId); }
    TableList<ResDef::SelectColorConfig> GetAllSelectColor() { return m_dictSelectColorCfg.RawList(); }
    engine::Ref<const ResDef::TeamModelPosConfig> GetTeamModelPosCfg(std::int32_t idx) { return m_dictTeamModelPosCfg.Get(idx); }
    // The next look at a model reads their table again.
    void Clear() { m_dictModelConfig.Clear(); }

private:
    ResDictionary<std::uint32_t, ResDef::ModelConfig> m_dictModelConfig;
    ResDictionary<std::uint64_t, ResDef::ModelColorConfig> m_dictModelColorCfg;
    ResDictionary<std::int32_t, ResDef::SelectColorConfig> m_dictSelectColorCfg;
    ResDictionary<std::int32_t, ResDef::TeamModelPosConfig> m_dictTeamModelPosCfg;
};
