/*
 * Runs rounds in which one randomly drawn book glows and has to be clicked. A right click locks
 * input, plays the book's animation and, when that ends, either draws the next book or completes
 * the task.
 */
#include "tasks/TakeBookGameUI.h"

#include "engine/Random.h"

static const RegisterWindow<TakeBookGameUI> registered;

void TakeBookGameUI::BindMemberProperty() {
    for (const Ref<Node>& node : FindChild("BG/m_tfBookNode")->Children()) {
        m_takeBookItems.push_back(CreateWidget<TakeBookItem>(node));
        // The size is read after the push, so the first book gets 0, matching its place in the
        // vector.
        m_takeBookItems.back()->BindClickEvent({this, &TakeBookGameUI::OnClickBook}, static_cast<std::int32_t>(m_takeBookItems.size()) - 1);
    }
}

void TakeBookGameUI::OnInitDataAction() {
    const auto config = Config();
    if (config && config->Param[0] >= 1) m_loopNum = engine::ToInteger<std::int32_t>(config->Param[0]);
    ShowRandomBook();
}

void TakeBookGameUI::ShowRandomBook() {
    m_curIndex = engine::RandomInt(0, static_cast<std::int32_t>(m_takeBookItems.size()));
    m_takeBookItems[static_cast<std::size_t>(m_curIndex)]->CreateEffect(m_curIndex);
}

void TakeBookGameUI::OnClickBook(TakeBookItem& book) {
    // Clicks during the animation are dropped, so one book can't be counted twice.
    if (book.EventParam1<std::int32_t>() != m_curIndex || !m_canClick) return;
    m_canClick = false;
    // Settled before the animation, while m_loopNum still counts this book: 1 means it is the
    // last.
    m_isWon = m_loopNum == 1;
    book.DoTween({this, &TakeBookGameUI::TweenCompleteCb});
    book.DestroyEff();
}

void TakeBookGameUI::TweenCompleteCb() {
    if (--m_loopNum == 0) return TaskComplete(true, 0, true);
    m_canClick = true;
    m_takeBookItems[static_cast<std::size_t>(m_curIndex)]->ResetPos();
    ShowRandomBook();
}
