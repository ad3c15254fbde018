/*
 * Finds an object by name once and remembers it for later switching; a name that is not found is
 * searched again next time.
 */
#include "SceneItemMgr.h"

void SceneItemMgr::SetSceneItemShow(const std::string& itemName, bool show) {
    auto known = m_dictItem.find(itemName);
    if (known == m_dictItem.end()) {
        const engine::Ref<engine::Node> item = engine::Node::FindInScenes(itemName);
        if (!item) return;
        known = m_dictItem.emplace(itemName, item).first;
    }
    if (known->second) known->second->SetActive(show);
    else m_dictItem.erase(known);
}
