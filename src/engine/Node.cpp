/*
 * Keeps the tree of nodes, their components, places and rectangles. A parent owns its children and
 * the World's two lists own the roots, while m_parent is a bare pointer back. Whether a node is
 * shown follows from its own switch and its parent, and RefreshShown carries a change down to
 * components and children. World transforms and sizes are computed late: Moved marks a subtree,
 * Settle works it out afterwards. What may alter a layout goes through MarkLayout onto Layout's
 * list.
 */
#include "Node.h"

#include "LostPaths.h"

#include <algorithm>

#include "Layout.h"
#include "Log.h"
#include "World.h"

namespace engine {

Node::Node(std::string name) : m_name(std::move(name)) {
    // Counts from 1, templates and copies included. There is no lock, so nodes must be made on one
    // thread.
    static std::int32_t lastId = 0;
    m_id = ++lastId;
}

Own<Node> Node::CreateTemplate(std::string name) { return Own<Node>(new Node(std::move(name))); }

Ref<Node> Node::Create(std::string name, Ref<Node> parent) {
    Own<Node> node = CreateTemplate(std::move(name));
    // Taken before the moves below empty `node`.
    Node* made = node.get();
    if (parent) {
        made->m_parent = parent.Get();
        made->m_layer = parent->m_layer;
        parent->m_children.push_back(std::move(node));
    } else {
        made->m_inWorld = true;
        World::Instance().m_scene.push_back(std::move(node));
    }
    // A child of a hidden parent or of a template stays hidden here, as it follows the parent's
    // m_shown.
    made->RefreshShown();
    return made;
}

// ---- life

void Node::SetActive(bool active) {
    if (m_active == active || HasEnded()) return;
    m_active = active;
    RefreshShown();
}

// Brings the subtree in line with its top. Callbacks may change the tree and the switches meanwhile.
void Node::RefreshShown() {
    // Only a root asks m_inWorld. A template's root has it false, which hides everything below it
    // too.
    bool shown = !HasEnded() && !m_leaving && m_active && (m_parent ? m_parent->m_shown : m_inWorld);
    if (shown == m_shown) return;
    m_shown = shown;
    // Comes after m_shown is set, since MarkLayout passes over hidden nodes: one just shown is
    // marked, one just hidden is not.
    if (m_parent) m_parent->MarkLayout();
    MarkLayout();
    // A copy of references, because a callback may add or end components while the loop runs;
    // those that ended test false.
    std::vector<Ref<Component>> components;
    for (const auto& component : m_components) components.emplace_back(component.get());
    for (const Ref<Component>& component : components)
        if (component) component->Refresh();
    for (const Ref<Node>& child : Children())
        if (child) child->RefreshShown();
}

void Node::EndTree() {
    // Counted by index, as the list may grow during Leave and would then invalidate an iterator.
    for (std::size_t i = 0; i < m_components.size(); ++i) m_components[i]->Leave();
    for (std::size_t i = 0; i < m_children.size(); ++i) m_children[i]->EndTree();
    End();
}

void Node::Destroy() {
    if (HasEnded() || m_leaving) return;
    // Set first, so a callback that calls Destroy again returns at once, and RefreshShown sees the
    // node as hidden.
    m_leaving = true;
    RefreshShown();
    EndTree();
    // Drops the tree's ownership, so nothing may touch the node after this. A template is in no
    // list: it has ended, but its object stays with its owner.
    Release();
}

void Node::DestroyAfter(float seconds) {
    // A component of its own: the delayed call ends with it.
    struct Timeout : Component {
        void Now() { Owner().Destroy(); }
    };
    // Each call adds another timeout; the earliest destroys the node, and the others end with it.
    Ref<Timeout> timeout = Add<Timeout>();
    timeout->Invoke(seconds, {timeout.Get(), &Timeout::Now});
}

// Chooses the list by m_parent and m_survives, so those must match where the node really is. A
// template gets the scene's list without being in it, which callers have to expect.
std::vector<Own<Node>>& Node::Siblings() const {
    if (m_parent) return m_parent->m_children;
    return m_survives ? World::Instance().m_survivors : World::Instance().m_scene;
}

// Takes the node out of the tree. A template, whose owner is somebody else, gives nothing.
Own<Node> Node::Release() {
    std::vector<Own<Node>>& siblings = Siblings();
    auto self = std::find_if(siblings.begin(), siblings.end(), [&](const auto& node) { return node.get() == this; });
    if (self == siblings.end()) return nullptr;
    // Moved out before the erase, which would otherwise delete the node. m_parent still names the
    // old parent afterwards.
    Own<Node> node = std::move(*self);
    siblings.erase(self);
    if (m_parent) m_parent->MarkLayout();
    return node;
}

// ---- the tree

Ref<Node> Node::Child(int index) const { return index >= 0 && index < ChildCount() ? m_children[static_cast<std::size_t>(index)].get() : nullptr; }

std::vector<Ref<Node>> Node::Children() const {
    std::vector<Ref<Node>> children;
    children.reserve(m_children.size());
    for (const auto& child : m_children) children.emplace_back(child.get());
    return children;
}

// A node counts as below itself, so SetParent also refuses a node as its own parent.
bool Node::IsBelow(const Node& other) const {
    const Node* node = this;
    while (node && node != &other) node = node->m_parent;
    return node;
}

void Node::SetParent(Ref<Node> parent, bool keepWorldPose) {
    if (HasEnded() || parent.Get() == m_parent) return;
    if (parent && parent->IsBelow(*this)) return LogError("A node cannot hang below itself: " + m_name);
    // The pose is read while the old parent still applies.
    Affine world = World();
    Quat rotation = Rotation();
    Own<Node> self = Release();
    if (!self) return;
    // These three come before Siblings(), which picks the new list by them. A node that survived
    // scenes loses that here.
    m_parent = parent.Get();
    m_inWorld = !m_parent;
    m_survives = false;
    Siblings().push_back(std::move(self));
    Moved();
    if (m_parent) m_parent->MarkLayout();
    if (keepWorldPose) {
        // Local scale is the world's divided by the parent's: 6 under a parent of 2 gives 3. A
        // parent flattened to 0 gives 0 instead of a division by zero.
        auto ratio = [](float a, float b) { return b == 0 ? 0 : a / b; };
        Affine above = m_parent ? m_parent->World() : Affine{};
        SetRotation(rotation);
        SetLocalScale({ratio(Length(world.x), Length(above.x)), ratio(Length(world.y), Length(above.y)), ratio(Length(world.z), Length(above.z))});
        SetPosition(world.origin);
    }
    // Last, so that callbacks find the node in its new place.
    RefreshShown();
}

int Node::SiblingIndex() const {
    const std::vector<Own<Node>>& siblings = Siblings();
    auto self = std::find_if(siblings.begin(), siblings.end(), [&](const auto& node) { return node.get() == this; });
    // Gives the number of siblings when the node is not among them, as with a template.
    return static_cast<int>(self - siblings.begin());
}

void Node::SetSiblingIndex(int index) {
    std::vector<Own<Node>>& siblings = Siblings();
    int from = SiblingIndex(), count = static_cast<int>(siblings.size());
    // Not in the list. This also covers an empty list, for which the clamp below would have no
    // valid range.
    if (from == count) return;
    int to = std::clamp(index, 0, count - 1);
    auto first = siblings.begin();
    // Moves the node and shifts those between by one: with A B C D, taking 0 to 2 gives B C A D,
    // and taking 3 to 1 gives A D B C.
    if (from < to) std::rotate(first + from, first + from + 1, first + to + 1);
    if (to < from) std::rotate(first + to, first + from, first + from + 1);
    if (m_parent && from != to) m_parent->MarkLayout();
}

void Node::SetAsLastSibling() { SetSiblingIndex(static_cast<int>(Siblings().size()) - 1); }

void Node::KeepAcrossScenes() {
    if (m_parent || m_survives || !m_inWorld) return;
    // Released before the flag changes; with it set, Siblings would search the survivors and not
    // find the node.
    Own<Node> self = Release();
    m_survives = true;
    Siblings().push_back(std::move(self));
}

Ref<Node> Node::Find(std::string_view path) const {
    // Goes back when a branch fails: with two children named A, "A/B" still finds the B under the
    // second. Hidden nodes are found as well.
    auto find = [](auto& self, const Node& node, std::string_view rest) -> Node* {
        const std::size_t end = rest.find('/');
        for (const auto& child : node.m_children) {
            if (child->m_name != rest.substr(0, end)) continue;
            Node* found = end == rest.npos ? child.get() : self(self, *child, rest.substr(end + 1));
            if (found) return found;
        }
        return nullptr;
    };
    Node* found = find(find, *this, path);
    // Told once for the whole path, not for each branch that failed.
    if (!found && LostPaths::Heard) LostPaths::Heard(*this, path);
    return found;
}

// Searches a child's whole subtree before the next child, so a deep match under the first wins
// over a second child of that name. A miss is not reported to LostPaths.
Ref<Node> Node::FindDeep(std::string_view name) const {
    for (const auto& child : m_children) {
        if (child->m_name == name) return child.get();
        if (Ref<Node> found = child->FindDeep(name)) return found;
    }
    return nullptr;
}

Ref<Node> Node::FindInScenes(std::string_view name) {
    auto find = [&](auto& self, const Ref<Node>& node) -> Ref<Node> {
        // Nothing below a hidden node is shown, so the whole subtree can be skipped.
        if (!node->m_shown) return nullptr;
        if (node->m_name == name) return node;
        for (const auto& child : node->m_children)
            if (Ref<Node> found = self(self, child.get())) return found;
        return nullptr;
    };
    for (const Ref<Node>& root : World::Instance().Roots())
        if (Ref<Node> found = find(find, root)) return found;
    return nullptr;
}

// ---- components and copies

Component* Node::Attach(const ComponentType& type, Component* component) {
    static std::uint64_t lastNumber = 0;
    // Owner, type and number are set before Refresh, which may run the component's callbacks. The
    // list takes over the pointer.
    component->m_owner = this;
    component->m_type = &type;
    component->m_number = ++lastNumber;
    m_components.emplace_back(component);
    MarkLayout();
    if (m_shown) component->Refresh();
    return component;
}

Node* Node::CopyTree(Node* parent, Copies& copies) const {
    // The copy is a template and not shown, so Attach refreshes none of its components before
    // their fields are filled.
    Own<Node> copy = CreateTemplate(m_name);
    Node* made = copy.get();
    copies[this] = made;
    made->m_parent = parent;
    made->m_active = m_active;
    made->m_layer = m_layer;
    made->m_position = m_position;
    made->m_rotation = m_rotation;
    made->m_scale = m_scale;
    made->m_euler = m_euler;
    made->m_eulerKnown = m_eulerKnown;
    if (m_anchors) made->m_anchors = std::make_unique<RectAnchors>(*m_anchors);
    for (const auto& component : m_components)
        if (component->Type().make) {
            Component* twin = made->Attach(component->Type(), component->Type().make());
            twin->m_enabled = component->m_enabled;
            copies[component.get()] = twin;
        }
    for (const auto& child : m_children) child->CopyTree(made, copies);
    // Hung up only after the children are copied. A node can therefore be copied below itself
    // without the walk meeting its own copy.
    if (parent) parent->m_children.push_back(std::move(copy));
    else World::Instance().m_scene.push_back(std::move(copy));
    return made;
}

void Node::CopyFields(const Copies& copies) const {
    // Components without a twin are passed over: those whose type has no `make`, and those of a
    // copy that now hangs below its source.
    for (const auto& component : m_components)
        if (auto twin = copies.find(component.get()); twin != copies.end()) component->Type().copy(*component, static_cast<Component&>(*twin->second), copies);
    for (const auto& child : m_children) child->CopyFields(copies);
}

Ref<Node> Node::Copy(Ref<Node> parent, bool active) const {
    Copies copies;
    Node* made = CopyTree(parent.Get(), copies);
    // A second pass, because a field may refer to something later in the tree; only now does
    // `copies` hold every twin.
    CopyFields(copies);
    made->m_inWorld = !made->m_parent;
    made->m_active = active;
    made->RefreshShown();
    return made;
}

// ---- transform

// A node's children are marked already when it is.
void Node::Moved() const {
    if (m_moved) return;
    m_moved = true;
    MarkLayout();
    for (const auto& child : m_children) child->Moved();
}

// A group places its children by their sizes.
void Node::Resized() const {
    Moved();
    if (m_parent) m_parent->MarkLayout();
}

void Node::MarkLayout() const {
    // m_toLayout keeps a node from being listed twice.
    if (m_toLayout || !m_shown || !m_anchors || m_components.empty()) return;
    m_toLayout = true;
    Layout::Changed().push_back(const_cast<Node*>(this));
}

void Node::Settle() const {
    if (!m_moved) return;
    Affine above;
    // The parent's World comes first, as its m_size is read directly below.
    if (m_parent) above = m_parent->World();
    if (m_anchors) {
        Vec2 room = m_parent ? m_parent->m_size : Vec2{};
        // In a parent 200 wide, anchors from 0.25 to 0.75 and a sizeDelta of 10 give 200 * 0.5 +
        // 10 = 110.
        m_size = room * (m_anchors->anchorMax - m_anchors->anchorMin) + m_anchors->sizeDelta;
    }
    m_moved = false;
    m_world = above * Affine::Of(LocalPosition(), m_rotation, m_scale);
    ++m_moves;
}

// Where in the parent's space the pivot stands when the anchored position is zero.
Vec2 Node::AnchorPoint() const {
    if (!m_parent || !m_parent->m_anchors) return {};
    Vec2 room = m_parent->Size();
    const RectAnchors& a = *m_anchors;
    // In a parent 200 wide with its pivot at 0.5, both anchors at 1 give 200 * (1 - 0.5) = 100,
    // the right edge.
    Vec2 part = a.anchorMin + (a.anchorMax - a.anchorMin) * a.pivot;
    return room * (part - m_parent->m_anchors->pivot);
}

Vec3 Node::LocalPosition() const { return m_anchors ? Vec3(AnchorPoint() + m_anchors->position, m_position.z) : m_position; }

void Node::SetLocalPosition(Vec3 position) {
    // x and y are kept as a distance from the anchor point, so they follow when the parent's size
    // changes; z is still read from m_position.
    if (m_anchors) m_anchors->position = position.Flat() - AnchorPoint();
    m_position = position;
    Moved();
}

void Node::SetLocalRotation(Quat rotation) {
    m_rotation = rotation;
    m_eulerKnown = false;
    Moved();
}

Vec3 Node::LocalEuler() const { return m_eulerKnown ? m_euler : m_rotation.ToEuler(); }

void Node::SetLocalEuler(Vec3 degrees) {
    m_rotation = Quat::Euler(degrees);
    // Kept as given, because a quaternion does not give back the same angles: (120, 0, 0) would
    // read as (60, 180, 180).
    m_euler = {WrapDegrees(degrees.x), WrapDegrees(degrees.y), WrapDegrees(degrees.z)};
    m_eulerKnown = true;
    Moved();
}

void Node::SetLocalScale(Vec3 scale) {
    m_scale = scale;
    Moved();
}

void Node::SetPosition(Vec3 position) { SetLocalPosition(m_parent ? m_parent->ToLocal(position) : position); }

Quat Node::Rotation() const { return m_parent ? m_parent->Rotation() * m_rotation : m_rotation; }

void Node::SetRotation(Quat rotation) { SetLocalRotation(m_parent ? m_parent->Rotation().Inverse() * rotation : rotation); }

Vec3 Node::Euler() const { return !m_parent || m_parent->Rotation() == Quat{} ? LocalEuler() : Rotation().ToEuler(); }

void Node::SetEuler(Vec3 degrees) {
    // Without a turn above, world and local angles agree, and the remembered ones can be used.
    if (!m_parent || m_parent->Rotation() == Quat{}) SetLocalEuler(degrees);
    else SetRotation(Quat::Euler(degrees));
}

// Turns about z alone, setting the other two angles to 0: an up of (1, 0, 0) gives -90.
void Node::SetUp(Vec3 up) { SetEuler({0, 0, std::atan2(-up.x, up.y) / kDegrees}); }
void Node::SetRight(Vec3 right) { SetEuler({0, 0, std::atan2(right.y, right.x) / kDegrees}); }

// ---- rectangle

const RectAnchors& Node::Anchors() {
    if (!m_anchors) {
        m_anchors = std::make_unique<RectAnchors>();
        // The first request makes the node a rectangle, and its old x and y become the anchored
        // position.
        m_anchors->position = m_position.Flat();
        Moved();
    }
    return *m_anchors;
}

void Node::SetAnchors(const RectAnchors& anchors) {
    // A copy, since the assignment below overwrites what Anchors() refers to.
    RectAnchors before = Anchors();
    if (before == anchors) return;
    *m_anchors = anchors;
    if (before.sizeDelta == anchors.sizeDelta) Moved();
    else Resized();
}

void Node::SetAnchoredPosition(Vec2 position) {
    // Anchors() also makes sure that m_anchors exists for the next line.
    if (Anchors().position == position) return;
    m_anchors->position = position;
    Moved();
}

void Node::SetSizeDelta(Vec2 size) {
    if (Anchors().sizeDelta == size) return;
    m_anchors->sizeDelta = size;
    Resized();
}

Vec2 Node::OffsetMin() const { return AnchoredPosition() - SizeDelta() * Pivot(); }
Vec2 Node::OffsetMax() const { return AnchoredPosition() + SizeDelta() * (Vec2{1, 1} - Pivot()); }

void Node::SetOffsetMin(Vec2 offset) {
    // The opposite edge stays. Size 100, pivot 0.5, position 0: moving the lower offset from -50
    // to -30 gives size 80 and position 10, so the upper one remains 50.
    Vec2 change = offset - OffsetMin();
    SetSizeDelta(SizeDelta() - change);
    SetAnchoredPosition(AnchoredPosition() + change * (Vec2{1, 1} - Pivot()));
}

void Node::SetOffsetMax(Vec2 offset) {
    Vec2 change = offset - OffsetMax();
    SetSizeDelta(SizeDelta() + change);
    SetAnchoredPosition(AnchoredPosition() + change * Pivot());
}

void Node::SetPivot(Vec2 pivot) {
    // The anchored position stays, so the rectangle shifts around its new pivot.
    if (Anchors().pivot == pivot) return;
    m_anchors->pivot = pivot;
    Moved();
}

// Changes sizeDelta by what is lacking, which also works between spread anchors: width 110 with a
// delta of 10, set to 150, gives a delta of 50.
void Node::SetWidth(float width) { SetSizeDelta({SizeDelta().x + width - Width(), SizeDelta().y}); }
void Node::SetHeight(float height) { SetSizeDelta({SizeDelta().x, SizeDelta().y + height - Height()}); }

Rect Node::LocalRect() const {
    // The pivot is the origin: a width of 100 with pivot 0.5 reaches from -50 to 50.
    Vec2 size = Size(), corner = -(size * Pivot());
    return {corner.x, corner.y, size.x, size.y};
}

void Node::WorldCorners(Vec3 (&corners)[4]) const {
    Rect r = LocalRect();
    const Affine& world = World();
    // Lower left, upper left, upper right, lower right.
    corners[0] = world.Point({r.x, r.y});
    corners[1] = world.Point({r.x, r.Top()});
    corners[2] = world.Point({r.Right(), r.Top()});
    corners[3] = world.Point({r.Right(), r.y});
}

}  // namespace engine
