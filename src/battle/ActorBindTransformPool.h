// Nodes that follow an actor after all movement of the frame.
//
//     m_bind = ActorBindTransformPool::CreateBindOffsetAgent();
//     m_bind->SetBindTransform(actor->ModelTrans(), card);
//     m_bind->SetOffset(0, 1.2f, 0);
#pragma once
#include <vector>

#include "engine/Node.h"

// A pair of nodes and the rule that ties them. Subclasses may use both nodes unchecked in
// LateUpdate, because the pool asks IsValid first.
class ActorBindAgentBase : public engine::Ending {
public:
    void SetBindTransform(engine::Ref<engine::Node> transAnchor, engine::Ref<engine::Node> toBind) {
        m_tranAnchor = std::move(transAnchor);
        m_transToBind = std::move(toBind);
    }
    bool IsValid() const { return m_tranAnchor && m_transToBind; }
    virtual void LateUpdate() = 0;

protected:
    engine::Ref<engine::Node> m_tranAnchor, m_transToBind;
};

// Beside the anchor.
class ActorBindOffsetTransformAgent : public ActorBindAgentBase {
public:
    void SetOffset(float x, float y, float z) { m_offset = {x, y, z}; }
    // An anchor at (2, 0, 3) with the offset (0, 1.2, 0) gives (2, 1.2, 3). The sum is written as
    // a local position, so it counts from the bound node's parent.
    void LateUpdate() override { m_transToBind->SetLocalPosition(m_tranAnchor->Position() + m_offset); }

private:
    engine::Vec3 m_offset;
};

// Moves the anchor's parent, so that the anchor lands on the bound node.
class ActorBindDummyTransformAgent : public ActorBindAgentBase {
public:
    void LateUpdate() override;
};

// Owns the agents; callers get only references. An agent stays in the list until
// DestroyBindTranform is called for it, even when its nodes are gone.
class ActorBindTransformPool {
public:
    static engine::Ref<ActorBindOffsetTransformAgent> CreateBindOffsetAgent() { return Add<ActorBindOffsetTransformAgent>(); }
    static engine::Ref<ActorBindDummyTransformAgent> CreateBindDummyAgent() { return Add<ActorBindDummyTransformAgent>(); }
    static void DestroyBindTranform(engine::Ref<ActorBindAgentBase> agent);
    static std::int32_t BindCount() { return static_cast<std::int32_t>(m_listBind.size()); }
    static void LateUpdate();

private:
    template <class T> static engine::Ref<T> Add() {
        engine::Own<T> agent = engine::Make<T>();
        // Taken before the move, which leaves the owning pointer empty.
        engine::Ref<T> made = agent.get();
        m_listBind.push_back(std::move(agent));
        return made;
    }
    static inline std::vector<engine::Own<ActorBindAgentBase>> m_listBind;
};
