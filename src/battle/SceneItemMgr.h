// Shows and hides things of the scene by their names.
#pragma once
#include <map>
#include <string>

#include "core/Singleton.h"
#include "engine/Node.h"

class SceneItemMgr : public Singleton<SceneItemMgr> {
public:
    void SetSceneItemShow(const std::string& itemName, bool show);
    void SetSceneCandleShow(bool show) { SetSceneItemShow("Candle", show); }
    void ClearDic() { m_dictItem.clear(); }

private:
    std::map<std::string, engine::Ref<engine::Node>> m_dictItem;
};
