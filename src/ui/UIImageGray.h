// Shows the image of its node in grey.
#pragma once
#include "engine/Image.h"

// Keeps a grey flag and carries it over to the image late in the frame: SetGray() only marks a
// change, and LateUpdate() applies it, so several changes in one frame cost one switch. Wake()
// marks it too, so that a value set through Fields() takes effect.
class UIImageGray : public engine::Component {
public:
    engine::Ref<engine::Image> Image();
    bool Gray() const { return m_gray; }
    void SetGray(bool gray) {
        if (gray != m_gray) m_gray = gray, m_dirty = true;
    }
    bool Dirty() const { return m_dirty; }
    void SetDirty(bool dirty) { m_dirty = dirty; }
    void ApplyChange();
    static engine::MaterialRef GetMat(bool gray);  // none: drawn plainly

    static void Fields(auto field) { field("m_gray", &UIImageGray::m_gray); }

protected:
    void Wake() override { m_dirty = true; }
    void LateUpdate() override {
        if (m_dirty) ApplyChange();
    }

private:
    engine::Ref<engine::Image> m_cacheImg;
    bool m_gray = false, m_dirty = false;
};
