/*
 * Turns a protocol award entry into an icon, a name and a number with thousands grouped:
 * BootyHelper resolves the entry, and Init writes the result into widgets that ScriptGenerator
 * must have bound before.
 */
#include "economy/AdFreeBoxAwardItem.h"

#include "core/TextConfigMgr.h"
#include "economy/BootyHelper.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "ui/UICommonCfg.h"

void AdFreeBoxAwardItem::ScriptGenerator() {
    Bind(m_imgIcon, "m_imgIcon");
    Bind(m_textName, "m_textName");
    Bind(m_textNum, "m_textName/m_textNum");
}

void AdFreeBoxAwardItem::Init(const net::CSBootyAwardItem& award) {
    const BootyBaseShowData data = BootyHelper::GetBaseShowData(award);
    UICommonCfg::SetSprite(m_imgIcon, data.Icon);
    m_textName->SetText(data.ItemName);
    m_textNum->SetText("×" + TextConfigMgr::Instance().GetThousandFormatStr(static_cast<std::uint64_t>(data.Num)));
}
