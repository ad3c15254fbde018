/*
 * A button with text and picture that runs whatever action SetData gave it last. The click handler
 * is added just once, so calling SetData again replaces the action instead of adding a second.
 */
#include "social/PlayerOperatorItem.h"

#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "ui/DSpriteHelper.h"

void PlayerOperatorItem::ScriptGenerator() {
    Bind(m_textFun, "m_textFun");
    m_imgBtn = m_go->Get<Image>();
    m_btnFun = m_go->Get<Button>();
    m_btnFun->OnClick().Add({this, &PlayerOperatorItem::OnClickBtn});
}

void PlayerOperatorItem::SetData(std::int32_t textId, std::string_view sprite, Action callBack) {
    DSpriteHelper::SetSprite(m_imgBtn, sprite);
    m_textFun->SetText(TextConfigMgr::Instance().GetText(textId));
    m_callBack = std::move(callBack);
}
// SetData must have supplied a callable action, as an empty std::function throws.
void PlayerOperatorItem::OnClickBtn() { m_callBack(); }
