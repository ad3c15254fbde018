/*
 * Starts registered singletons once and then steps them. RegSingleton only queues; OnUpdate works
 * off that queue before it calls Update, so a newcomer gets Start and its first Update in the same
 * call.
 */
#include "BehaviourSingleSystem.h"

#include <algorithm>

#include "DLogger.h"
#include "engine/Log.h"

namespace {

// Those that join meanwhile have their first call in the next frame.
void CallAll(const std::vector<BaseBehaviourSingleton*>& list, void (BaseBehaviourSingleton::*callback)()) {
    for (std::size_t i = 0, count = list.size(); i < count; ++i) engine::Guard(list[i]->ClassName(), [&] { (list[i]->*callback)(); });
}

}  // namespace

// Only the address is kept and nothing removes it, so the object must outlive the stepping.
void BehaviourSingleSystem::RegSingleton(BaseBehaviourSingleton& inst) {
    DLogger::Assert(std::find(m_listInst.begin(), m_listInst.end(), &inst) == m_listInst.end());
    m_listInst.push_back(&inst);
    m_listStart.push_back(&inst);
}

void BehaviourSingleSystem::OnUpdate() {
    // Goes by index because RegSingleton may append during a Start and move the vector's storage;
    // inst refers to the object, not to its slot.
    for (std::size_t i = 0; i < m_listStart.size(); ++i) {  // a start may make others, which start in the same pass
        BaseBehaviourSingleton& inst = *m_listStart[i];
        engine::Guard(inst.ClassName(), [&] { inst.Start(); });
        m_listUpdate.push_back(&inst);
        if (inst.IsHaveLateUpdate()) m_listLateUpdate.push_back(&inst);
    }
    m_listStart.clear();
    CallAll(m_listUpdate, &BaseBehaviourSingleton::Update);
}

void BehaviourSingleSystem::OnLateUpdate() { CallAll(m_listLateUpdate, &BaseBehaviourSingleton::LateUpdate); }
void BehaviourSingleSystem::OnDestroy() { CallAll(m_listLateUpdate, &BaseBehaviourSingleton::OnDestroy); }
