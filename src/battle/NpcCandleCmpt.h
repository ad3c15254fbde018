// A candle stand. Its flame is out while the wolves have put out the lights.
#pragma once
#include "GameActor.h"

class NpcCandleCmpt : public ActorCmpt {
public:
    void OnAttach() override;
    void SetEffectShow(bool bShow);

private:
    void OnModelCreate(ModelType type);
    engine::Ref<engine::Node> m_effectNode;
};
