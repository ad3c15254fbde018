/*
 * Shows one value of a setting as text and switches the marker on for the chosen one.
 */
#include "match/CreateRoomSettingSelectTab.h"

#include "engine/Label.h"

void CreateRoomSettingSelectTab::ScriptGenerator() {
    Bind(m_goGraph, "m_goGraph");
    Bind(m_textValue, "m_textValue");
}

void CreateRoomSettingSelectTab::Show(RoomSettingParamType type, std::uint32_t value, bool isChosen) {
    m_textValue->SetText(RoomSettings::Text(type, value));
    m_goGraph->SetActive(isChosen);
}
