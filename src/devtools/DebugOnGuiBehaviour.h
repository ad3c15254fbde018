// Draws for whoever has something to show developers.
//
//     DebugSys::Instance().GetOnGuiBehaviour()->m_onGui = {this, [] { DebugOnGuiBehaviour::DrawLabel(area, "here"); }};
#pragma once
#include "engine/DebugDrawing.h"

class DebugOnGuiBehaviour : public engine::DebugDrawing {
public:
    engine::Handler<> m_onGui;
    using DebugDrawing::DragWindow, DebugDrawing::DrawLabel, DebugDrawing::DrawWindow, DebugDrawing::SetColor;

protected:
    void OnGui() override { m_onGui(); }
};
