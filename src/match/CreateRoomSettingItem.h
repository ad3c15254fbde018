// A setting of a custom room that is chosen from a list.
#pragma once
#include "match/RoomSettings.h"
#include "ui/UIWindowWidget.h"

class CreateRoomSettingItem : public UIWindowWidget {
public:
    using OpenList = Handler<RoomSettingParamType, engine::Vec3>;  // with the place for the list

    // Gives the value that it shows. 0 stands for the default, except where it is a choice itself.
    std::uint32_t InitSettingType(RoomSettingParamType type, OpenList callBack, std::uint32_t settingValue, bool canOperate);
    void ShowValue(std::uint32_t value);
    RoomSettingParamType Type() const { return m_type; }

protected:
    void ScriptGenerator() override;

private:
    void OnClickSelect();
    Ref<Label> m_textValue, m_textName;
    Ref<Node> m_tfContent;
    Ref<Image> m_imgIcon;
    OpenList m_callBack;
    RoomSettingParamType m_type = ResDef::Map;
    bool m_canOperate = false;
};
