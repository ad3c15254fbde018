/*
 * Keeps the tree of elements and takes creation, showing, updates and the end through it. Adopt
 * joins a widget to its parent before running its hooks, and Update visits the children before the
 * element itself. MarkListChanged ties these together: it voids the gathered update lists up to
 * the root, so that the next Update asks all children again.
 */
#include "UIWindowBase.h"

#include "UIManager.h"
#include "UIWindowWidget.h"
#include "core/DLogger.h"
#include "engine/Log.h"
#include "resources/DResources.h"

engine::Ref<UIManager> UIWindowBase::UIMgr() const {
    // The nearest element with a manager answers, so a widget gets that of its window.
    for (const UIWindowBase* element = this; element; element = element->m_parent)
        if (element->m_ownUIManager) return element->m_ownUIManager;
    return nullptr;
}

bool UIWindowBase::CreateBase(Ref<Node> go) {
    if (m_created) DLogger::Fatal("UIBase has created: {0}", m_go ? m_go->Name() : "");
    if (m_created || !go) return false;
    m_created = true;
    m_go = go;
    return true;
}

void UIWindowBase::CallCreateHooks() {
    ScriptGenerator();
    BindMemberProperty();
    RegisterEvent();
    OnCreate();
}

// ---- children

std::vector<engine::Ref<UIWindowBase>> UIWindowBase::Children() const {
    std::vector<Ref<UIWindowBase>> children;
    for (const auto& child : m_listChild) children.emplace_back(child.get());
    return children;
}

UIWindowWidget* UIWindowBase::Adopt(engine::Own<UIWindowWidget> widget, std::string_view className, Ref<Node> go, bool visible) {
    UIWindowWidget* created = widget.get();
    if (!created->CreateBase(go)) return nullptr;
    created->m_className = className;
    created->m_parent = this;
    m_listChild.push_back(std::move(widget));
    MarkListChanged();
    // Needs m_parent, and comes before the hooks so that they already meet the adjusted orders.
    created->RestChildCanvas();
    created->CallCreateHooks();
    // Show(false) would return at once, as m_visible starts as false, so a hidden widget has its
    // node switched off directly.
    if (visible) created->Show(true);
    else if (created->IsCreated()) go->SetActive(false);
    return created;
}

UIWindowWidget* UIWindowBase::AdoptResource(engine::Own<UIWindowWidget> widget, std::string_view className, const std::string& resPath, Ref<Node> parent,
                                            bool visible) {
    Ref<Node> go = DResources::AllocNode(resPath, parent);
    UIWindowWidget* created = Adopt(std::move(widget), className, go, visible);
    if (created && go) {
        go->SetLocalScale({1, 1, 1});
        go->SetLocalPosition({});
    }
    return created;
}

void UIWindowBase::RmvChild(UIWindowBase* child) {
    if (HasEnded()) return;  // it ends them all itself
    std::erase_if(m_listChild, [=](const auto& known) { return known.get() == child; });
    MarkListChanged();
}

void UIWindowBase::MarkListChanged() {
    for (UIWindowBase* element = this; element; element = element->m_parent) element->m_updateListValid = false;
}

// ---- showing

void UIWindowBase::Show(bool visible) {
    if (IsDestroyed() || m_visible == visible) return;
    m_visible = visible;
    // A hidden element answers false to Update and drops out of its parent's list; this brings it
    // back when it is shown.
    MarkListChanged();
    m_go->SetActive(visible);
    if (!visible) return OnHidden();
    if (!std::exchange(m_firstVisible, true)) OnFirstVisible();
    if (IsDestroyed()) return;
    OnVisible();
    for (const Ref<UIWindowBase>& child : Children())
        if (child) child->VisibleByParent();
}

void UIWindowBase::VisibleByParent() {
    OnVisibleByParent();
    for (const Ref<UIWindowBase>& child : Children())
        if (child) child->VisibleByParent();
}

void UIWindowBase::SortingOrderChanged() {
    for (const Ref<UIWindowBase>& child : Children())
        if (child && child->m_visible) child->SortingOrderChanged();
    OnSortingOrderChg();
}

// ---- frames

bool UIWindowBase::Update() {
    if (!m_visible || IsDestroyed()) return false;
    bool childrenWant = !m_listChild.empty() && UpdateChildren();
    // The base OnUpdate sets this to false, so it stays true where a class overrides OnUpdate
    // without calling the base. Such elements keep getting updates; others drop out unless a child
    // wants them.
    m_hasOverrideUpdate = true;
    engine::Guard(m_className, [this] { OnUpdate(); });
    return childrenWant || m_hasOverrideUpdate;
}

// The children may come and go meanwhile: then the list is gathered anew in the next frame.
bool UIWindowBase::UpdateChildren() {
    if (m_updateListValid) {
        for (std::size_t i = 0; i < m_listUpdateChild.size(); ++i)
            if (UIWindowBase* child = m_listUpdateChild[i].Get()) child->Update();
    } else {
        // Set before the loop, so that a change made during a child's update clears it again and
        // is not lost.
        m_updateListValid = true;
        m_listUpdateChild.clear();
        for (std::size_t i = 0; i < m_listChild.size(); ++i) {
            UIWindowBase* child = m_listChild[i].get();
            if (child->Update()) m_listUpdateChild.emplace_back(child);
        }
    }
    return !m_listUpdateChild.empty();
}

// ---- the end

void UIWindowBase::Destroy() {
    if (IsDestroyed()) return;
    End();
    ClearAllRegistEvent();
    engine::Guard(m_className, [this] { OnDestroy(); });  // the rest must end whatever it throws
    // Each child calls RmvChild on this element, which returns at once because it has ended; the
    // list is cleared below instead.
    for (const Ref<UIWindowBase>& child : Children())
        if (child) child->Destroy();
    m_listChild.clear();
    m_listUpdateChild.clear();
    DResources::DestroyObject(m_go);
    m_go = nullptr;
    // Comes last, since RmvChild drops the pointer that owns this element.
    if (UIWindowBase* parent = std::exchange(m_parent, nullptr)) parent->RmvChild(this);
}
