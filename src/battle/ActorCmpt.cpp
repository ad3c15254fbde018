/*
 * Ties a component's requests for updates to timers. A request made before the start only sets its
 * flag, and CallStart then repeats it to create the timer. ActorCmptPool runs these starts.
 */
#include "ActorCmptPool.h"
#include "core/GameTimerMgr.h"
#include "engine/Log.h"

void ActorCmpt::RequestLoopUpdate() {
    m_needLoopUpdate = true;
    if (m_callStart) GameTimerMgr::Instance().CreateLoopFrameTimer(m_updateTimer, m_className, {this, &ActorCmpt::OnUpdate});
}

void ActorCmpt::RequestOnceUpdate() {
    m_needOnceUpdate = true;
    if (m_callStart && !m_updateTimer) m_updateTimer = GameTimerMgr::Instance().CreateOnceFrameTimer(m_className, {this, &ActorCmpt::OnUpdate});
}

void ActorCmpt::RequestLoopLateUpdate() {
    m_needLoopLateUpdate = true;
    if (m_callStart) GameTimerMgr::Instance().CreateLoopFrameLateTimer(m_lateUpdateTimer, m_className, {this, &ActorCmpt::OnLateUpdate});
}

void ActorCmpt::StopLoopUpdate() {
    m_needLoopUpdate = false;
    if (m_updateTimer) GameTimerMgr::Instance().DestroyTimer(m_updateTimer);
}

void ActorCmpt::CallStart() {
    OnStart();
    // OnStart may end the component itself, and then it must get no timers.
    if (HasEnded()) return;
    m_callStart = true;
    // A running loop already covers a single update, so the loop goes first.
    if (m_needLoopUpdate) RequestLoopUpdate();
    else if (m_needOnceUpdate) RequestOnceUpdate();
    if (m_needLoopLateUpdate) RequestLoopLateUpdate();
}

void ActorCmpt::BeforeDestroy() {
    // Marked before the call, so OnDestroy runs at most once even if it leads back here.
    if (std::exchange(m_calledOnDestroy, true)) return;
    if (m_actor) OnDestroy();
}

void ActorCmpt::Free() {
    End();
    for (engine::Ref<GameTimer>* timer : {&m_updateTimer, &m_lateUpdateTimer})
        if (*timer) GameTimerMgr::Instance().DestroyTimer(*timer);
}

// Timers run first: a part's first update comes a frame after its start.
void ActorCmptPool::Awake() { GameTimerMgr::Instance(); }

void ActorCmptPool::Update() {
    while (!m_listStart.empty()) {
        // Taken off the list before it starts, because its start may add further parts to the same
        // list.
        engine::Ref<ActorCmpt> cmpt = std::move(m_listStart.back());
        m_listStart.pop_back();
        if (cmpt) engine::Guard(cmpt->m_className, [&] { cmpt->CallStart(); });
    }
}
