#include "WoodItem.h"

#include "engine/Tween.h"

using engine::Tween;

void WoodItem::Init() {
    m_startPos = m_go->AnchoredPosition();
    m_show = true;
}

void WoodItem::Burn() {
    m_show = false;
    m_go->SetActive(false);
}

void WoodItem::Take(engine::Vec2 place) {
    Tween::CancelAll(m_go);
    m_go->SetAnchoredPosition(place);
    m_imgWoodShadow->SetActive(false);
}

void WoodItem::PutBack() {
    constexpr float kFlies = 0.15f;
    Tween::Move(m_go, m_startPos, kFlies);
    m_imgWoodShadow->SetActive(true);
}
