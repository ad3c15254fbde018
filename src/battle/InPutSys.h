// The player's fingers and keys on the map.
#pragma once
#include "BattleContext.h"
#include "core/ILogicSys.h"

class InPutSys : public BaseLogicSys<InPutSys> {
public:
    // The actor that they steer.
    engine::Ref<GameActor> ControllActor() const { return BattleContext::CtrlActor(); }
};
