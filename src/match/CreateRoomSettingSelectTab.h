// A value to choose for a setting.
#pragma once
#include "match/RoomSettings.h"
#include "ui/UIEventItem.h"

class CreateRoomSettingSelectTab : public UIEventItem<CreateRoomSettingSelectTab> {
public:
    void Show(RoomSettingParamType type, std::uint32_t value, bool isChosen);

protected:
    void ScriptGenerator() override;

private:
    Ref<Node> m_goGraph;
    Ref<Label> m_textValue;
};
