/*
 * Starts the user interface and converts points between map, screen and canvas. OnInit() measures
 * the screen, makes the window manager and then the controllers. That order is needed:
 * UIManager::Create() reads DesignSceneScale, and Mgr() needs m_mgr.
 */
#include "UISys.h"

#include <algorithm>

#include "core/DLogger.h"
#include "engine/Camera.h"
#include "engine/Canvas.h"
#include "engine/Screen.h"

// Their order is that in which they hear of an event.
void UISys::RegistAllController() {
    m_listController.clear();
    for (std::string_view name : {"LoginUIController",  "InputUIController",       "LoadingUIController",     "GameMainUIController", "WaittingUIController",
                                  "ConfirmUIContrller", "CommonUIController",      "BattleUIController",      "MatchUIController",    "MiniGameUIController",
                                  "ChatUIController",   "FriendUIController",      "HeadSettingUIController", "RankUIController",     "BagUIController",
                                  "ShopUIContorller",   "UserPrivacyUIController", "CustomRoomUIController",  "MedalUIController",    "DivisionUIController"}) {
        // The names must match the registered ones letter for letter; one that is not registered
        // is skipped without a message.
        auto known = IUiController::AllClasses().find(name);
        if (known != IUiController::AllClasses().end()) AddController(known->first, known->second());
    }
}

bool UISys::OnInit() {
    constexpr float kReferenceAspect = 1138 / 640.0f;
    ScreenWidth = engine::Screen::Width();
    ScreenHeight = engine::Screen::Height();
    // A 4:3 screen gives about 1.78 / 1.33 = 1.33, a 20:9 one about 0.8.
    DesignSceneScale = kReferenceAspect / engine::Screen::Aspect();
    m_mgr = engine::Make<UIManager>();
    m_mgr->Create();
    RegistAllController();
    return true;
}

void UISys::AddController(std::string_view className, engine::Own<IUiController> controller) {
    // A second controller of the same name is dropped, and the first one stays.
    if (std::any_of(m_listController.begin(), m_listController.end(), [&](auto& known) { return known.first == className; }))
        return DLogger::Fatal("repeat controller type: {0}", className);
    m_listController.emplace_back(className, std::move(controller));
    m_listController.back().second->RegUIMessage();
}

// Goes from the map through MapCamera to a screen point, then through the root canvas, so
// MapCamera must be set before the call.
engine::Vec3 UISys::ConvertToUISpace(const VyxVector3& pos) { return Mgr().RootCanvas()->ScreenToWorld(MapCamera->WorldToScreen(pos.ToVec3()).Flat()); }

engine::Vec2 UISys::ScreenPointToLocalPointInRectangle(const engine::Node& parentRect, engine::Vec2 screenPos) {
    engine::Ref<engine::Canvas> canvas = Mgr().RootCanvas();
    return canvas ? parentRect.ToLocal(canvas->ScreenToWorld(screenPos)).Flat() : engine::Vec2{};
}
