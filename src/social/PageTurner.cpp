/*
 * Turns pages that lie side by side in a scroll view. Buttons, wheel and drags end in
 * AttrPageMoveTo, which only notes the start and the goal; OnUpdate then slides the view there
 * frame by frame and sets the dots at the end. m_bForceMove marks a slide under way, and the wheel
 * is ignored until it is over.
 */
#include "social/PageTurner.h"

#include <cmath>

#include "core/GameTime.h"
#include "core/VyxMath.h"
#include "engine/Button.h"
#include "engine/PointerEvents.h"
#include "engine/ScrollView.h"
#include "social/FriendListPageStateItem.h"

void PageTurner::ScriptGenerator() {
    Bind(m_scrollViewPage, "m_scrollViewPage");
    Bind(m_tfRoot, "m_scrollViewPage/m_tfRoot");
    Bind(m_tfPageState, "m_tfPageState");
    Bind(m_itemPageState, "m_tfPageState/m_itemPageState");
    BindClick(m_btnLeft, "m_btnLeft", &PageTurner::OnClickLeftBtn);
    BindClick(m_btnRight, "m_btnRight", &PageTurner::OnClickRightBtn);
    m_itemPageState->SetActive(false);
    m_scrollViewPage->SetTurner({this, &PageTurner::OnWheel});
    auto touches = m_scrollViewPage->Owner().GetOrAdd<engine::EventTrigger>();
    touches->Add(engine::PointerEvent::BeginDrag, {this, &PageTurner::OnScrollBeginDrag});
    touches->Add(engine::PointerEvent::EndDrag, {this, &PageTurner::OnScrollEndDrag});
}

void PageTurner::SetPageNum(std::int32_t pageNum) {
    m_pageNum = pageNum;
    AdjustIconNum(m_groupsPageItems, pageNum, m_tfPageState, m_itemPageState);
    for (std::int32_t i = 0; i < pageNum; ++i) m_groupsPageItems[static_cast<std::size_t>(i)]->Init(i);
    SetPageItemState();
    // With a single page, or none, there is nothing to turn, so dots and buttons go.
    for (const Ref<Node>& turner : {m_tfPageState, Ref<Node>(&m_btnLeft->Owner()), Ref<Node>(&m_btnRight->Owner())}) turner->SetActive(pageNum > 1);
    if (m_showAttrIndex >= pageNum && pageNum > 0) AttrPageMoveTo(pageNum - 1);  // the shown page is gone
}

void PageTurner::SetPageItemState() {
    for (const auto& dot : m_groupsPageItems) dot->SetState(m_showAttrIndex);
}

void PageTurner::Turn(std::int32_t by) {
    const std::int32_t page = m_showAttrIndex + by;
    // Only the end that lies ahead is checked. With 3 pages and the last one shown, +1 gives 3 and
    // is refused, while -1 gives 1 and moves.
    if (by < 0 ? page >= 0 : page < m_pageNum) AttrPageMoveTo(page);
}

// One page at a time, however far the wheel spins.
void PageTurner::OnWheel(float notches) {
    if (!m_bForceMove) Turn(notches > 0 ? -1 : 1);
}

void PageTurner::AttrPageMoveTo(std::int32_t index) {
    m_showAttrIndex = index;
    m_oldNormalizePos = m_scrollViewPage->HorizontalNormalizedPosition();
    // The scroll position runs from 0 at the first page to 1 at the last: page 2 of 5, counted
    // from 0, is 2 / 4 = 0.5. A single page would divide by zero, hence the test.
    m_nowNormalizePos = m_pageNum > 1 ? static_cast<float>(index) / static_cast<float>(m_pageNum - 1) : 0;
    m_bForceMove = true;
}

void PageTurner::OnUpdate() {
    constexpr float kMovesPerSecond = 3;
    if (!m_bForceMove) return;
    // The share done grows by 3 a second, so a slide takes about a third of a second: frames of
    // 0.02 s add 0.06 each.
    m_startMoveTime += GameTime::deltaTime * kMovesPerSecond;
    m_scrollViewPage->StopMovement();  // of an earlier drag
    m_scrollViewPage->SetHorizontalNormalizedPosition(VyxMath::Lerp(m_oldNormalizePos, m_nowNormalizePos, m_startMoveTime));
    if (m_startMoveTime < 1) return;
    m_bForceMove = false;
    // The next slide counts from 0 again.
    m_startMoveTime = 0;
    SetPageItemState();
}

void PageTurner::OnScrollBeginDrag(engine::PointerData&) { m_startDragPos = m_tfRoot->LocalPosition().x; }

void PageTurner::OnScrollEndDrag(engine::PointerData& data) {
    const engine::Vec2 way = data.position - data.pressPosition;
    const bool isAcross = std::abs(way.x) > std::abs(way.y);  // else the finger has drifted
    // Pages pulled to the right bring the previous one, to the left the next. A way of (30, 80) is
    // mostly upright and counts as no move.
    const float moved = isAcross ? m_tfRoot->LocalPosition().x - m_startDragPos : 0;
    if (moved > 0) Turn(-1);
    if (moved < 0) Turn(1);
    // Also needed when no page was turned: it slides the view back to the shown page, for instance
    // after a pull beyond the first one.
    if (m_pageNum > 1) AttrPageMoveTo(m_showAttrIndex);
}
