/*
 * Moves a loose brick with a finger and fits it into its hole. InitWall must come first: it hides
 * the brick in the wall, borrows its picture and keeps the place to return to. Drop then either
 * shows the hidden brick instead of this one or lets this one glide back.
 */
#include "tasks/WallItem.h"

#include "engine/Image.h"
#include "engine/Tween.h"
#include "tasks/Feedback.h"

using engine::Tween;

void WallItem::InitWall(const Ref<Node>& hole) {
    m_hole = hole;
    m_hole->SetActive(false);
    m_originPos = node()->AnchoredPosition();
    const Ref<Image> image = node()->Get<Image>();
    image->SetSprite(hole->Get<Image>()->Sprite());
    image->SetNativeSize();
}

void WallItem::MoveTo(engine::Vec2 anchoredPosition) {
    // A brick caught on its way back would otherwise be pulled on by that tween.
    Tween::CancelAll(node());
    node()->SetAsLastSibling();
    node()->SetAnchoredPosition(anchoredPosition);
}

bool WallItem::Drop(engine::Vec2 finger) {
    if (!Finger::IsIn(*m_hole, finger)) {
        Tween::Move(node(), m_originPos, 0.2f).SetEase(engine::Ease::OutQuad);
        return false;
    }
    node()->SetActive(false);
    m_hole->SetActive(true);
    Feedback::Pop(m_hole);
    return true;
}
