/*
 * Shows one setting with name, icon and value, and on a click hands its type and the place for the
 * list to the callback. The owner keeps the chosen value and sends it back through ShowValue.
 */
#include "match/CreateRoomSettingItem.h"

#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "match/MatchConfigMgr.h"
#include "ui/DSpriteHelper.h"

void CreateRoomSettingItem::ScriptGenerator() {
    BindClick("m_btnSelect", &CreateRoomSettingItem::OnClickSelect);
    Bind(m_textValue, "m_textValue");
    Bind(m_textName, "m_textName");
    Bind(m_tfContent, "m_tfContent");
    Bind(m_imgIcon, "m_imgIcon");
}

std::uint32_t CreateRoomSettingItem::InitSettingType(RoomSettingParamType type, OpenList callBack, std::uint32_t settingValue, bool canOperate) {
    constexpr std::int32_t kTextMap = 20580003;
    m_type = type;
    m_callBack = std::move(callBack);
    m_canOperate = canOperate;
    const auto row = MatchConfigMgr::Instance().GetParamCfg(type);
    m_imgIcon->Owner().SetActive(row && !row->Icon.empty());
    // An unknown setting gives 0 and leaves the texts as they were.
    if (!row) return 0;
    m_textName->SetText(type == ResDef::Map ? TextConfigMgr::Instance().GetText(kTextMap) : row->ParamName);
    // With a row default of 200, a passed 0 shows and returns 200; for OutPlayerShowSide 0 stays
    // 0.
    const std::uint32_t value = settingValue || type == ResDef::OutPlayerShowSide ? settingValue : row->DefaultValue;
    ShowValue(value);
    if (!row->Icon.empty()) DSpriteHelper::SetSprite(m_imgIcon, row->Icon);
    return value;
}

void CreateRoomSettingItem::ShowValue(std::uint32_t value) { m_textValue->SetText(RoomSettings::Text(m_type, value)); }

void CreateRoomSettingItem::OnClickSelect() {
    // Without permission the click does nothing, so guests can read but not change.
    if (m_canOperate) m_callBack(m_type, m_tfContent->Position());
}
