/*
 * Steps through the child nodes on a looping frame timer that lives from OnCreate to OnDestroy.
 * While state is false a tick changes nothing; Init stops the run and goes back to the last child.
 */
#include "XUISpriteSwitchLoop.h"

#include <algorithm>

#include "core/GameTimerMgr.h"
#include "engine/Clock.h"

void XUISpriteSwitchLoop::OnCreate() {
    Init();
    GameTimerMgr::Instance().CreateLoopFrameLateTimer(m_timerTick, "uisprite switch", {this, &XUISpriteSwitchLoop::SwitchSprite});
}

void XUISpriteSwitchLoop::Init() {
    ShowOnly(m_go->ChildCount() - 1);
    m_curTime = 0;
    m_curIndex = 0;
    state = false;
}

void XUISpriteSwitchLoop::SwitchSprite() {
    if (!state || m_go->ChildCount() < 2) return;
    m_switchTime = std::max(m_switchTime, 0.001f);
    m_curTime += engine::Clock::DeltaTime();
    if (m_curTime < m_switchTime) return;
    // m_curIndex names the child to show next, so after Init the first one appears once a full
    // interval has passed. Three children go 0, 1, 2, 0.
    ShowOnly(m_curIndex);
    m_curIndex = (m_curIndex + 1) % m_go->ChildCount();
    // Time beyond the interval is dropped: a long frame moves on by one image, not several.
    m_curTime = 0;
}

void XUISpriteSwitchLoop::ShowOnly(std::int32_t index) {
    for (std::int32_t i = 0; i < m_go->ChildCount(); ++i) m_go->Child(i)->SetActive(i == index);
}

void XUISpriteSwitchLoop::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_timerTick); }
