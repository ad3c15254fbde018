/*
 * Sends one direction at every update until the run is over, then stops the actor and draws
 * another of length 1.
 */
#include "ActorBotAI.h"

#include "ActorEventHelper.h"
#include "core/GameTime.h"
#include "engine/Random.h"

void ActorBotAI::OnUpdate() {
    const float now = GameTime::time;
    if (now <= startRunTime + m_simRunDur) {
        if (startRunTime <= now) ActorEventHelper::SendCtrlMoveDir(OwnActor(), m_currDir);
        return;
    }
    const float x = engine::RandomFloat(-1, 1), y = engine::RandomFloat(-1, 1), length = std::hypot(x, y);
    // Too short to divide by; the next update draws again.
    if (length * length <= 0.00001f) return;
    startRunTime = now;
    m_currDir.Set(x / length, y / length);
    ActorEventHelper::SendCtrlStopMove(OwnActor());
}
