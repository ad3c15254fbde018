/*
 * Lets a text in the world be driven through IProText by passing each call on to the engine's text
 * or its material; a gradient becomes one colour for each corner.
 */
#pragma once
#include "IProText.h"
#include "engine/WorldText.h"

class VyxSdfText : public engine::WorldText, public IProText {
public:
    void SetShowText(std::string text) override { SetText(std::move(text)); }
    void SetShowColor(engine::Color32 value) override;
    void SetColorGradient(engine::Color topLeft, engine::Color topRight, engine::Color bottomLeft, engine::Color bottomRight) override {
        SetCornerColors({topLeft, topRight, bottomLeft, bottomRight});
    }
    void SetStencilData(std::int32_t stencilID, std::int32_t stencilComp) override;
};
