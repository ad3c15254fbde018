// An effect that is used again does not show its old trail.
#pragma once
#include "engine/TrailRenderer.h"

class TrailRenderClear : public engine::Component {
protected:
    void OnDisable() override {
        if (const auto trail = Owner().Get<engine::TrailRenderer>()) trail->Clear();
    }
};
