#include "StarItem.h"

#include "engine/Image.h"
#include "resources/DResources.h"

void StarItem::BindMemberProperty() {
    m_imgStar = m_go->Get<Image>();
    Bind(m_tfEffect, "m_tfEffect");
}

void StarItem::HideCurStarEffect() {
    if (m_goEffectCur) m_goEffectCur->SetActive(false);
}

void StarItem::OnDestroy() { DResources::DestroyObject(m_goEffectCur); }
