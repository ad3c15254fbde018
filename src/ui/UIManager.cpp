/*
 * Creates, stacks, shows and closes windows. Opening finds the window by class name or makes it,
 * puts its id last on its stack, renumbers the sorting orders and then decides from the top down
 * what is visible; closing takes it out and does the last two steps again. m_allWindow owns the
 * windows, while the stacks hold ids and m_typeToInst holds references, so all three must change
 * together. Window hooks may open or close windows in the middle of these steps, which is why
 * loops that call them run over copies. Create() must come first, as windows hang below its
 * canvas.
 */
#include "UIManager.h"

#include <algorithm>

#include "LogUI.h"
#include "TipUI.h"
#include "UIActorCameraMgr.h"
#include "UISys.h"
#include "core/DLogger.h"
#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "engine/Canvas.h"
#include "engine/Input.h"
#include "engine/Log.h"
#include "resources/DResources.h"

using engine::Ref;

UIManager::UIManager() : m_actorCamMgr(std::make_unique<UIActorCameraMgr>()) {}
UIManager::~UIManager() = default;

void UIManager::Create() {
    m_uiManagerGo = DResources::AllocNode("UI/UIRoot");
    m_uiManagerGo->KeepAcrossScenes();
    m_goNotchScreen = m_uiManagerGo->Find("Canvas/NotchScreen");
    ResetNotchScrrenShow();
    m_canvas = m_uiManagerGo->GetInChildren<engine::Canvas>();
    Ref<engine::CanvasScaler> scaler = m_canvas->Owner().Get<engine::CanvasScaler>();
    if (scaler && UISys::DesignSceneScale > 1) scaler->SetMatch(0);  // a high screen shows the whole width
}

void UIManager::ResetNotchScrrenShow() {
    if (m_goNotchScreen) m_goNotchScreen->SetActive(VyxPlatform::IsNotchScreen());
}

// ---- finding

Ref<UIWindow> UIManager::GetUIWindowByType(std::string_view typeName) const {
    auto found = m_typeToInst.find(typeName);
    return found == m_typeToInst.end() ? nullptr : found->second;
}

Ref<UIWindow> UIManager::GetWindowById(std::uint32_t windowId) const {
    auto found = m_allWindow.find(windowId);
    return found == m_allWindow.end() ? nullptr : found->second.get();
}

std::shared_ptr<const UIManager::WindowList> UIManager::GetAllWindowList() {
    // The list is made once and dropped when a window is added or removed. Dropping only lets go
    // of the manager's share: a caller in the middle of a loop keeps the old list alive.
    if (!m_tmpWindowList) {
        auto list = std::make_shared<WindowList>();
        for (const auto& [id, window] : m_allWindow) list->emplace_back(window.get());
        m_tmpWindowList = std::move(list);
    }
    return m_tmpWindowList;
}

Ref<UIWindow> UIManager::GetCurTopWindow() {
    Ref<UIWindow> top;
    // The ids rise, so with equal orders the window made later wins.
    for (const auto& [id, window] : m_allWindow)
        if (!top || window->SortingOrder() >= top->SortingOrder()) top = window.get();
    return top;
}

Ref<UIWindow> UIManager::GetTopWindowOfPlayer() {
    Ref<UIWindow> top;
    for (const auto& [id, window] : m_allWindow)
        if (window->Visible() && !window->IsOnlySeen() && (!top || window->SortingOrder() >= top->SortingOrder())) top = window.get();
    return top;
}

// ---- opening

Ref<UIWindow> UIManager::ShowWindow(std::string_view typeName) {
    auto known = UIWindowClass::All().find(typeName);
    // The registry's own key is passed on, not the caller's text, because m_typeToInst keeps only
    // a view of the name.
    if (known != UIWindowClass::All().end()) return Open(known->first, known->second);
    DLogger::Warning("no window is registered as {0}", typeName);
    return nullptr;
}

Ref<UIWindow> UIManager::Open(std::string_view typeName, UIWindowClass windowClass) {
    Ref<UIWindow> window = GetUIWindowByType(typeName);
    if (!window) window = CreateWindowByType(typeName, windowClass);
    if (window) BringToTop(*window);
    return window;
}

Ref<UIWindow> UIManager::CreateWindowByType(std::string_view typeName, UIWindowClass windowClass) {
    engine::Own<UIWindow> window = windowClass.make();
    std::string path = "UI/" + std::string(typeName);
    Ref<engine::Node> go = DResources::AllocNode(path, &m_canvas->Owner());
    if (!go) {
        DLogger::Fatal("window {0} has no template: {1}", typeName, path);
        return nullptr;
    }
    go->SetName(std::string(typeName));
    window->m_className = typeName;
    window->m_ownUIManager = this;
    window->m_windowId = m_nextWindowId++;
    // Entered before Create() runs, so that the window's hooks can already find it by type. It
    // joins m_allWindow only when it is complete.
    m_typeToInst[typeName] = window.get();

    // Declared after `window`, the guard runs before that owner lets go, while the pointer is
    // still good.
    struct Undo {  // also when one of its hooks throws: the next try starts anew
        UIManager& manager;
        UIWindow* window;
        Ref<engine::Node> go;
        ~Undo() {
            if (!window) return;
            window->Destroy();
            manager.m_typeToInst.erase(window->ClassName());
            DResources::DestroyObject(go);
        }
    } undo{*this, window.get(), go};
    if (!window->Create(go)) {
        DLogger::Warning("window create failed, typeName:{0}", typeName);
        return nullptr;
    }
    // One of its own hooks may have closed it: CloseWindow() then only destroys it, and the guard
    // removes the rest.
    if (window->IsDestroyed()) return nullptr;
    undo.window = nullptr;
    m_tmpWindowList = nullptr;
    return (m_allWindow[window->WindowId()] = std::move(window)).get();
}

void UIManager::BringToTop(UIWindow& window) {
    Stack& stack = StackOf(window);
    auto known = std::find(stack.windows.begin(), stack.windows.end(), window.WindowId());
    // The first place whose order changes. With ids 4, 7, 9, raising 7 gives 4, 9, 7 and renumbers
    // from place 1; a new window gets the place after the last, so only it is numbered.
    std::size_t changed = static_cast<std::size_t>(known - stack.windows.begin());
    if (known != stack.windows.end()) stack.windows.erase(known);
    stack.windows.push_back(window.WindowId());
    ResortStackUI(stack, changed);
    ShowTopUI(stack);
}

void UIManager::ResortStackUI(Stack& stack, std::size_t startIdx) {
    for (std::size_t i = startIdx; i < stack.windows.size(); ++i)
        if (Ref<UIWindow> window = GetWindowById(stack.windows[i]))
            window->SetSortingOrder(stack.baseOrder + UIWindow::kOrdersPerWindow * static_cast<std::int32_t>(i));
}

void UIManager::ShowTopUI(Stack& stack) {
    unsigned change = ++stack.changes;
    bool covered = false;
    // Show() may change the stack, so the loop needs a copy. From the bottom A, B, C with B
    // full-screen, C and B are shown and A is hidden.
    std::vector<std::uint32_t> windows = stack.windows;
    for (auto id = windows.rbegin(); id != windows.rend(); ++id) {
        Ref<UIWindow> window = GetWindowById(*id);
        if (!window) continue;
        engine::Guard(window->ClassName(), [&] { window->Show(!covered); });
        if (stack.changes != change) return;  // it opened or closed others, and all is settled
        covered |= window->IsFullScreen();
    }
}

// ---- closing

void UIManager::CloseWindow(Ref<UIWindow> window) {
    if (!window) return;
    if (!GetWindowById(window->WindowId())) return window->Destroy();  // still being made
    Stack& stack = StackOf(*window);
    // The windows above the closed one each move down a place, so numbering starts where it stood.
    ResortStackUI(stack, DestroyWindowObject(*window));
    ShowTopUI(stack);
}

// Its place on its stack.
std::size_t UIManager::DestroyWindowObject(UIWindow& window) {
    Stack& stack = StackOf(window);
    auto known = std::find(stack.windows.begin(), stack.windows.end(), window.WindowId());
    std::size_t index = static_cast<std::size_t>(known - stack.windows.begin());
    if (known != stack.windows.end()) stack.windows.erase(known);
    if (GetUIWindowByType(window.ClassName()).Get() == &window) m_typeToInst.erase(window.ClassName());
    // Keeps the window alive until this method ends. All records are gone before Destroy(), so a
    // hook that closes it again finds no id and does not touch the stack a second time.
    engine::Own<UIWindow> owned = std::move(m_allWindow[window.WindowId()]);
    m_allWindow.erase(window.WindowId());
    m_tmpWindowList = nullptr;
    window.Destroy();
    return index;
}

void UIManager::CloseAllWindow(bool isLogout) {
    // Works on the list as it was, since each closing changes m_allWindow. The stacks are put in
    // order once, after the last one is gone.
    std::shared_ptr<const WindowList> windows = GetAllWindowList();
    for (const Ref<UIWindow>& window : *windows)
        if (window && (isLogout || window->IsCanClear())) DestroyWindowObject(*window);
    for (Stack& stack : m_stacks) {
        ResortStackUI(stack, 0);
        ShowTopUI(stack);
    }
}

// ---- frames

void UIManager::Update() {
    // A window opened during this loop gets its first Update() in the next frame.
    std::shared_ptr<const WindowList> windows = GetAllWindowList();
    for (const Ref<UIWindow>& window : *windows)
        if (window) window->Update();
    if (VyxPlatform::IsEditorPlatform() && engine::Input::Instance().KeyDown(engine::Key::Escape)) CloseWindow<LogUI>();
}

void UIManager::LateUpdate() { m_actorCamMgr->LateUpdate(); }

// ---- tips

void UIManager::ShowTipMsg(std::string_view tex) {
    if (!tex.empty()) ShowWindow<TipUI>()->ShowNewTip(tex);
}
// The overloads that look up a text end in the one above, so its check for an empty text holds for
// them too.
void UIManager::ShowTipMsg(std::int32_t textId) { ShowTipMsg(TextConfigMgr::Instance().GetText(textId)); }
void UIManager::ShowTipMsg(const net::ProtoResult& result) { ShowTipMsg(TextConfigMgr::Instance().GetText(result)); }
void UIManager::ShowTipMsg(CSMsgResult result) { ShowTipMsg(TextConfigMgr::Instance().GetText(ID_ERR_NETWORK_ERR, static_cast<std::int32_t>(result))); }

void UIManager::ShowLogUI(std::string_view msg) {
    if (VyxPlatform::IsPcOrEditorPlatform()) ShowWindow<LogUI>()->Init(msg);
}
