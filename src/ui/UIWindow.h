// A screen of the game. One instance of a class is open at a time; closed and opened again it is a new one.
//
//     class MailUI : public UIWindow { … };
//     static const RegisterWindow<MailUI> registered;   // in its .cpp file
//
//     UISys::Mgr().ShowWindow<MailUI>();
//
// Its template is the resource "UI/" + class name; its root carries a canvas.
#pragma once
#include <map>

#include "UIWindowBase.h"
#include "engine/Math.h"

enum class UIWindowType { WindowNormal, WindowTop, WindowModel };
// What lies behind a window: half dark or clear, closing it at a touch or not; or nothing.
enum class ModalType { NormalType, TransparentType, NormalHaveClose, TransparentHaveClose, NoneType };

class UIWindow : public UIWindowBase {
public:
    static constexpr std::int32_t kOrdersPerWindow = 50;

    std::uint32_t WindowId() const { return m_windowId; }
    std::int32_t SortingOrder() const;
    // The canvases inside move along.
    void SetSortingOrder(std::int32_t order);

    void SetModalState(ModalType type);
    void ChangeModalAlpha(float alpha, engine::Color color);
    // Keeps the content off the notch.
    void SetRectSize();
    // With its sound.
    void Close();

    // ---- what a class declares about itself
    virtual bool IsFullScreen() const { return false; }  // hides all below it on its stack
    virtual UIWindowType GetWindowType() const { return UIWindowType::WindowNormal; }
    virtual ModalType GetModalType() const;
    virtual bool IsFixedUI() const { return false; }   // the back key leaves it open
    virtual bool IsOnlySeen() const { return false; }  // passes over the others, takes neither touches nor the back key
    // Answers the back key itself; false: the key closes the window, as it does with most.
    virtual bool OnBackKey() { return false; }
    virtual bool IsCanClear() const { return true; }  // closed when a match begins or ends
    virtual void PlayCloseAudio();

private:
    friend class UIManager;
    bool Create(Ref<Node> go);
    Ref<Canvas> m_canvas;
    Ref<Image> m_imgModal;
    std::uint32_t m_windowId = 0;
};

// All registered window classes, by name.
struct UIWindowClass {
    engine::Own<UIWindow> (*make)();
    static std::map<std::string_view, UIWindowClass>& All() {
        static auto* all = new std::map<std::string_view, UIWindowClass>;
        return *all;
    }
};

template <class T> struct RegisterWindow {
    RegisterWindow() {
        UIWindowClass::All()[engine::ClassName<T>()] = {[]() -> engine::Own<UIWindow> { return engine::Make<T>(); }};
    }
};
