// The settings of a custom room: of one that is about to be made, or of the player's own. Members only look at them.
#pragma once
#include <map>

#include "match/CreateRoomSettingItem.h"
#include "match/CreateRoomSettingSelectTab.h"
#include "match/CreateRoomSettingUIRightParamItem.h"
#include "protocol/Match.h"
#include "ui/UISys.h"

class CreateRoomSettingUI : public UIWindowTpl<CreateRoomSettingUI> {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override { SetData(); }
    bool OnBackKey() override;  // closes the list first

private:
    void SetData();
    void OnRoomInfoChange();
    void OpenList(RoomSettingParamType type, engine::Vec3 place);
    void CloseList() { m_tfSelectContent->SetActive(false); }
    void OnClickValue(CreateRoomSettingSelectTab& tab);
    void OnClickCreate();
    net::CustomRoomUserParam Param() const;

    bool m_isOfRoom = false;  // else of one that is about to be made
    Ref<Label> m_textTitle, m_textRoomName;
    Ref<Node> m_tfParamSetting, m_itemSetting, m_tfSelectContent, m_itemSelect, m_tfParamSettingRight, m_itemSettingRight, m_goCanOperate;
    std::vector<Ref<CreateRoomSettingItem>> m_settingItemList;
    std::vector<Ref<CreateRoomSettingUIRightParamItem>> m_rightSettingItemList;
    std::map<RoomSettingParamType, std::uint32_t> m_paramDic;  // chosen from lists
    std::vector<Ref<CreateRoomSettingSelectTab>> m_selectTabList;
};
