// Takes hits and shows nothing.
#pragma once
#include "engine/Graphic.h"

class EmptyGraph : public engine::Graphic {
protected:
    void Build(engine::Mesh&) override {}
};
