#include "UIActorCameraMgr.h"

#include <algorithm>
#include <tuple>

#include "UIWindow.h"
#include "UIWindowWidget.h"
#include "resources/DResources.h"

using engine::Ref;

void UIActorCameraMgr::RegUIActorModel(Ref<UIWindowWidget> widget) {
    if (std::find(m_listActorWidget.begin(), m_listActorWidget.end(), widget) != m_listActorWidget.end()) return;
    m_listActorWidget.push_back(widget);
    m_dirtyRefresh = true;
}

void UIActorCameraMgr::UnRegUIActorModel(Ref<UIWindowWidget> widget) {
    std::erase(m_listActorWidget, widget);  // and with one that has ended all others that have
    RefreshUIActorCam();
}

void UIActorCameraMgr::LateUpdate() {
    if (m_dirtyRefresh) RefreshUIActorCam();
}

void UIActorCameraMgr::RefreshUIActorCam() {
    m_dirtyRefresh = false;
    m_currWidget = nullptr;
    auto rank = [](const Ref<UIWindowWidget>& widget) {
        Ref<UIWindow> window = widget->OwnerWindow();
        return std::tuple(window && window->Visible(), widget->node()->ActiveInHierarchy(), window ? window->SortingOrder() : 0);
    };
    for (const Ref<UIWindowWidget>& widget : m_listActorWidget)
        if (widget && (!m_currWidget || rank(widget) >= rank(m_currWidget))) m_currWidget = widget;
    SwitchCameraVisible(static_cast<bool>(m_currWidget));
}

void UIActorCameraMgr::SwitchCameraVisible(bool visible) {
    if (visible && !m_uiActorConfigRoot) {
        m_uiActorConfigRoot = engine::Node::Create("UIActorConfigRoot");
        m_uiActorConfigRoot->KeepAcrossScenes();
    }
    if (visible && !m_light) {
        m_light = DResources::AllocNode("Render/UILight/HeroUILight", m_uiActorConfigRoot);
        if (m_light) m_light->SetLocalEuler({0, -180, 0});
    } else if (!visible && m_light) {
        DResources::DestroyObject(m_light);
    }
    if (m_uiActorConfigRoot) m_uiActorConfigRoot->SetActive(visible);
}
