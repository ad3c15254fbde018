/*
 * Gives a loose bottle its kind and the picture that goes with it.
 */
#include "DrugMoveItem.h"

#include "ui/DSpriteHelper.h"

void DrugMoveItem::CopyMoveDrugParam(std::int32_t groupIndex) {
    m_targetGourpIndex = groupIndex;
    DSpriteHelper::SetSprite(m_imgDrug, DrugItem::SpriteOf(groupIndex));
}
