/*
 * Shows one privilege as picture and text, with colours chosen by its type.
 */
#include "economy/VIPPrivilegeItem.h"

#include "engine/Image.h"
#include "engine/Label.h"
#include "resources/Progress.h"
#include "ui/DUIUitl.h"
#include "ui/UICommonCfg.h"

void VIPPrivilegeItem::ScriptGenerator() {
    Bind(m_imgPrivilege, "m_imgPrivilege");
    Bind(m_textPrivilege, "m_textPrivilege");
}

void VIPPrivilegeItem::UpdateUI(const ResDef::VipPrivilegeConfig& privilege) {
    constexpr std::uint32_t kNoAdverts = 1, kDailyGift = 4;
    UICommonCfg::SetSprite(m_imgPrivilege, privilege.Icon);
    m_textPrivilege->SetText(privilege.Desc);
    // Type 1 differs in both text and outline colour, type 4 only in text colour; other types
    // share the default pair.
    const char* color = privilege.Type == kNoAdverts ? "FEF624" : privilege.Type == kDailyGift ? "FEF61D" : "FFF6C0";
    m_textPrivilege->SetColor(UICommonCfg::ParseColor(color));
    DUIUitl::SetOutlineColor(&m_textPrivilege->Owner(), UICommonCfg::ParseColor(privilege.Type == kNoAdverts ? "710302" : "C80605"));
}
