/*
 * Lets a piece be carried and fly back to the place that Init noted, so Init must come first.
 */
#include "WoodItem.h"

#include "engine/Tween.h"

using engine::Tween;

void WoodItem::Take(engine::Vec2 place) {
    // Ends a flight back that would pull the piece out of the hand.
    Tween::CancelAll(m_go);
    m_go->SetAnchoredPosition(place);
    m_imgWoodShadow->SetActive(false);
}

void WoodItem::PutBack() {
    constexpr float kFlies = 0.15f;
    Tween::Move(m_go, m_startPos, kFlies);
    m_imgWoodShadow->SetActive(true);
}
