/*
 * Colours the badge and gives it the sprite of its number. `Init` leaves the number hidden, so
 * whoever wants it seen calls `ActiveNum(true)` afterwards.
 */
#include "progression/PlayerSortItem.h"

#include "engine/Image.h"
#include "ui/UICommonCfg.h"
#include "ui/UISpriteHelper.h"

void PlayerSortItem::ScriptGenerator() {
    Bind(m_imgBg, "m_imgBg");
    Bind(m_imgNum, "m_imgNum");
}

void PlayerSortItem::Init(std::int32_t sort, std::int32_t color) {
    m_imgBg->SetColor(UICommonCfg::GetPlayerSortColor(color));
    UISpriteHelper::SetSprite(m_imgNum, UICommonCfg::GetPlayerSort(sort));
    ActiveNum(false);
}

void PlayerSortItem::ActiveNum(bool active) { m_imgNum->Owner().SetActive(active); }
