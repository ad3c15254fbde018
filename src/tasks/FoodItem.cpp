/*
 * Keeps a bread's kind and line; InitFoodParam must run before SetImage, which draws by kind.
 */
#include "FoodItem.h"

#include "ui/DSpriteHelper.h"

void FoodItem::InitFoodParam(std::size_t index, std::size_t moveIndex) {
    m_index = index;
    m_moveIndex = moveIndex;
}
void FoodItem::SetImage() {
    // Kinds count from 0, pictures from 1: kind 0 shows icon_bread01.
    DSpriteHelper::SetSprite(m_imgBoard, "icon_bread0" + std::to_string(m_index + 1));
    m_go->SetSizeDelta(m_imgBoard->NativeSize());
}
