// Stands on what distorts the picture behind it: asks for the screen whenever it is drawn.
#pragma once
#include "engine/Node.h"

class VyxDistortEffect : public engine::Component {
protected:
    void Draw(engine::DrawList&) override;
};
