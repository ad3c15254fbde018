/*
 * Runs a fixed queue of steps one at a time. Check starts the first step, and MoveNext starts the
 * next when the current one reports its end. Check runs when the main window shows, or half a
 * second after MakeDrity was called. A Check during a run only leaves a note, and the queue then
 * runs again at its end.
 */
#include "login/UnlockUIController.h"

#include "core/RoutineMgr.h"
#include "events/ICommUI.h"
#include "login/GameMainUI.h"
#include "ui/UISys.h"

UnlockUIController::UnlockUIController() {
    m_unlockProgresses.push_back(engine::Make<ShowMatchPoolUIProgress>());
    m_unlockProgresses.push_back(engine::Make<ShowGetMedalProgress>());
}

bool UnlockUIController::OnInit() {
    for (const auto& progress : m_unlockProgresses) progress->Init();
    GameEvent::AddListener(ICommUI_Event::MainUIShowed, {this, &UnlockUIController::Check});
    return true;
}

void UnlockUIController::OnRoleLogout() {
    for (const auto& progress : m_unlockProgresses) progress->OnRoleLogout();
}

void UnlockUIController::OnUpdate() {
    // A request made during the delay is used up here, since the pending check covers it.
    if (!std::exchange(m_drity, false) || std::exchange(m_isChcek, true)) return;
    RoutineMgr::Instance().StartGlobalRoutine("UnlockUIController DelayCheck", [this]() -> engine::Routine {
        constexpr float kMoment = 0.5f;
        co_await engine::Seconds(kMoment);
        m_isChcek = false;
        Check();
    });
}

bool UnlockUIController::IsInLobby() { return static_cast<bool>(UISys::Mgr().GetWindow<GameMainUI>()); }

void UnlockUIController::Check() {
    if (!IsInLobby()) return;
    if (m_isInProgress) {
        m_bNeedReCheck = true;
    } else if (!m_unlockProgresses.empty()) {
        // Flag and index are set first because StartProgress may end the step at once.
        m_isInProgress = true;
        m_idx = 0;
        m_unlockProgresses[0]->StartProgress();
    }
}

void UnlockUIController::MoveNext(const UnlockProgress& progress) {
    // Only the current step may advance the queue, so a late or repeated report changes nothing.
    if (!m_isInProgress || m_idx >= m_unlockProgresses.size() || m_unlockProgresses[m_idx].get() != &progress) return;
    if (!IsInLobby()) {
        m_isInProgress = m_bNeedReCheck = false;
    } else if (++m_idx < m_unlockProgresses.size()) {
        m_unlockProgresses[m_idx]->StartProgress();
    } else {
        m_isInProgress = false;
        if (std::exchange(m_bNeedReCheck, false)) Check();
    }
}
