// A part of an actor of the map.
#pragma once
#include "engine/Life.h"

class ActorCmpt : public engine::Ending {
public:
    virtual void OnAttach() {}   // when it joins its actor
    virtual void OnDestroy() {}
};
