// On an object with a collider: tells when another one enters it, stays in it and leaves it.
#pragma once
#include <vector>

#include "engine/Event.h"
#include "engine/Physics2D.h"

class PhysicsTriggerBehaviour : public engine::Component {
public:
    using Collider = engine::Ref<engine::Collider2D>;
    using Callback = engine::Handler<Collider, engine::Ref<engine::Node>>;  // the other, and this object

    void AddTriggerEnter(Callback callback) { m_triggerEnter.Add(std::move(callback)); }
    void RemoveTriggerEnter(const Callback& callback) { m_triggerEnter.Remove(callback); }
    void AddTriggerExit(Callback callback) { m_triggerExit.Add(std::move(callback)); }
    void RemoveTriggerExit(const Callback& callback) { m_triggerExit.Remove(callback); }
    void AddTriggerStay(Callback callback) { m_triggerStay.Add(std::move(callback)); }
    void RemoveTriggerStay(const Callback& callback) { m_triggerStay.Remove(callback); }

protected:
    void LateUpdate() override;  // after all movement

private:
    engine::Event<Collider, engine::Ref<engine::Node>> m_triggerEnter, m_triggerExit, m_triggerStay;
    std::vector<Collider> m_inside;
};
