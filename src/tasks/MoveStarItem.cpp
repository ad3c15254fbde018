/*
 * Keeps a pulsing star's home place, lets it follow a finger and flies it back there, until Finish
 * stops its tweens and hides it.
 */
#include "MoveStarItem.h"

#include "engine/Tween.h"
#include "ui/DSpriteHelper.h"

using engine::Tween;

void MoveStarItem::SetParam() {
    constexpr float kShrinksTo = 0.9f, kPulse = 0.5f;
    m_origin = m_go->AnchoredPosition();
    DSpriteHelper::SetSprite(m_imgStar, "icon_shuijingshixing_h");
    Tween::Scale(m_go, m_go->LocalScale() * kShrinksTo, kPulse).PingPong();
}

void MoveStarItem::Offer() {
    m_isCurrentMove = true;
    DSpriteHelper::SetSprite(m_imgStar, "icon_shuijingshixing");
}
void MoveStarItem::Finish() {
    m_isCurrentMove = false;
    Tween::CancelAll(m_go);
    m_go->SetActive(false);
}

void MoveStarItem::Follow(engine::Vec2 place) {
    // A flight home still under way would pull against the finger. Only that tween is cancelled,
    // so the pulse goes on.
    Tween::Cancel(m_wayHome);
    m_go->SetAnchoredPosition(place);
}
void MoveStarItem::ResetPosition() {
    constexpr float kFlies = 0.2f;
    m_wayHome = Tween::Move(m_go, m_origin, kFlies).Id();
}
