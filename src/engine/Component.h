// Behaviour on a node.
#pragma once
#include "Bytes.h"
#include "ComponentType.h"
#include "Handler.h"

namespace engine {

class DrawList;

class Component : public Ending {
public:
    // Smaller ones run first in both passes; a class that cares declares its own.
    static constexpr int kOrder = 0;
    static void Fields(auto) {}

    Node& Owner() const { return *m_owner; }
    const ComponentType& Type() const { return *m_type; }

    bool Enabled() const { return m_enabled; }
    void SetEnabled(bool enabled);
    bool IsActiveAndEnabled() const { return m_on; }

    // Takes the component off its node.
    void Destroy();

    // After `seconds` of scaled time, also when the node was switched off meanwhile, never after the component ended.
    void Invoke(float seconds, Handler<> call);
    // Now and then every `seconds`, until the component is gone.
    void InvokeRepeating(float seconds, Handler<> call);

    // Text messages from the phone's layer. False: no such method.
    virtual bool OnMessage(std::string_view /*method*/, const std::string& /*text*/) { return false; }

protected:
    // Once, when the node first becomes active.
    virtual void Wake() {}
    // At every change of "node active and component enabled".
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    // Once, while active, before the first update.
    virtual void Start() {}
    virtual void Update() {}
    virtual void LateUpdate() {}
    // Adds what shows of it. Called in the order of the tree, and only in frames that somebody looks at.
    virtual void Draw(DrawList&) {}
    // Before it ends, if it ever woke.
    virtual void OnDestroy() {}
    virtual void OnApplicationPause(bool /*paused*/) {}
    virtual void OnApplicationQuit() {}
    // In the layout phase, when the node's rectangle or the children that take room may have changed: first the size
    // that comes from the content, then all that follows from the size.
    virtual void Measure() {}
    virtual void Arrange() {}

private:
    friend class Node;
    friend class World;
    friend class Layout;
    friend class Cameras;
    friend struct ComponentType;
    void Refresh();
    void Leave();
    Node* m_owner = nullptr;
    const ComponentType* m_type = nullptr;
    std::uint64_t m_number = 0;  // order of creation
    bool m_enabled = true, m_on = false, m_woken = false, m_started = false, m_queued = false;
};

template <class T> const ComponentType& ComponentType::Of() {
    struct Probe : T {  // reads which callbacks the class has, protected or not
        static constexpr bool Updates() { return !std::is_same_v<decltype(&Probe::Update), void (Component::*)()>; }
        static constexpr bool LateUpdates() { return !std::is_same_v<decltype(&Probe::LateUpdate), void (Component::*)()>; }
        static constexpr bool Draws() { return !std::is_same_v<decltype(&Probe::Draw), void (Component::*)(DrawList&)>; }
    };
    static const ComponentType type = [] {
        ComponentType t{};
        t.name = ClassName<T>();
        t.order = T::kOrder;
        t.updates = Probe::Updates();
        t.lateUpdates = Probe::LateUpdates();
        t.draws = Probe::Draws();
        if constexpr (std::is_default_constructible_v<T>) t.make = []() -> Component* { return new T; };
        t.set = [](Component& component, std::string_view wanted, std::string_view text, Node& root) {
            bool done = false;
            T::Fields([&](std::string_view name, auto member) {
                if (name == wanted) done = ReadField(root, text, static_cast<T&>(component).*member);
            });
            return done;
        };
        t.copy = [](const Component& from, Component& to, const Copies& copies) {
            T::Fields([&](std::string_view, auto member) { CopyField(static_cast<const T&>(from).*member, static_cast<T&>(to).*member, copies); });
        };
        t.write = [](const Component& component, const Things& things) {
            std::vector<std::string> values;
            T::Fields([&](std::string_view, auto member) {
                ByteWriter out(&things);
                out << static_cast<const T&>(component).*member;
                values.push_back(std::move(out.bytes));
            });
            return values;
        };
        t.read = [](Component& component, std::span<const std::string_view> values, std::span<Ending* const> things) {
            auto value = values.begin();
            T::Fields([&](std::string_view, auto member) {
                if (value->data()) ByteReader(*value, things) >> static_cast<T&>(component).*member;
                ++value;
            });
        };
        T::Fields([&](std::string_view name, auto member) {
            using Value = std::remove_cvref_t<decltype(std::declval<T&>().*member)>;
            (kIsReference<Value> ? t.references : t.fields).push_back(name);
            t.packed.push_back(std::string(name) + ' ' + std::string(FullClassName<Value>()));
        });
        return t;
    }();
    return type;
}

}  // namespace engine
