/*
 * Turns byte colours into the float channels of the world text, so that 255 becomes 1 and 51
 * becomes 0.2, and writes the stencil settings into its material.
 */
#include "VyxSdfText.h"

static const engine::RegisterComponent<VyxSdfText> registered;

void VyxSdfText::SetShowColor(engine::Color32 value) {
    auto part = [](std::uint8_t byte) { return static_cast<float>(byte) / 255; };
    SetColor({part(value.r), part(value.g), part(value.b), part(value.a)});
}

void VyxSdfText::SetStencilData(std::int32_t stencilID, std::int32_t stencilComp) {
    Material()->SetFloat("_Stencil", static_cast<float>(stencilID));
    Material()->SetFloat("_StencilComp", static_cast<float>(stencilComp));
}
