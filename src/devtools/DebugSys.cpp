/*
 * Keeps one lasting node for the developers' components, makes them on demand and passes the timer
 * manager's texts to the panel.
 */
#include "DebugSys.h"

#include "core/BaseConfigInfo.h"
#include "core/GameTimerMgr.h"
#include "engine/MeshRenderer.h"
#include "resources/DResources.h"

bool DebugSys::OnInit() {
    GameTimerMgr::ShowNumbers = [](std::string text) { Instance().SetCustomText(std::move(text)); };
    if (BaseConfigInfo::showFps) OpenFpsPannel();
    return true;
}

engine::Ref<engine::Node> DebugSys::GetDebugGo() {
    if (!m_debugGo) {
        m_debugGo = engine::Node::Create("DebugGO");
        m_debugGo->KeepAcrossScenes();
    }
    return m_debugGo;
}

void DebugSys::OpenFpsPannel() { m_behaviour = GetDebugGo()->GetOrAdd<FPSBehaviour>(); }

std::shared_ptr<engine::Mesh> DebugSys::GetDebugCubeMesh() {
    if (m_cubeMesh) return m_cubeMesh;
    const engine::Ref<engine::Node> cube = DResources::AllocNode("Other/DebugCubeMesh");
    // A failure is not remembered, so the next call tries again.
    if (!cube) return nullptr;
    // The shared pointer keeps the mesh alive after its node is given back below.
    m_cubeMesh = cube->Get<engine::MeshFilter>()->SharedMesh();
    DResources::DestroyObject(cube);
    return m_cubeMesh;
}
