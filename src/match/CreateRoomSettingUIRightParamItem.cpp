/*
 * Shows one numeric room setting and lets the player change it with a slider or two step buttons.
 * InitParam has to come first, as it fills the range, step and unit that the rest works with. A
 * button press changes m_nowValue and then moves the slider; a drag goes the other way, from the
 * slider to m_nowValue. Both end by showing the number.
 */
#include "match/CreateRoomSettingUIRightParamItem.h"

#include <algorithm>

#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/Number.h"
#include "engine/Slider.h"
#include "match/MatchConfigMgr.h"
#include "ui/DSpriteHelper.h"

void CreateRoomSettingUIRightParamItem::ScriptGenerator() {
    Bind(m_sliderValue, "m_sliderValue");
    m_sliderValue->OnChanged().Add({this, &CreateRoomSettingUIRightParamItem::OnSlide});
    Bind(m_textValue, "m_textValue");
    Bind(m_textName, "m_textName");
    Bind(m_imgIcon, "m_imgIcon");
    BindClick(m_btnReduct, "m_btnReduct", &CreateRoomSettingUIRightParamItem::OnClickReduct);
    BindClick(m_btnAdd, "m_btnAdd", &CreateRoomSettingUIRightParamItem::OnClickAdd);
}

void CreateRoomSettingUIRightParamItem::InitParam(RoomSettingParamType type, std::uint32_t curValue, bool canOperate) {
    m_curType = type;
    const auto row = MatchConfigMgr::Instance().GetParamCfg(type);
    Show(row && row->CanSet);
    if (!row || !row->CanSet) return;
    m_textName->SetText(row->ParamName);
    m_imgIcon->Owner().SetActive(!row->Icon.empty());
    if (!row->Icon.empty()) DSpriteHelper::SetSprite(m_imgIcon, row->Icon);
    m_valueUnit = row->unit;
    m_nowValue = curValue || row->ParamMin == 0 ? curValue : row->DefaultValue;
    m_minValue = row->ParamMin;
    // Keeps the range at least 1 wide, since UpdateSlider divides by it: with both ends at 5 the
    // maximum becomes 6.
    m_maxValue = std::max(row->ParamMax, row->ParamMin + 1);
    m_unitName = row->UintDesc;
    UpdateSlider();
    m_btnAdd->Owner().SetActive(canOperate);
    m_btnReduct->Owner().SetActive(canOperate);
    m_sliderValue->SetInteractable(canOperate);
    FindChild("m_sliderValue/Knob")->SetActive(canOperate);
}

void CreateRoomSettingUIRightParamItem::UpdateSlider() {
    const std::uint32_t value = m_nowValue = std::clamp(m_nowValue, m_minValue, m_maxValue);
    // In a range of 10 to 20 the value 13 puts the slider at 0.3.
    m_sliderValue->SetValue(static_cast<float>(value - m_minValue) / static_cast<float>(m_maxValue - m_minValue));
    m_nowValue = value;  // which the slider has rounded
    ShowValue();
}
void CreateRoomSettingUIRightParamItem::ShowValue() { m_textValue->SetText(std::to_string(m_nowValue) + m_unitName); }

void CreateRoomSettingUIRightParamItem::OnClickAdd() {
    // The step is cut to what is left, so the unsigned value can't pass the maximum: at 18 of 20 a
    // step of 5 adds 2.
    m_nowValue += std::min(m_valueUnit, m_maxValue - m_nowValue);
    UpdateSlider();
}
void CreateRoomSettingUIRightParamItem::OnClickReduct() {
    m_nowValue -= std::min(m_valueUnit, m_nowValue - m_minValue);
    UpdateSlider();
}
void CreateRoomSettingUIRightParamItem::OnSlide(float part) {
    // Halves go to the even number: from 5 to 15 a part of 0.25 gives 2.5, so 2, and the value 7.
    m_nowValue = m_minValue + engine::ToInteger<std::uint32_t>(engine::RoundHalfEven(double{part} * (m_maxValue - m_minValue)));
    ShowValue();
}
