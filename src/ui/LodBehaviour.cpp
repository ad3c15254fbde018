/*
 * Switches two lists of nodes on or off by the device's detail level; enabling repeats the work
 * only when the level has changed meanwhile.
 */
#include "LodBehaviour.h"

namespace {
const engine::RegisterComponent<LodBehaviour> registered;
}

void LodBehaviour::OnLodLevelChg() {
    m_currLodLevel = EngineLodMgr::Instance().LodLevel();
    for (const auto& node : m_mediemObjects)
        if (node) node->SetActive(m_currLodLevel > EngineLodLevel::LowLevel);
    for (const auto& node : m_highObjects)
        if (node) node->SetActive(false);
}

void LodBehaviour::OnEnable() {
    if (m_currLodLevel != EngineLodMgr::Instance().LodLevel()) OnLodLevelChg();
}
