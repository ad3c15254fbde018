// The logic system of the user interface.
#pragma once
#include "IUiController.h"
#include "UIManager.h"
#include "core/ILogicSys.h"
#include "core/VyxVector3.h"

namespace engine {
class Camera;
}

class UISys : public BaseLogicSys<UISys> {
public:
    static inline std::int32_t ScreenWidth = 0, ScreenHeight = 0;  // pixels
    // Above 1 the whole width of the reference size shows, else its whole height.
    static inline float DesignSceneScale = 1;

    static UIManager& Mgr() { return *engine::Ref(Instance().m_mgr.get()); }

    template <class T> void AddController() { AddController(engine::ClassName<T>(), engine::Make<T>()); }

    bool OnInit() override;
    void OnUpdate() override { m_mgr->Update(); }
    void OnLateUpdate() override { m_mgr->LateUpdate(); }

    // Where a place of the running match's map shows, on the canvas.
    static inline engine::Ref<engine::Camera> MapCamera;  // set by who runs the match
    static engine::Vec3 ConvertToUISpace(const VyxVector3& pos);

    // The point of a rectangle at a point of the screen; (0, 0) when there is none.
    static engine::Vec2 ScreenPointToLocalPointInRectangle(const engine::Node& parentRect, engine::Vec2 screenPos);

private:
    void RegistAllController();
    void AddController(std::string_view className, engine::Own<IUiController> controller);
    engine::Own<UIManager> m_mgr;
    std::vector<std::pair<std::string_view, engine::Own<IUiController>>> m_listController;
};

template <class T> class UIWindowTpl : public UIWindow {
public:
    static bool HasInstance() { return static_cast<bool>(UISys::Mgr().GetWindow<T>()); }
};
