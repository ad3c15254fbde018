/*
 * Sets the keys of the model tables and looks up models and body colours in them. The tables are
 * read at the first lookup, not in the constructor.
 */
#include "resources/ModelConfigMgr.h"

ModelConfigMgr::ModelConfigMgr() {
    m_dictModelConfig.Init([](const ResDef::ModelConfig& row) { return row.ModelID; });
    // The colour fills the upper 32 bits and the model the lower: colour 1 of model 5 has the key
    // 4294967301. GetModelColor must build its key in the same order.
    m_dictModelColorCfg.Init([](const ResDef::ModelColorConfig& row) { return ResBinUtil::Make64Key(row.ColorID, row.ModelID); });
    m_dictSelectColorCfg.Init([](const ResDef::SelectColorConfig& row) { return row.ColorID; });
    m_dictTeamModelPosCfg.Init([](const ResDef::TeamModelPosConfig& row) { return row.ID; });
}

engine::Ref<const ResDef::ModelConfig> ModelConfigMgr::GetModelConfig(std::uint32_t modelID) {
    if (modelID == 0) return nullptr;
    // The dictionary's own message is hidden, so a missing model is logged once, by the line
    // below.
    auto model = m_dictModelConfig.Get(modelID, true);
    if (!model) DLogger::Error("get model config failed, id {0}", modelID);
    return model;
}

bool ModelConfigMgr::GetModelColor(std::int32_t colorID, std::uint32_t modelID, engine::Vec3& r, engine::Vec3& g, engine::Vec3& b) {
    auto row = m_dictModelColorCfg.Get(ResBinUtil::Make64Key(colorID, modelID));
    // Without a row r, g and b keep what the caller had in them.
    if (!row) return false;
    auto color = [&](std::size_t index) {
        const ResDef::ResColorConfig& body = row->BodyColor[index];
        return engine::Vec3{body.R / 255, body.G / 255, body.B / 255};
    };
    r = color(0);
    g = color(1);
    b = color(2);
    return true;
}
