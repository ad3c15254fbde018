#include "GameActor.h"

#include "ActorEventHelper.h"
#include "BattleContext.h"
#include "events/IBattleUI.h"
#include "protocol/Map.h"

bool GameActor::IsNeedReCreated(const Record& record) const { return record.ActorResId != m_actorResID; }

void GameActor::SetIsDead(bool isDead) {
    if (isDead == m_isDead) return;
    m_isDead = isDead;
    ActorEventHelper::SendActorDeadValueChg(this, isDead);
    if (BattleContext::CtrlActor() == this) GameEvent::Get<IBattleUI>()->OnCtrlActorDie();
}
