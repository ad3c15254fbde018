// Draws the effects below its node above the canvas that the node stands on.
#pragma once
#include "engine/Canvas.h"

class UIEffectSortingLayer : public engine::Component {
public:
    std::int32_t m_sortOrder = 0;  // how far above

    // Needed again whenever the canvas gets another order, and for effects that come later.
    void ResetLayer();

    static void Fields(auto field) { field("m_sortOrder", &UIEffectSortingLayer::m_sortOrder); }

protected:
    void OnEnable() override { ResetLayer(); }
    void Start() override { ResetLayer(); }

private:
    engine::Ref<engine::Canvas> m_cacheCanvas;
};
