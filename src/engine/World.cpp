/*
 * Holds the node trees of the scene and the survivors and drives their components. A component
 * waits in m_toStart until StartWaiting starts it and enters it in the sorted update lists. Update
 * delivers messages, starts what waits and then runs the updates; LateUpdate and RunDelayed are
 * separate passes. Calls into components go through Guard and may change the world, so loops work
 * on copies, Refs or indexes. The lists hold plain pointers, which EndOfFrame clears of ended
 * components.
 */
#include "World.h"

#include <algorithm>

#include "Clock.h"
#include "Log.h"

namespace engine {
namespace {

// The type's order decides; within one order the lower number goes first.
bool RunsBefore(const Component* a, const Component* b, std::uint64_t numberA, std::uint64_t numberB) {
    return a->Type().order != b->Type().order ? a->Type().order < b->Type().order : numberA < numberB;
}

}  // namespace

World& World::Instance() {
    static auto* world = new World;
    return *world;
}

// The old scene is destroyed completely before new roots enter. The loop relies on Destroy taking
// the node out of m_scene.
void World::ChangeScene(std::string name, std::vector<Own<Node>> roots) {
    while (!m_scene.empty()) m_scene.back()->Destroy();
    m_sceneName = std::move(name);
    // Every root is in the world before the first one is shown, so their components can find each
    // other. Showing one may end another, hence Refs that are tested again.
    std::vector<Ref<Node>> added;
    for (Own<Node>& root : roots) {
        root->m_inWorld = true;
        added.emplace_back(root.get());
        m_scene.push_back(std::move(root));
    }
    for (const Ref<Node>& root : added)
        if (root) root->RefreshShown();
    if (!added.empty()) StartWaiting();  // no picture is drawn of a scene that has not begun
}

std::vector<Ref<Node>> World::Roots() const {
    std::vector<Ref<Node>> roots;
    for (const auto& node : m_scene) roots.emplace_back(node.get());
    for (const auto& node : m_survivors) roots.emplace_back(node.get());
    return roots;
}

void World::SendMessage(std::string node, std::string method, std::string text) { m_messages.push_back({std::move(node), std::move(method), std::move(text)}); }

void World::Insert(std::vector<Component*>& list, Component* component) {
    // Keeps the list sorted, so the update passes need no sorting of their own.
    list.insert(std::upper_bound(list.begin(), list.end(), component,
                                 [](const Component* a, const Component* b) { return RunsBefore(a, b, a->m_number, b->m_number); }),
                component);
}

void World::StartWaiting() {
    // What is queued during a Start goes into the emptied member and waits for the next call.
    std::vector<Component*> toStart = std::exchange(m_toStart, {});
    std::stable_sort(toStart.begin(), toStart.end(), [](const Component* a, const Component* b) { return RunsBefore(a, b, a->m_number, b->m_number); });
    for (Component* component : toStart) {
        // Cleared even when the component is passed over, so that it can be queued again.
        component->m_queued = false;
        if (!component->m_on || component->m_started) continue;  // switched on again it comes back
        component->m_started = true;
        // Entered before Start runs. Update copies its list after StartWaiting, so a component
        // gets its first Update in the frame it starts.
        if (component->Type().updates) Insert(m_updating, component);
        if (component->Type().lateUpdates) Insert(m_lateUpdating, component);
        Guard(component->Type().name, [&] { component->Start(); });
    }
}

void World::Update() {
    // Messages sent during delivery wait for the next frame. The search also yields the children's
    // components, so the owner is compared to reach only those of the node itself.
    for (const Message& message : std::exchange(m_messages, {}))
        if (Ref<Node> node = Node::FindInScenes(message.node))
            for (const Ref<Component>& component : node->GetAllInChildren<Component>())
                if (component && &component->Owner() == node.Get()) Guard(component->Type().name, [&] { component->OnMessage(message.method, message.text); });
    StartWaiting();
    const std::vector<Component*> updating = m_updating;  // a scene that one of them opens adds others
    // m_on is read just before each call, so a component switched off earlier in the same pass is
    // left out.
    for (Component* component : updating)
        if (component->m_on) Guard(component->Type().name, [&] { component->Update(); });
}

void World::LateUpdate() {
    const std::vector<Component*> updating = m_lateUpdating;
    for (Component* component : updating)
        if (component->m_on) Guard(component->Type().name, [&] { component->LateUpdate(); });
}

void World::RunDelayed() {
    for (std::size_t i = 0; i < m_delayed.size(); ++i) {  // calls may add others
        if (!m_delayed[i].owner || Clock::Time() < m_delayed[i].due) continue;
        // Copied, because a call that adds another may move the vector's contents.
        Handler<> call = m_delayed[i].call;
        // A one-time call loses its owner before it runs and is erased below. A repeated one
        // counts on from its due time, not from now: due at 2, interval 0.5 and run at 2.1, it is
        // next due at 2.5.
        if (m_delayed[i].interval < 0) m_delayed[i].owner = nullptr;
        else m_delayed[i].due += m_delayed[i].interval;
        Guard("delayed call", call);
    }
    std::erase_if(m_delayed, [](const Delayed& delayed) { return !delayed.owner; });
}

void World::EndOfFrame() {
    auto ended = [](const Component* component) { return component->HasEnded(); };
    std::erase_if(m_toStart, ended);
    std::erase_if(m_updating, ended);
    std::erase_if(m_lateUpdating, ended);
}

// Reaches only components that have woken. The Refs are tested before use, as an earlier call may
// have ended their targets.
template <class F> void World::ForAll(F call) {
    for (const Ref<Node>& root : Roots())
        if (root)
            for (const Ref<Component>& component : root->GetAllInChildren<Component>())
                if (component && component->m_woken) Guard(component->Type().name, [&] { call(*component); });
}

void World::Pause(bool paused) {
    ForAll([&](Component& component) { component.OnApplicationPause(paused); });
}

// Components hear of the end while all nodes still stand; then the scene goes, and the survivors
// last.
void World::Quit() {
    ForAll([](Component& component) { component.OnApplicationQuit(); });
    ChangeScene("", {});
    while (!m_survivors.empty()) m_survivors.back()->Destroy();
}

}  // namespace engine
