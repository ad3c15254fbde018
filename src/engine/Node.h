// The scene graph: named nodes with a transform, in a tree. A node of a window also has a rectangle.
#pragma once
#include <memory>
#include <string>
#include <vector>

#include "Component.h"
#include "Math.h"

namespace engine {

// How a rectangle hangs in its parent's. Anchors and pivot are parts of the size, from the lower left corner.
struct RectAnchors {
    Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f};
    Vec2 position;   // of the pivot, from the anchors
    Vec2 sizeDelta;  // size beyond the distance of the anchors
    friend bool operator==(const RectAnchors&, const RectAnchors&) = default;
};

class Node final : public Ending {
public:
    // A node without parent belongs to the current scene.
    static Ref<Node> Create(std::string name, Ref<Node> parent = nullptr);
    // Stands outside every scene and never wakes: the original of copies.
    static Own<Node> CreateTemplate(std::string name);

    // A copy of the subtree under `parent` (none: the scene), with its own local pose. Listeners added by code are not
    // copied. It takes the name as it is.
    Ref<Node> Copy(Ref<Node> parent, bool active) const;

    // Ends the subtree: callbacks first, then everything in it is none at once, and the parent no longer lists it.
    void Destroy();
    void DestroyAfter(float seconds);

    // Unique among live nodes, constant for its life.
    std::int32_t Id() const { return m_id; }
    const std::string& Name() const { return m_name; }
    void SetName(std::string name) { m_name = std::move(name); }
    bool Active() const { return m_active; }
    void SetActive(bool active);
    bool ActiveInHierarchy() const { return m_shown; }
    std::int32_t Layer() const { return m_layer; }
    void SetLayer(std::int32_t layer) { m_layer = layer; }

    // ---- the tree
    Ref<Node> Parent() const { return m_parent; }
    int ChildCount() const { return static_cast<int>(m_children.size()); }
    Ref<Node> Child(int index) const;
    // A list of its own: callbacks may change the tree while it is walked.
    std::vector<Ref<Node>> Children() const;
    // For walks that change nothing.
    const std::vector<Own<Node>>& ChildNodes() const { return m_children; }
    void SetParent(Ref<Node> parent, bool keepWorldPose = true);
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling();
    bool IsBelow(const Node& other) const;  // or the same
    // Survives the change of scenes. Only a node without parent does.
    void KeepAcrossScenes();

    // By child names joined with "/", hidden ones included; names compare exactly.
    Ref<Node> Find(std::string_view path) const;
    // Depth first: each child itself, then inside it.
    Ref<Node> FindDeep(std::string_view name) const;
    // An active node in all scenes and survivors.
    static Ref<Node> FindInScenes(std::string_view name);

    // ---- components
    template <class T> Ref<T> Add() { return static_cast<T*>(Attach(ComponentType::Of<T>(), new T)); }
    Ref<Component> Add(const ComponentType& type) { return Attach(type, type.make()); }
    template <class T> Ref<T> Get() const {
        for (const auto& component : m_components)
            if (T* found = dynamic_cast<T*>(component.get())) return found;
        return nullptr;
    }
    template <class T> Ref<T> GetOrAdd() {
        if (Ref<T> found = Get<T>()) return found;
        return Add<T>();
    }
    // On the node at a child path.
    template <class T> Ref<T> Get(std::string_view path) const {
        Ref<Node> node = Find(path);
        return node ? node->Get<T>() : nullptr;
    }
    // The first in the subtree, itself first, hidden ones included.
    template <class T> Ref<T> GetInChildren() const {
        if (Ref<T> found = Get<T>()) return found;
        for (const auto& child : m_children)
            if (Ref<T> found = child->template GetInChildren<T>()) return found;
        return nullptr;
    }
    // All in the subtree, hidden ones included, in template order.
    template <class T> std::vector<Ref<T>> GetAllInChildren() const {
        std::vector<Ref<T>> found;
        Collect(found);
        return found;
    }
    // The nearest at or above.
    template <class T> Ref<T> GetInParent() const {
        for (const Node* node = this; node; node = node->m_parent)
            if (Ref<T> found = node->Get<T>()) return found;
        return nullptr;
    }
    const std::vector<Own<Component>>& Components() const { return m_components; }

    // ---- transform
    Vec3 LocalPosition() const;
    void SetLocalPosition(Vec3 position);
    Quat LocalRotation() const { return m_rotation; }
    void SetLocalRotation(Quat rotation);
    Vec3 LocalEuler() const;
    void SetLocalEuler(Vec3 degrees);
    Vec3 LocalScale() const { return m_scale; }
    void SetLocalScale(Vec3 scale);

    Vec3 Position() const { return World().origin; }
    void SetPosition(Vec3 position);
    Quat Rotation() const;
    void SetRotation(Quat rotation);
    Vec3 Euler() const;
    void SetEuler(Vec3 degrees);
    Vec3 Forward() const { return Rotation() * Vec3{0, 0, 1}; }
    Vec3 Up() const { return Rotation() * Vec3{0, 1, 0}; }
    Vec3 Right() const { return Rotation() * Vec3{1, 0, 0}; }
    void SetForward(Vec3 forward) { SetRotation(Quat::Look(forward)); }
    // In the plane: a pure turn about z, whatever the vector's z part.
    void SetUp(Vec3 up);
    void SetRight(Vec3 right);

    const Affine& World() const {
        Settle();
        return m_world;
    }
    Vec3 ToWorld(Vec3 local) const { return World().Point(local); }
    Vec3 ToLocal(Vec3 world) const { return World().Inverse().Point(world); }

    // ---- rectangle
    bool HasRect() const { return m_anchors != nullptr; }
    // Makes it one when it is none yet.
    const RectAnchors& Anchors();
    void SetAnchors(const RectAnchors& anchors);
    Vec2 AnchoredPosition() const { return m_anchors ? m_anchors->position : Vec2{}; }
    void SetAnchoredPosition(Vec2 position);
    Vec2 SizeDelta() const { return m_anchors ? m_anchors->sizeDelta : Vec2{}; }
    void SetSizeDelta(Vec2 size);
    // Distances of the lower left and upper right corner from their anchors.
    Vec2 OffsetMin() const;
    Vec2 OffsetMax() const;
    void SetOffsetMin(Vec2 offset);
    void SetOffsetMax(Vec2 offset);
    Vec2 Pivot() const { return m_anchors ? m_anchors->pivot : Vec2{0.5f, 0.5f}; }
    void SetPivot(Vec2 pivot);
    Vec2 Size() const {
        Settle();
        return m_size;
    }
    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    // The anchors stay.
    void SetWidth(float width);
    void SetHeight(float height);
    // Relative to the pivot.
    Rect LocalRect() const;
    // Lower left, upper left, upper right, lower right.
    void WorldCorners(Vec3 (&corners)[4]) const;

    // The next layout looks at this node again. Called by itself when its rectangle or its children change.
    void MarkLayout() const;

    // Grows whenever the node's world transform or size may have changed.
    std::uint32_t Moves() const { return m_moves; }

private:
    friend class World;
    friend class Component;
    friend class Layout;
    explicit Node(std::string name);
    Component* Attach(const ComponentType& type, Component* component);
    template <class T> void Collect(std::vector<Ref<T>>& found) const {
        for (const auto& component : m_components)
            if (T* fits = dynamic_cast<T*>(component.get())) found.push_back(fits);
        for (const auto& child : m_children) child->Collect(found);
    }
    std::vector<Own<Node>>& Siblings() const;
    Own<Node> Release();
    Node* CopyTree(Node* parent, Copies& copies) const;
    void CopyFields(const Copies& copies) const;
    void RefreshShown();
    void EndTree();
    void Moved() const;
    void Resized() const;
    void Settle() const;
    Vec2 AnchorPoint() const;

    std::string m_name;
    std::int32_t m_id, m_layer = 0;
    // Whether it hangs in the world, below a scene or a survivor; only a top node's counts.
    bool m_active = true, m_shown = false, m_inWorld = false, m_survives = false, m_leaving = false;
    Node* m_parent = nullptr;
    std::vector<Own<Node>> m_children;
    std::vector<Own<Component>> m_components;

    Vec3 m_position, m_scale{1, 1, 1};  // with a rectangle only z of the position counts
    Quat m_rotation;
    // The angles as they were set: reading them back from the rotation would not give them exactly.
    Vec3 m_euler;
    bool m_eulerKnown = true;
    std::unique_ptr<RectAnchors> m_anchors;

    // Below a node that moved every node is marked, so a clean one has clean parents.
    mutable bool m_moved = true, m_toLayout = false;
    mutable std::uint32_t m_moves = 0;
    mutable Vec2 m_size;
    mutable Affine m_world;
};

}  // namespace engine
