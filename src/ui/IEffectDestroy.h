// Lets an effect end gently.
#pragma once
#include "engine/Component.h"

class IEffectDestroy : public engine::Component {
public:
    virtual void DelayDestroy() = 0;
};
