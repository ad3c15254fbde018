// All open windows, on two stacks: normal ones, and those that stay above them. A full-screen window hides all below it
// on its stack.
#pragma once
#include <memory>

#include "UIWindow.h"
#include "core/TextConfigMgr.h"

class UIActorCameraMgr;
enum class CSMsgResult : std::int32_t;
namespace net {
struct ProtoResult;
}

class UIManager : public engine::Ending {
public:
    template <class T> using Ref = engine::Ref<T>;
    using WindowList = std::vector<Ref<UIWindow>>;

    UIManager();
    ~UIManager() override;
    void Create();

    // Brings the window of this class to the top and shows it; makes it when it is not open. None when it cannot be made.
    template <class T> Ref<T> ShowWindow() {
        return static_cast<T*>(Open(engine::ClassName<T>(), {[]() -> engine::Own<UIWindow> { return engine::Make<T>(); }}).Get());
    }
    Ref<UIWindow> ShowWindow(std::string_view typeName);  // of a registered class
    template <class T> Ref<T> GetWindow() const { return static_cast<T*>(GetUIWindowByType(engine::ClassName<T>()).Get()); }

    // What is closed already, or not open, stays so.
    template <class T> void CloseWindow() { CloseWindow(engine::ClassName<T>()); }
    void CloseWindow(std::string_view typeName) { CloseWindow(GetUIWindowByType(typeName)); }
    void CloseWindow(Ref<UIWindow> window);
    // All, or those that a beginning match may clear away.
    void CloseAllWindow(bool isLogout);

    // When the window has become full-screen, or no longer is.
    void CoverAgain(const UIWindow& window) { ShowTopUI(StackOf(window)); }

    Ref<UIWindow> GetUIWindowByType(std::string_view typeName) const;
    Ref<UIWindow> GetWindowById(std::uint32_t windowId) const;
    std::shared_ptr<const WindowList> GetAllWindowList();
    // The highest, shown or not.
    Ref<UIWindow> GetCurTopWindow();
    // The highest that the player can do something with: news, tips and flying coins pass over it.
    Ref<UIWindow> GetTopWindowOfPlayer();

    // Over everything, one after the other; an empty text shows none.
    void ShowTipMsg(std::string_view tex);
    void ShowTipMsg(std::int32_t textId);
    template <class First, class... Rest>  // with the values of its placeholders
    void ShowTipMsg(std::int32_t textId, const First& first, const Rest&... rest) {
        ShowTipMsg(TextConfigMgr::Instance().GetText(textId, first, rest...));
    }
    void ShowTipMsg(const net::ProtoResult& result);
    void ShowTipMsg(CSMsgResult result);
    // Of the editor and of PCs; elsewhere nothing.
    void ShowLogUI(std::string_view msg);

    void Update();
    void LateUpdate();

    Ref<engine::Canvas> RootCanvas() const { return m_canvas; }
    void ResetNotchScrrenShow();
    UIActorCameraMgr& ActorCameraMgr() { return *m_actorCamMgr; }

private:
    struct Stack {
        std::int32_t baseOrder;
        std::vector<std::uint32_t> windows;  // the top one last
        unsigned changes = 0;
    };
    Ref<UIWindow> Open(std::string_view typeName, UIWindowClass windowClass);
    Ref<UIWindow> CreateWindowByType(std::string_view typeName, UIWindowClass windowClass);
    Stack& StackOf(const UIWindow& window) { return m_stacks[window.GetWindowType() == UIWindowType::WindowTop]; }
    void BringToTop(UIWindow& window);
    void ResortStackUI(Stack& stack, std::size_t startIdx);
    void ShowTopUI(Stack& stack);
    std::size_t DestroyWindowObject(UIWindow& window);

    Stack m_stacks[2]{{1000, {}}, {2000, {}}};
    std::map<std::uint32_t, engine::Own<UIWindow>> m_allWindow;
    std::map<std::string_view, Ref<UIWindow>> m_typeToInst;
    std::shared_ptr<const WindowList> m_tmpWindowList;  // none: to be made anew
    std::uint32_t m_nextWindowId = 1;
    Ref<engine::Node> m_uiManagerGo, m_goNotchScreen;
    Ref<engine::Canvas> m_canvas;
    std::unique_ptr<UIActorCameraMgr> m_actorCamMgr;
};
