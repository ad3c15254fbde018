/*
 * Fits root canvases to the screen and walks their trees to bring graphics into a draw list.
 * ScaleFactor is the base of it all: LateUpdate asks for a new layout when the size it yields has
 * changed, Measure then gives the root that size, and the point conversions divide or multiply by
 * it. Visit hands each shown node the state that holds for it, and both Draw and VisitAll build on
 * it.
 */
#include "Canvas.h"

#include <algorithm>

#include "Graphic.h"
#include "Pointer.h"
#include "Screen.h"

namespace engine {
namespace {

const RegisterComponent<Canvas> registeredCanvas;
const RegisterComponent<CanvasScaler> registeredScaler;

std::vector<Canvas*>& Shown() {
    static auto* shown = new std::vector<Canvas*>;
    return *shown;
}

// The state is taken by value: what a node changes holds for itself and all below it, but not for
// its siblings.
void VisitBelow(Node& node, LookState state, const std::function<void(Node&, const LookState&)>& visit) {
    for (const auto& component : node.Components()) {
        if (!component->IsActiveAndEnabled()) continue;
        if (auto* look = dynamic_cast<const Look*>(component.get())) look->Change(state);
        else if (auto* canvas = dynamic_cast<const Canvas*>(component.get()); canvas && canvas->OverrideSorting()) {
            state.sortingLayer = canvas->SortingLayer();
            state.order = canvas->SortingOrder();
            state.z = node.Position().z;
        }
    }
    // After the loop over the components, so the node is visited with its own changes already
    // applied.
    visit(node, state);
    for (const auto& child : node.ChildNodes())
        if (child->Active()) VisitBelow(*child, state, visit);
}

}  // namespace

bool Canvas::IsRoot() const { return !Owner().Parent() || !Owner().Parent()->GetInParent<Canvas>(); }

Ref<Canvas> Canvas::Root() {
    Ref<Canvas> root = this;
    while (Ref<Node> above = root->Owner().Parent()) {
        Ref<Canvas> next = above->GetInParent<Canvas>();
        if (!next) break;
        root = next;
    }
    return root;
}

void Canvas::OnEnable() {
    Pointer::Instance();  // from the first canvas on, fingers matter
    Owner().Anchors();    // it always has a rectangle
    Shown().push_back(this);
}
void Canvas::OnDisable() { std::erase(Shown(), this); }

float Canvas::ScaleFactor() const {
    Ref<CanvasScaler> scaler = Owner().GetInParent<CanvasScaler>();
    Vec2 reference = scaler ? scaler->ReferenceSize() : Vec2{1138, 640};
    float wide = Screen::Size().x / reference.x, high = Screen::Size().y / reference.y;
    float match = scaler ? scaler->Match() : wide < high ? 0 : 1;  // all of the reference size shows
    // Blends the two ratios by powers. A screen of 2276 by 640 against 1138 by 640 gives wide 2
    // and high 1: match 0 yields 2, match 1 yields 1, and 0.5 about 1.41. Without a scaler the
    // smaller ratio wins.
    return std::pow(wide, 1 - match) * std::pow(high, match);
}

void Canvas::LateUpdate() {
    if (IsRoot() && m_filled != Screen::Size() * (1 / ScaleFactor())) Owner().MarkLayout();
}

void Canvas::Measure() {
    if (!IsRoot()) return;
    // Remembered with the same formula that LateUpdate compares against, so that an unchanged
    // screen does not ask for layout again.
    m_filled = Screen::Size() * (1 / ScaleFactor());
    Owner().SetWidth(m_filled.x);
    Owner().SetHeight(m_filled.y);
}

// The interface's camera looks straight at the middle of the topmost canvas, which is as large as the screen.
Vec3 Canvas::ScreenToWorld(Vec2 screen) const {
    Node& root = const_cast<Canvas*>(this)->Root()->Owner();
    // The root's position is the middle of the screen. At scale 2, a pixel 100 to the right of the
    // middle is 50 units to the right of the root.
    return root.Position() + Vec3((screen - Screen::Size() * 0.5f) * (1 / ScaleFactor()));
}

Vec2 Canvas::WorldToScreen(Vec3 world) const {
    Node& root = const_cast<Canvas*>(this)->Root()->Owner();
    return (world - root.Position()).Flat() * ScaleFactor() + Screen::Size() * 0.5f;
}

void Canvas::Visit(const std::function<void(Node&, const LookState&)>& visit) const {
    LookState state;
    state.canvas = this;
    state.sortingLayer = m_sortingLayer;
    state.order = m_sortingOrder;
    state.z = Owner().Position().z;
    VisitBelow(Owner(), state, visit);
}

void Canvas::VisitAll(const std::function<void(Node&, const LookState&)>& visit) {
    // Goes by index and reads the size anew, because a callback may switch a canvas on or off and
    // so change the list.
    for (std::size_t i = 0; i < Shown().size(); ++i)
        if (Shown()[i]->IsRoot()) Shown()[i]->Visit(visit);
}

void Canvas::Draw(DrawList& list) {
    // A canvas inside another is reached by the walk from its root; drawing here too would add its
    // graphics twice.
    if (!IsRoot()) return;
    Visit([&](Node& node, const LookState& state) {
        for (const auto& component : node.Components())
            if (auto* graphic = dynamic_cast<Graphic*>(component.get()); graphic && graphic->IsActiveAndEnabled()) graphic->AddTo(list, state);
    });
}

}  // namespace engine
