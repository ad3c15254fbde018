#include "DebugSys.h"

#include "core/BaseConfigInfo.h"
#include "core/GameTimerMgr.h"

bool DebugSys::OnInit() {
    GameTimerMgr::ShowNumbers = [](std::string text) { Instance().SetCustomText(std::move(text)); };
    if (BaseConfigInfo::showFps) OpenFpsPannel();
    return true;
}

void DebugSys::OpenFpsPannel() {
    if (m_behaviour) return;
    const engine::Ref<engine::Node> node = engine::Node::Create("DebugGO");
    node->KeepAcrossScenes();
    m_behaviour = node->Add<FPSBehaviour>();
}
