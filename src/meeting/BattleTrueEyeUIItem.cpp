/*
 * Switches one view between its camera picture and a cover, of which exactly one is active after
 * each call.
 */
#include "BattleTrueEyeUIItem.h"

#include "engine/Image.h"

void BattleTrueEyeUIItem::ScriptGenerator() {
    Bind(m_goView, "m_goView");
    Bind(m_rawView, "m_goView/m_rawView");
    Bind(m_goBlock, "m_goBlock");
}
void BattleTrueEyeUIItem::SetView(std::shared_ptr<engine::Texture> texture) {
    SetViewHideState(false);
    m_rawView->SetTexture(std::move(texture));
}
void BattleTrueEyeUIItem::SetViewHideState(bool isHide) {
    m_goView->SetActive(!isHide);
    m_goBlock->SetActive(isHide);
}
