// What developers see over the game: how many frames it makes, and what it holds in memory.
#pragma once
#include "DebugOnGuiBehaviour.h"
#include "FPSBehaviour.h"
#include "battle/ActorDebugerBehaviour.h"
#include "core/ILogicSys.h"
#include "engine/Node.h"

class DebugSys : public BaseLogicSys<DebugSys> {
public:
    bool OnInit() override;  // opens the panel when the package says so

    // It stays for the rest of the run.
    void OpenFpsPannel();
    bool IsFpsPannelShow() const { return static_cast<bool>(m_behaviour); }
    // On one node, which stays too; each made when somebody first asks.
    engine::Ref<engine::Node> GetDebugGo();
    engine::Ref<DebugOnGuiBehaviour> GetOnGuiBehaviour() { return GetDebugGo()->GetOrAdd<DebugOnGuiBehaviour>(); }
    engine::Ref<ActorDebugerBehaviour> GetGlobalDebug() { return GetDebugGo()->GetOrAdd<ActorDebugerBehaviour>(); }
    std::shared_ptr<engine::Mesh> GetDebugCubeMesh();
    // Inside a drawing: what follows is white again.
    static void OnGuiShowDebug() { DebugOnGuiBehaviour::SetColor({}); }

    // Texts before and behind the numbers. Lost while there is no panel.
    void SetHeadText(std::string text) {
        if (m_behaviour) m_behaviour->m_headText = std::move(text);
    }
    void SetCustomText(std::string text) {
        if (m_behaviour) m_behaviour->m_customText = std::move(text);
    }

private:
    engine::Ref<engine::Node> m_debugGo;
    engine::Ref<FPSBehaviour> m_behaviour;
    std::shared_ptr<engine::Mesh> m_cubeMesh;
};
