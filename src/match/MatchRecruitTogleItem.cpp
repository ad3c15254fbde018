/*
 * Shows one chat channel as a named toggle within a group and keeps its chat type for the window
 * to read back.
 */
#include "match/MatchRecruitTogleItem.h"

#include "engine/Label.h"
#include "engine/Toggle.h"

void MatchRecruitTogleItem::ScriptGenerator() {
    m_toggle = m_go->Get<Toggle>();
    Bind(m_textIgnore, "m_textIgnore");
}

void MatchRecruitTogleItem::OnInit(const std::string& chatChannelName, Ref<engine::ToggleGroup> toggleGroup, std::int32_t chatType) {
    m_textIgnore->SetText(chatChannelName);
    m_toggle->SetGroup(toggleGroup);
    m_chatType = chatType;
    // World starts out chosen; other channels keep the state their toggle has.
    if (chatType == net::CS_CHAT_WORLD) m_toggle->SetIsOn(true);
}

bool MatchRecruitTogleItem::IsToggleOn() const { return m_toggle->IsOn(); }
