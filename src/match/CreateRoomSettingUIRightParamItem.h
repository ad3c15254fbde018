// A setting of a custom room that is a number: moved by a slider, or a step at a time.
#pragma once
#include "match/RoomSettings.h"
#include "ui/UIWindowWidget.h"

class CreateRoomSettingUIRightParamItem : public UIWindowWidget {
public:
    // 0 stands for the default, except where it is a choice itself.
    void InitParam(RoomSettingParamType type, std::uint32_t curValue, bool canOperate);
    RoomSettingParamType Type() const { return m_curType; }
    std::uint32_t Value() const { return m_nowValue; }

protected:
    void ScriptGenerator() override;

private:
    void OnClickAdd();
    void OnClickReduct();
    void OnSlide(float part);
    void UpdateSlider();
    void ShowValue();
    Ref<Slider> m_sliderValue;
    Ref<Label> m_textValue, m_textName;
    Ref<Button> m_btnReduct, m_btnAdd;
    Ref<Image> m_imgIcon;
    RoomSettingParamType m_curType = ResDef::Map;
    std::uint32_t m_valueUnit = 0, m_nowValue = 0, m_minValue = 0, m_maxValue = 1;
    std::string m_unitName;
};
