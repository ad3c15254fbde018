/*
 * Owns the states and moves between them by transition id: the current state names the target,
 * Find looks it up, and leave and enter follow. OnAttach enters the first added state directly,
 * without OnStateChange, so at least one must have been added by then.
 */
#include "XStateMachine.h"

#include "core/DLogger.h"

engine::Ref<SMBaseState> XStateMachine::Find(std::int32_t id) const {
    for (const auto& state : states)
        if (state->ID() == id) return state.get();
    return nullptr;
}

void XStateMachine::AddState(engine::Own<SMBaseState> state) {
    if (Find(state->ID())) return;
    if (states.empty()) {
        _currentState = state.get();
        _currentStateID = state->ID();
    }
    states.push_back(std::move(state));
}

void XStateMachine::OnAttach() {
    states.clear();
    OnCreate();
    initializeStateMachine();
    _currentState->OnEnter({});
}

void XStateMachine::PerformTransition(std::int32_t trans, const std::any& data) {
    if (trans == SMBaseState::NullTransitionID) return;
    std::int32_t target = _currentState->GetOutputState(trans);
    if (target == SMBaseState::NullStateId) return;
    engine::Ref<SMBaseState> next = Find(target);
    if (!next) return DLogger::Error("invalid state id: {0}", target);

    // The fields change before OnEnter, so a transition made inside it starts from the new state.
    // If entering B goes on to C, OnStateChange runs twice, both times with C current.
    _currentState->OnLeave();
    _oldStateID = _currentStateID;
    _currentState = next;
    _currentStateID = target;
    next->m_lastStateID = _oldStateID;
    next->OnEnter(data);
    OnStateChange();
    if (_currentState && _currentStateID != _currentState->ID()) DLogger::Error("set state failed");
}

void XStateMachine::OnDestroy() {
    if (_currentState) {
        // Set before OnLeave, so that the state can tell the end from a transition.
        _currentState->m_isDestroy = true;
        _currentState->OnLeave();
        _currentState = nullptr;
        _currentStateID = SMBaseState::NullStateId;
    }
    for (const auto& state : states) state->OnClean();
}
