/*
 * Keeps the link's receiver beside its text and passes each click on to it; without a receiver a
 * click does nothing.
 */
#include "VyxLinkText.h"

static const engine::RegisterComponent<VyxLinkText> registered;

void VyxLinkText::SetLinkInfo(std::string_view linkText, std::shared_ptr<IVyxLinkParam> linkParam) {
    m_param = std::move(linkParam);
    SetText(linkText);
}

void VyxLinkText::OnPointerClick(engine::PointerData&) {
    if (std::shared_ptr<IVyxLinkParam> param = m_param) param->LinkOnClick();  // which may set another
}
