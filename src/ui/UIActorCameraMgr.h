// The figures shown in windows: who shows one, and the light that shines on them.
#pragma once
#include <vector>

#include "engine/Node.h"

class UIWindowWidget;

class UIActorCameraMgr {
public:
    void RegUIActorModel(engine::Ref<UIWindowWidget> widget);
    void UnRegUIActorModel(engine::Ref<UIWindowWidget> widget);
    // The one that is seen, on the topmost window.
    engine::Ref<UIWindowWidget> CurrWidget() const { return m_currWidget; }
    void LateUpdate();

private:
    void RefreshUIActorCam();
    void SwitchCameraVisible(bool visible);
    std::vector<engine::Ref<UIWindowWidget>> m_listActorWidget;
    engine::Ref<engine::Node> m_uiActorConfigRoot, m_light;
    engine::Ref<UIWindowWidget> m_currWidget;
    bool m_dirtyRefresh = false;
};
