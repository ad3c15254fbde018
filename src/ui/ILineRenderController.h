// A line of an effect. `LineRenderController` draws it straight, `ComplexLineRenderController` in waves.
#pragma once
#include "engine/Component.h"

class ILineRenderController : public engine::Component {
public:
    virtual void SetPosition(engine::Vec3 head, engine::Vec3 tail) = 0;
    virtual void BeginSetPoint() = 0;
    virtual void AddPoint(engine::Vec3 point) = 0;
    virtual void EndSetPoint() = 0;
};
