// A small crystal star. Those that are chosen are dragged into the crystal, one after the other.
#pragma once
#include "engine/Image.h"
#include "ui/UIEventItem.h"

class MoveStarItem : public UIEventItem<MoveStarItem> {
public:
    void SetParam();
    bool IsCurrentMove() const { return m_isCurrentMove; }  // the one on offer
    void Offer();
    void Finish();
    void Follow(engine::Vec2 place);
    void ResetPosition();

protected:
    void ScriptGenerator() override { Bind(m_imgStar, "m_imgStar"); }

private:
    Ref<Image> m_imgStar;
    engine::Vec2 m_origin;
    std::int32_t m_wayHome = 0;
    bool m_isCurrentMove = false;
};
