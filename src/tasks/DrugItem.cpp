/*
 * Gives a shelf place its bottle's sprite and shows or hides that bottle, with m_isActive keeping
 * in step.
 */
#include "DrugItem.h"

#include "ui/DSpriteHelper.h"

void DrugItem::InitDrug(std::int32_t groupIndex) { DSpriteHelper::SetSprite(m_imgDrug, SpriteOf(groupIndex)); }
void DrugItem::Active(bool active) {
    m_isActive = active;
    m_imgDrug->Owner().SetActive(active);
}
