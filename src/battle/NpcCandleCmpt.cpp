/*
 * Finds the flame in the candle's main model once that is created and switches it by
 * SetEffectShow.
 */
#include "NpcCandleCmpt.h"

#include "ActorDisplayCmpt3D.h"
#include "Battle.h"
#include "BattleContext.h"
#include "EventSys.h"
#include "resources/MapObjects.h"

void NpcCandleCmpt::OnAttach() { AddEventListener<ActorEventType::ModelCreated>({this, &NpcCandleCmpt::OnModelCreate}); }

void NpcCandleCmpt::OnModelCreate(ModelType type) {
    if (type != ModelType::MainModelType) return;
    const auto model = OwnActor()->Display()->GetModelGo(type);
    // A model without this node leaves it null, and SetEffectShow then does nothing.
    m_effectNode = model ? model->Find("effect") : nullptr;
    // The model may arrive while the candle event is already running, so the state is asked for
    // here.
    if (const auto battle = BattleContext::CurBattle()) SetEffectShow(!battle->EventSys().IsInUrgentEvent(ResDef::URGENT_EVENT_SUB_TYPE_CANDLE));
}

void NpcCandleCmpt::SetEffectShow(bool bShow) {
    if (m_effectNode) m_effectNode->SetActive(bShow);
}
