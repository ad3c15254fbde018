// A loose brick. It fits into one hole of the wall.
#pragma once
#include "tasks/Finger.h"
#include "ui/UIEventItem.h"

class WallItem : public UIEventItem<WallItem> {
public:
    // The hole is a brick of the wall that is hidden.
    void InitWall(const Ref<Node>& hole);
    void MoveTo(engine::Vec2 anchoredPosition);
    // Into its hole when the finger lets it go there, otherwise back. True: it is in.
    bool Drop(engine::Vec2 finger);
    Grip grip;

private:
    Ref<Node> m_hole;
    engine::Vec2 m_originPos;
};
