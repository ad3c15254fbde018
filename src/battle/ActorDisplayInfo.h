// What an actor should look like.
#pragma once
#include "ActorTypes.h"
#include "resources/Models.h"

class ActorDisplayCmpt3D;

struct ActorDisplaySource {
    std::uint32_t m_modelID = 0;
    std::int32_t m_colorID = 0;  // a seat's; 0: as the hero comes
};

class ActorDisplayInfo {
public:
    // Stores only the reference, so the component can build this as a member of itself before it
    // is fully constructed.
    explicit ActorDisplayInfo(ActorDisplayCmpt3D& cmpt) : m_ownCmpt(cmpt) {}

    // None until a config has been set, so callers test it; without one the main model has an
    // empty path and is not drawn.
    engine::Ref<const ResDef::ModelConfig> ModelConfig() const { return m_modelConfig; }
    // Reads this object's own field, not `Source().m_modelID`, so don't take the two to be equal.
    std::uint32_t ModelId() const { return m_modelID; }
    void SetModelId(std::uint32_t modelID);
    void SetPlayerDisplay(std::uint32_t modelID);
    std::int32_t ColorID() const { return m_source.m_colorID; }
    void SetColorID(std::int32_t colorID) { m_source.m_colorID = colorID; }  // seen with the next model or `RefreshModelColor`
    const ActorDisplaySource& Source() const { return m_source; }
    float GetModelNameHeight() const { return m_modelConfig ? m_modelConfig->NameHeight : 0; }
    void MarkModelDirty(ModelType type);

private:
    ActorDisplayCmpt3D& m_ownCmpt;
    ActorDisplaySource m_source;
    engine::Ref<const ResDef::ModelConfig> m_modelConfig;
    std::uint32_t m_modelID = 0;
};
