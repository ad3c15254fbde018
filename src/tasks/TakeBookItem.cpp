/*
 * Shows one shelf book: its picture, its glow and its way out. The index given as first event
 * parameter picks the picture, both when the book is taken and when it is put back.
 */
#include "tasks/TakeBookItem.h"

#include "engine/Image.h"
#include "engine/Tween.h"
#include "tasks/MiniGameBaseUI.h"
#include "ui/DSpriteHelper.h"
#include "ui/UIEffectHelper.h"

using engine::Tween;

namespace {

// Pictures are numbered from 2: index 0 with "_1" gives "SJ_zuo_2_1".
std::string Picture(std::int32_t index, const char* ending) { return "SJ_zuo_" + std::to_string(index + 2) + ending; }

}  // namespace

void TakeBookItem::ScriptGenerator() {
    Bind(m_imgBook, "imgBook");
    Bind(m_tfEff, "tfEffect");
}

void TakeBookItem::CreateEffect(std::int32_t index) {
    constexpr std::uint32_t kGlows[] = {27, 23, 25, 22, 26, 24}, kOther = 23;
    DestroyEff();
    // Indexes 0 to 5 have their own glow; from 6 on kOther is used.
    m_goEff = MiniGameBaseUI::CreateEffect(index < std::ssize(kGlows) ? kGlows[index] : kOther, m_tfEff);
}

void TakeBookItem::DestroyEff() { UIEffectHelper::DestroyGoUiEffect(std::exchange(m_goEff, nullptr)); }

void TakeBookItem::DoTween(Handler<> taken) {
    node()->SetAsLastSibling();  // before the others
    DSpriteHelper::SetSprite(m_imgBook, Picture(EventParam1<std::int32_t>(), "_1"));
    const Ref<Node> book = &m_imgBook->Owner();
    Tween::Scale(book, {1.4f, 1.4f, 1}, 0.5f).SetEase(engine::Ease::OutBack);
    // Growing takes 0.5 seconds, then the book rests until 1.5 and falls until 2, when the
    // callback runs.
    Tween::MoveLocalY(book, -1000, 0.5f).Delay(1.5f).SetEase(engine::Ease::InQuad).OnComplete(std::move(taken));
}

void TakeBookItem::ResetPos() {
    DSpriteHelper::SetSprite(m_imgBook, Picture(EventParam1<std::int32_t>(), ""));
    // Undoes the fall and the growth, since the same book may be drawn again.
    m_imgBook->Owner().SetAnchoredPosition({0, 137});
    m_imgBook->Owner().SetLocalScale({1, 1, 1});
}
