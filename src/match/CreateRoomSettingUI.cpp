/*
 * Lets the player set up a custom room, or view and change the settings of the one he is in.
 * SetData fills both columns from the room or from the configured defaults. Picks from lists are
 * kept in m_paramDic, while the numbers on the right stay in their widgets. Param gathers both
 * into one message, which OnClickCreate sends. Nothing reaches the server before that.
 */
#include "match/CreateRoomSettingUI.h"

#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Label.h"
#include "events/IMatchLogic.h"
#include "login/DataCenterSys.h"
#include "match/MatchConfigMgr.h"
#include "match/MatchNetMgr.h"
#include "match/MatchSys.h"

static const RegisterWindow<CreateRoomSettingUI> registered;

namespace {

// The position here is also the index in m_settingItemList.
constexpr RoomSettingParamType kLists[] = {ResDef::Map, ResDef::WolfNum, ResDef::OutPlayerShowSide, ResDef::TaskProgressRefreshTime};

// Ties each number setting to its field in the message, so that SetData and Param can read and
// write through the same table. The index also picks the widget in m_rightSettingItemList.
constexpr std::pair<RoomSettingParamType, std::int32_t net::CustomRoomUserParam::*> kNumbers[] = {
    {ResDef::MeetingTalkTime, &net::CustomRoomUserParam::MeetingTalkTime},
    {ResDef::MeetingVoteTime, &net::CustomRoomUserParam::MeetingVoteTime},
    {ResDef::MeetingSummaryTime, &net::CustomRoomUserParam::MeetingSummaryTime},
    {ResDef::UrgentMeetingCDTime, &net::CustomRoomUserParam::UrgentMeetingCDTime},
    {ResDef::WolfKillCD, &net::CustomRoomUserParam::WolfKillCD},
};

// A setting without a configuration row starts at 0.
std::uint32_t DefaultOf(RoomSettingParamType type) {
    auto row = MatchConfigMgr::Instance().GetParamCfg(type);
    return row ? row->DefaultValue : 0;
}

std::uint32_t ValueOf(RoomSettingParamType type, const net::CustomRoomUserParam& param) {
    switch (type) {
        case ResDef::Map: return static_cast<std::uint32_t>(param.MapID);
        // The list works with hundredths of a wolf: 2 wolves become 200 here, and Param divides by
        // 100 again.
        case ResDef::WolfNum: return static_cast<std::uint32_t>(param.WolfCnt) * 100;
        case ResDef::OutPlayerShowSide: return param.OutPlayerShowSide;
        // Serves TaskProgressRefreshTime, the one remaining entry of kLists. A further list
        // setting needs its own case here and a line in Param.
        default: return param.TaskProgressRefreshType;
    }
}

}  // namespace

void CreateRoomSettingUI::ScriptGenerator() {
    BindClick("m_btnClose", &CreateRoomSettingUI::Close);
    Bind(m_textTitle, "m_textTitle");
    Bind(m_textRoomName, "m_textRoomName");
    Bind(m_tfParamSetting, "m_tfParamSetting");
    Bind(m_itemSetting, "m_tfParamSetting/m_itemSetting");
    Bind(m_tfSelectContent, "m_tfSelectContent");
    BindClick("m_tfSelectContent/m_btnNoSelect", &CreateRoomSettingUI::CloseList);
    Bind(m_itemSelect, "m_tfSelectContent/List/m_itemSelect");
    Bind(m_tfParamSettingRight, "m_tfParamSettingRight");
    Bind(m_itemSettingRight, "m_tfParamSettingRight/m_itemSettingRight");
    Bind(m_goCanOperate, "m_goCanOperate");
    BindClick("m_goCanOperate/m_btnCreate", &CreateRoomSettingUI::OnClickCreate);
    // Reset simply fills the window again: with the defaults before a room exists, with the room's
    // current settings inside one. Choices not yet sent are lost.
    BindClick("m_goCanOperate/m_btnReset", &CreateRoomSettingUI::SetData);
}

void CreateRoomSettingUI::RegisterEvent() { AddUIEvent(IMatchLogic_Event::OnRoomInfoChange, {this, &CreateRoomSettingUI::OnRoomInfoChange}); }

// A guest sees what the host changes. The host's own choices stay until he sends them.
void CreateRoomSettingUI::OnRoomInfoChange() {
    constexpr std::int32_t kTextLeaveFirst = 20580017;
    const MatchSys& match = MatchSys::Instance();
    // m_isOfRoom holds what SetData found, so a difference means the player has entered or left a
    // room since, and the window no longer fits.
    if (m_isOfRoom == match.IsInRoom()) {
        // The buttons tell whether the window was filled for someone who may edit. A guest who has
        // just become host still has them hidden, so SetData runs once more and unlocks the
        // settings.
        if (m_isOfRoom && !(m_goCanOperate->Active() && match.IsHost())) SetData();
        return;
    }
    if (match.IsInRoom() && !match.IsCustomRoom()) UISys::Mgr().ShowTipMsg(kTextLeaveFirst);  // a friend came into his party
    Close();
}

void CreateRoomSettingUI::SetData() {
    constexpr std::int32_t kTextCreate = 20580004, kTextSettings = 20580005;
    const MatchSys& match = MatchSys::Instance();
    const net::CustomRoomUserParam& current = match.RoomDirtyData().UserParam;
    const auto me = DataCenterSys::Instance().CurPlayerData();
    // Before a room exists anyone may edit; inside one only the host may.
    const bool inRoom = m_isOfRoom = match.IsInRoom(), canOperate = !inRoom || match.IsHost();
    m_textTitle->SetText(TextConfigMgr::Instance().GetText(inRoom ? kTextSettings : kTextCreate));
    m_textRoomName->SetText(inRoom ? match.GetCustomRoomName() : TextConfigMgr::Instance().GetText(ID_LABEL_CUSTOM_MATCH_ROOM_NAME, me->roleName));

    AdjustIconNum(m_settingItemList, std::size(kLists), m_tfParamSetting, m_itemSetting);
    for (std::size_t i = 0; i < std::size(kLists); ++i) {
        const RoomSettingParamType type = kLists[i];
        // Stores the value returned, not the one passed in: where 0 was replaced by the default,
        // m_paramDic must hold what the player sees.
        m_paramDic[type] =
            m_settingItemList[i]->InitSettingType(type, {this, &CreateRoomSettingUI::OpenList}, inRoom ? ValueOf(type, current) : DefaultOf(type), canOperate);
    }
    AdjustIconNum(m_rightSettingItemList, std::size(kNumbers), m_tfParamSettingRight, m_itemSettingRight);
    for (std::size_t i = 0; i < std::size(kNumbers); ++i)
        m_rightSettingItemList[i]->InitParam(kNumbers[i].first, inRoom ? static_cast<std::uint32_t>(current.*kNumbers[i].second) : DefaultOf(kNumbers[i].first),
                                             canOperate);
    // Hides both the create and the reset button from guests.
    m_goCanOperate->SetActive(canOperate);
}

void CreateRoomSettingUI::OpenList(RoomSettingParamType type, engine::Vec3 place) {
    m_tfSelectContent->SetActive(true);
    m_tfSelectContent->SetPosition(place);
    const std::vector<std::uint32_t> values = RoomSettings::Choices(type);
    // The tabs are reused for whichever setting is opened, so text, marker and click data are set
    // anew for each value.
    AdjustIconNum(m_selectTabList, static_cast<int>(values.size()), m_itemSelect->Parent(), m_itemSelect);
    for (std::size_t i = 0; i < values.size(); ++i) {
        m_selectTabList[i]->Show(type, values[i], values[i] == m_paramDic[type]);
        // OnClickValue reads these two back by position and type, so both places must change
        // together.
        m_selectTabList[i]->BindClickEvent({this, &CreateRoomSettingUI::OnClickValue}, type, values[i]);
    }
}

bool CreateRoomSettingUI::OnBackKey() {
    // Must be read before CloseList, as the result tells whether a list was open.
    const bool isOpen = m_tfSelectContent->Active();
    CloseList();
    return isOpen;
}

void CreateRoomSettingUI::OnClickValue(CreateRoomSettingSelectTab& tab) {
    const auto type = tab.EventParam1<RoomSettingParamType>();
    const auto value = m_paramDic[type] = tab.EventParam2<std::uint32_t>();
    CloseList();
    // Only the item of this setting is redrawn; the others and the numbers on the right keep their
    // unsent values.
    for (const auto& item : m_settingItemList)
        if (item->Type() == type) item->ShowValue(value);
}

// Needs SetData to have run: at() throws if a list setting has no entry yet, and the loop expects
// a widget for each number.
net::CustomRoomUserParam CreateRoomSettingUI::Param() const {
    net::CustomRoomUserParam param;
    param.MapID = static_cast<std::int32_t>(m_paramDic.at(ResDef::Map));
    param.WolfCnt = static_cast<std::int32_t>(m_paramDic.at(ResDef::WolfNum) / 100);
    param.OutPlayerShowSide = m_paramDic.at(ResDef::OutPlayerShowSide) != 0;
    param.TaskProgressRefreshType = static_cast<std::uint8_t>(m_paramDic.at(ResDef::TaskProgressRefreshTime));
    for (std::size_t i = 0; i < std::size(kNumbers); ++i) param.*kNumbers[i].second = static_cast<std::int32_t>(m_rightSettingItemList[i]->Value());
    return param;
}

void CreateRoomSettingUI::OnClickCreate() {
    // The same button serves both cases: inside a room it sends the changed settings, otherwise it
    // asks for a new custom room. Param is read before the window closes.
    if (MatchSys::Instance().IsInRoom()) MatchNetMgr::Instance().SetRoomUserParamReq(Param());
    else MatchNetMgr::Instance().ReqCreateRoom(net::MatchTypeCustom, Param());
    Close();
}
