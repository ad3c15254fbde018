// A text on a node of the world, such as a player's name.
#pragma once
#include <string>

#include "engine/Mesh.h"

class IProText {
public:
    virtual void SetShowText(std::string text) = 0;
    virtual void SetShowColor(engine::Color32 value) = 0;
    virtual void SetColorGradient(engine::Color topLeft, engine::Color topRight, engine::Color bottomLeft, engine::Color bottomRight) = 0;
    // Comparison 3 with id 1: shown only where the player can see.
    virtual void SetStencilData(std::int32_t stencilID, std::int32_t stencilComp) = 0;

protected:
    ~IProText() = default;
};
