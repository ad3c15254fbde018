/*
 * Shows a star as held or missing by changing its sprite.
 */
#include "progression/DivisionStarItem.h"

#include "engine/Image.h"
#include "ui/UISpriteHelper.h"

void DivisionStarItem::SetStarImage(bool isGet) { UISpriteHelper::SetSprite(m_imgStar, isGet ? "ty_icon_star" : "ty_icon_star_grey"); }
