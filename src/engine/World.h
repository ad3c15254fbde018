// The current scene, what survives it, and the components that run.
#pragma once
#include <vector>

#include "Node.h"

namespace engine {

class World {
public:
    static World& Instance();

    // Ends the current scene's nodes; survivors stay. `roots` take their place.
    void ChangeScene(std::string name, std::vector<Own<Node>> roots);
    const std::string& SceneName() const { return m_sceneName; }

    // The top nodes of the scene, then the survivors.
    std::vector<Ref<Node>> Roots() const;

    // Text messages to a node's components, delivered one at a time in the next frame. An unknown node or method does
    // nothing.
    void SendMessage(std::string node, std::string method, std::string text);

private:
    friend class Loop;
    friend class Node;
    friend class Component;
    struct Delayed {
        float due, interval;  // an interval below 0: once
        Ref<Ending> owner;
        Handler<> call;
    };
    struct Message {
        std::string node, method, text;
    };

    void Update();
    void LateUpdate();
    void RunDelayed();
    void EndOfFrame();
    void Pause(bool paused);
    void Quit();
    template <class F> void ForAll(F call);
    void StartWaiting();
    static void Insert(std::vector<Component*>& list, Component* component);

    std::string m_sceneName;
    std::vector<Own<Node>> m_scene, m_survivors;
    std::vector<Component*> m_toStart, m_updating, m_lateUpdating;  // ended ones leave at the end of the frame
    std::vector<Delayed> m_delayed;
    std::vector<Message> m_messages;
};

}  // namespace engine
