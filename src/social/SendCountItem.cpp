/*
 * Shows one amount as a button and changes its sprite when the chosen amount equals its own, so an
 * owner can tell a whole row the same number.
 */
#include "social/SendCountItem.h"

#include "engine/Image.h"
#include "engine/Label.h"
#include "ui/DSpriteHelper.h"

void SendCountItem::ScriptGenerator() {
    Bind(m_imgState, "m_imgState");
    Bind(m_textCount, "m_textCount");
}
void SendCountItem::Init(std::uint32_t count) {
    m_count = count;
    m_textCount->SetText(std::to_string(count));
}
void SendCountItem::SelectState(std::uint32_t chosenCount) { DSpriteHelper::SetSprite(m_imgState, chosenCount == m_count ? "lw_btn_nub2" : "lw_btn_nub1"); }
