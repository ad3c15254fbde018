// A window or a widget: one in a tree of elements, each with a node of its own.
//
// Its life: `ScriptGenerator`, `BindMemberProperty`, `RegisterEvent`, `OnCreate`; then `OnVisible` and `OnHidden` as
// often as it is shown and hidden, and `OnUpdate` in every frame while it is shown; at last `OnDestroy`. Its memory goes
// when the frame is over: after `Close` a window may still read its own fields.
#pragma once
#include <string>
#include <string_view>

#include "UIBase.h"
#include "core/RoutineMgr.h"

class UIManager;
class UIWindowWidget;

class UIWindowBase : public UIBase {
public:
    std::string_view ClassName() const { return m_className; }
    Ref<UIWindowBase> Parent() const { return m_parent; }
    // Of the window that it belongs to.
    Ref<UIManager> UIMgr() const;

    void Show(bool visible);
    bool Visible() const { return m_visible; }
    // False: it needs no more updates until something about it changes.
    bool Update();
    void Destroy();

    // ---- children of the node
    Ref<Node> FindChild(std::string_view path) const { return m_go->Find(path); }
    template <class T> Ref<T> FindChildComponent(std::string_view path) const { return m_go->Get<T>(path); }
    // Bind(m_textTitle, "m_rectBg/m_textTitle"): a node or a component, none when missing.
    template <class T> void Bind(Ref<T>& field, std::string_view path) const {
        if constexpr (std::is_same_v<T, Node>) field = FindChild(path);
        else field = FindChildComponent<T>(path);
    }

    // BindClick("m_rectBg/m_btnClose", &MailUI::Close); with a field before the path, if the button is needed later.
    template <class B, class C> void BindClick(Ref<B>& button, std::string_view path, void (C::*clicked)()) {
        Bind(button, path);
        if (button) button->OnClick().Add({static_cast<C*>(this), clicked});
    }
    template <class B = engine::Button, class C> void BindClick(std::string_view path, void (C::*clicked)()) {
        Ref<B> button;
        BindClick(button, path, clicked);
    }

    // ---- widgets; none when the node, the template or the resource is missing
    template <class T> Ref<T> CreateWidget(std::string_view goPath, bool visible = true) { return CreateWidget<T>(FindChild(goPath), visible); }
    template <class T> Ref<T> CreateWidget(Ref<Node> goRoot, bool visible = true) {
        return static_cast<T*>(Adopt(engine::Make<T>(), engine::ClassName<T>(), goRoot, visible));
    }
    // On a copy of the template; without a parent below the element's own node.
    template <class T> Ref<T> CreateWidgetByTemplate(Ref<Node> goTemplate, Ref<Node> parent = nullptr, bool visible = true) {
        return CreateWidget<T>(goTemplate ? goTemplate->Copy(parent ? parent : m_go, visible) : nullptr, visible);
    }
    template <class T> Ref<T> CreateWidgetByResPath(const std::string& resPath, Ref<Node> parent, bool visible = true) {
        return static_cast<T*>(AdoptResource(engine::Make<T>(), engine::ClassName<T>(), resPath, parent, visible));
    }
    // From the resource "UI/" + class name.
    template <class T> Ref<T> CreateWidgetByType(Ref<Node> parent, bool visible = true) {
        return CreateWidgetByResPath<T>("UI/" + std::string(engine::ClassName<T>()), parent, visible);
    }
    template <class T> Ref<T> CreateWidgetByType(std::string_view goPath, bool visible = true) {
        Ref<Node> parent = FindChild(goPath);
        return parent ? CreateWidgetByType<T>(parent, visible) : nullptr;
    }

    // Makes or ends widgets until the list holds so many. Without a template they are made by type.
    template <class T> void AdjustIconNum(std::vector<Ref<T>>& listIcon, int tarNum, Ref<Node> parent, Ref<Node> goTemplate = nullptr) {
        while (static_cast<int>(listIcon.size()) < tarNum)
            listIcon.push_back(goTemplate ? CreateWidgetByTemplate<T>(goTemplate, parent) : CreateWidgetByType<T>(parent));
        RemoveUnuseItem(listIcon, tarNum);
    }
    template <class T> static void RemoveUnuseItem(std::vector<Ref<T>>& listIcon, int tarNum) {
        while (static_cast<int>(listIcon.size()) > std::max(tarNum, 0)) {
            auto first = listIcon.begin() + std::max(tarNum, 0);
            Ref<T> unused = *first;
            listIcon.erase(first);
            if (unused) unused->Destroy();
        }
    }

    // Ends with the element.
    template <class F, class... Args> GameRoutine StartRoutine(std::string name, F routine, Args... args) {
        return RoutineMgr::Instance().StartRoutine(std::move(name), m_go, std::move(routine), std::move(args)...);
    }
    void StopRoutine(GameRoutine& routine) { RoutineMgr::Instance().StopRoutine(routine); }

protected:
    virtual void ScriptGenerator() {}     // binds nodes to fields, and clicks
    virtual void BindMemberProperty() {}  // what needs those fields: lists, widgets, tabs
    virtual void RegisterEvent() {}       // `AddUIEvent`
    virtual void OnUpdate() { m_hasOverrideUpdate = false; }
    virtual void OnCreate() {}
    virtual void OnDestroy() {}
    virtual void OnFirstVisible() {}
    virtual void OnVisible() {}
    virtual void OnVisibleByParent() {}  // hidden ones too
    virtual void OnHidden() {}
    virtual void OnSortingOrderChg() {}

    bool CreateBase(Ref<Node> go);
    void CallCreateHooks();
    // This and all above gather anew who wants updates.
    void MarkListChanged();
    void SortingOrderChanged();

private:
    friend class SwitchPageMgr;
    friend class UIManager;
    friend class UIWindowWidget;
    UIWindowWidget* Adopt(engine::Own<UIWindowWidget> widget, std::string_view className, Ref<Node> go, bool visible);
    UIWindowWidget* AdoptResource(engine::Own<UIWindowWidget> widget, std::string_view className, const std::string& resPath, Ref<Node> parent, bool visible);
    std::vector<Ref<UIWindowBase>> Children() const;
    void RmvChild(UIWindowBase* child);
    void VisibleByParent();
    bool UpdateChildren();

    std::string_view m_className;
    UIWindowBase* m_parent = nullptr;  // lives longer
    Ref<UIManager> m_ownUIManager;     // of windows
    std::vector<engine::Own<UIWindowBase>> m_listChild;
    std::vector<Ref<UIWindowBase>> m_listUpdateChild;  // those that still want updates
    bool m_updateListValid = false, m_visible = false, m_firstVisible = false;
    bool m_hasOverrideUpdate = true;  // found out by running the base's `OnUpdate`
};
