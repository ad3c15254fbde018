/*
 * Shows one sprite for the page on display and another for any different page, as Init numbered
 * it.
 */
#include "social/FriendListPageStateItem.h"

#include "engine/Image.h"
#include "ui/DSpriteHelper.h"

void FriendListPageStateItem::ScriptGenerator() { Bind(m_imgState, "m_imgState"); }
void FriendListPageStateItem::SetState(std::int32_t shownPage) {
    DSpriteHelper::SetSprite(m_imgState, shownPage == m_curPage ? "hy_diandian_1" : "hy_diandian_2");
}
