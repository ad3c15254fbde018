/*
 * Shows one server as a row, and the role's level if the account has a role there.
 */
#include "SvrSelectItem.h"

#include "DataCenterSys.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "ui/DSpriteHelper.h"
#include "ui/LocalizationManager.h"

void SvrSelectItem::ScriptGenerator() {
    Bind(m_goSelectNode, "m_selectNode");
    Bind(m_goNoSelectNode, "m_noSelectNode");
    Bind(m_textSvrName, "m_textSvrName");
    Bind(m_imgSvrState, "m_imgSvrState");
    // Found first, because the level label is looked up beneath it.
    m_rectLevelLayout = m_go->FindDeep("m_rectLevelLayout");
    m_textHeroLv = m_rectLevelLayout->Get<Label>("m_textHeroLv");
}

void SvrSelectItem::UpdateUI(const WorldInfo& world) {
    m_textSvrName->SetText(world.name);
    DSpriteHelper::SetSprite(m_imgSvrState, world.StateIconName());
    const std::optional<AccoundLoginInfo> role = DataCenterSys::Instance().DirMgr().GetAccoundSvrLoginInfo(world.world_id);
    // Switched both ways each time, since a reused row may still hold the level of another
    // server's role.
    m_rectLevelLayout->SetActive(role.has_value());
    if (!role) return;
    m_textHeroLv->SetText(std::to_string(role->m_playerLevel));
    // In English the number goes behind its siblings; the rebuild afterwards takes in the new
    // order and text width.
    if (LocalizationManager::Instance().CurrentLanguageType() == ResDef::RES_LANGUAGE_TYPE_EN) m_textHeroLv->Owner().SetAsLastSibling();
    engine::Layout::Rebuild(m_rectLevelLayout);
}

void SvrSelectItem::SetState(bool selected) {
    m_goSelectNode->SetActive(selected);
    m_goNoSelectNode->SetActive(!selected);
}
