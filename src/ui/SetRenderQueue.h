// Holds a place in the drawing order for renderers. Nothing applies it: templates may carry it.
#pragma once
#include "engine/Renderer.h"

class SetRenderQueue : public engine::Component {
public:
    static void Fields(auto field) {
        field("mRendererQueue", &SetRenderQueue::mRendererQueue);
        field("mRd", &SetRenderQueue::mRd);
    }

private:
    std::int32_t mRendererQueue = 0;
    std::vector<engine::Ref<engine::Renderer>> mRd;
};
