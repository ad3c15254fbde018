// Decoration that only better devices show.
#pragma once
#include "engine/Node.h"
#include "resources/EngineLodMgr.h"

class LodBehaviour : public engine::Component {
public:
    // Shown at any level above LowLevel; empty references are skipped.
    std::vector<engine::Ref<engine::Node>> m_mediemObjects;
    std::vector<engine::Ref<engine::Node>> m_highObjects;  // never shown
    void OnLodLevelChg();

    static void Fields(auto field) {
        field("m_mediemObjects", &LodBehaviour::m_mediemObjects);
        field("m_highObjects", &LodBehaviour::m_highObjects);
    }

protected:
    // Applies the level without comparing it, while OnEnable acts only if the level differs from
    // the one applied last.
    void Wake() override { OnLodLevelChg(); }
    void OnEnable() override;

private:
    EngineLodLevel m_currLodLevel = EngineLodLevel::InvalLevel;
};
