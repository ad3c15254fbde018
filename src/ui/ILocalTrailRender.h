// The trail of an effect.
#pragma once
#include "engine/Component.h"

class ILocalTrailRender : public engine::Component {
public:
    virtual void SetAnchorTransform(engine::Ref<engine::Node> node) = 0;
};
