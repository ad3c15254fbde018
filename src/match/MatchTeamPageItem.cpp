/*
 * Fills one row of the team list from a contact and keeps it current. Init draws the whole row and
 * ends in the online or the offline look. News about friends and the end of the cooldown come back
 * through Init as well, so the row is rebuilt from m_data and m_tabType instead of being patched.
 * A press on invite or follow sends its request, has MatchSys note the time under the contact's
 * uin, and starts the timer that will redraw the row. Because the cooldown is kept there and not
 * in the row, a redraw finds it again.
 */
#include "match/MatchTeamPageItem.h"

#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/ICommUI.h"
#include "events/IFriendUI.h"
#include "match/MatchNetMgr.h"
#include "match/MatchSys.h"
#include "progression/DivisionDataMgr.h"
#include "progression/PlayerHeadItem.h"
#include "resources/ParamConfigMgr.h"
#include "social/FriendMgr.h"
#include "social/PlayerOperatorParam.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"

void MatchTeamPageItem::ScriptGenerator() {
    Bind(m_tfBaseInfo, "m_tfBaseInfo");
    Bind(m_textName, "Name/m_textName");
    Bind(m_textAliasName, "Name/m_textAliasName");
    Bind(m_imgIcon, "State/m_imgIcon");
    Bind(m_textDivision, "State/m_textDivision");
    Bind(m_textFriendType, "State/m_textFriendType");
    Bind(m_textPlayerCnt, "State/m_textPlayerCnt");
    BindClick(m_btnInvite, "m_btnInvite", &MatchTeamPageItem::OnClickInviteBtn);
    Bind(m_imgInvite, "m_btnInvite/m_imgInvite");
    BindClick(m_btnFollow, "m_btnFollow", &MatchTeamPageItem::OnClickFollowBtn);
    Bind(m_imgFollow, "m_btnFollow/m_imgFollow");
    Bind(m_imgCD, "m_imgCD");
    Bind(m_goOnLine, "m_goOnLine");
    Bind(m_textonline, "m_goOnLine/m_textonline");
    m_baseIno = CreateWidgetByType<PlayerHeadItem>(m_tfBaseInfo);
    m_baseIno->BinkAction({this, &MatchTeamPageItem::OnClickHead});
}

void MatchTeamPageItem::RegisterEvent() { AddUIEvent(IFriendUI_Event::UpdateFriendData, {this, &MatchTeamPageItem::OnFriendData}); }
// The timer calls back into this item, so it must not outlive it.
void MatchTeamPageItem::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_cDTimer); }

// Needs a contact that is not null, as it is read at once. SetCDImg hands in m_data itself; the
// parameter is a copy of the pointer, so moving it back is harmless. A timer left from an earlier
// contact is not stopped here: when it fires, it merely redraws the present one.
void MatchTeamPageItem::Init(std::shared_ptr<ContactsData> contact, FriendUITabType tabType) {
    m_data = std::move(contact);
    m_tabType = tabType;
    m_baseIno->SetValue(*m_data);
    DivisionDataMgr& divisions = DivisionDataMgr::Instance();
    const std::string icon = divisions.GetDivisionIconByID(m_data->DivisionID);
    // A division without an icon hides the node, or the picture set for an earlier contact would
    // stay.
    m_imgIcon->Owner().SetActive(!icon.empty());
    if (!icon.empty()) DSpriteHelper::SetSprite(m_imgIcon, icon);
    m_textDivision->SetText(divisions.GetDivisonSubStageByID(m_data->DivisionID));
    m_textName->SetText(m_data->roleName);
    const bool isFriend = FriendMgr::Instance().IsFriend(m_data->roleId);
    // A friend with the alias "Bo" reads "(Bo)". Everybody else gets an empty text, which also
    // clears what the row showed before.
    m_textAliasName->SetText(isFriend && !m_data->AliasName.empty() ? "(" + m_data->AliasName + ")" : "");
    for (const Ref<Label>& name : {m_textName, m_textAliasName}) UICommonCfg::SetVipNameColor(name, false, m_data->baseData.VIPLevel != 0, false);
    ShowFriendType();
    m_data->isOnline ? ShowOnline() : ShowOffline();
}

void MatchTeamPageItem::ShowFriendType() {
    m_textFriendType->Owner().SetActive(m_tabType == FriendUITabType::ALL);
    // Friendship is asked first, so a friend who also played recently counts as a friend. Who is
    // neither gets type 0. The text is set on every tab, though it is only visible on the one for
    // all.
    const std::int32_t type = FriendMgr::Instance().IsFriend(m_data->roleId)       ? net::InviteTypeFriend
                              : FriendMgr::Instance().IsRecentGame(m_data->roleId) ? net::InviteTypeRecentGame
                                                                                   : 0;
    m_textFriendType->SetText(MatchSys::InviteTypeText(type, MatchSys::GetInviteDesc(type)));
}

// What cannot be used is hidden as well as greyed. With can set, this also takes back the grey and
// the lock that a cooldown left on the button.
void MatchTeamPageItem::ShowButton(const Ref<Button>& button, const Ref<Image>& image, bool can) {
    DSpriteHelper::SetGray(image, !can);
    button->SetInteractable(can);
    button->Owner().SetActive(can);
}

// The order matters: ShowButton lights whatever is possible, and the cooldown at the end greys it
// again. The other way round a resting button would look and act ready.
void MatchTeamPageItem::ShowOnline() {
    const MatchSys& match = MatchSys::Instance();
    const bool canInvite = match.CanInvite(*m_data), canFollow = match.CanFollow(*m_data);
    ShowButton(m_btnInvite, m_imgInvite, canInvite);
    ShowButton(m_btnFollow, m_imgFollow, canFollow);
    m_imgCD->Owner().SetActive(false);
    // The state text is shown only when neither button is there.
    m_goOnLine->SetActive(!canInvite && !canFollow);

    const bool inRoom = m_data->IsInRoom() || m_data->IsInMatching();
    m_textPlayerCnt->Owner().SetActive(inRoom);
    // What kind of room it is nobody tells; more players than a party has are in a custom room.
    const std::int32_t party = MatchSys::GetMatchTypcMaxCnt(net::MatchTypeMatch);
    const std::int32_t seats = m_data->roomPlayerCnt > party ? MatchSys::GetMatchTypcMaxCnt(net::MatchTypeCustom) : party;
    m_textPlayerCnt->SetText(engine::Format("{0}/{1}", m_data->roomPlayerCnt, seats));
    // The first state that holds wins: a room before matching, matching before a battle, and plain
    // online when none of them holds.
    const std::int32_t status = m_data->IsInRoom()       ? ID_LABEL_MATCH_TEAM_IN_ROOM
                                : m_data->IsInMatching() ? ID_LABEL_MATCH_MATCHING
                                : m_data->IsInBattling() ? ID_LABEL_MATCH_BATTLEING
                                                         : ID_LABEL_COMM_ONLINE;
    // Green is for somebody in the player's own room. All other states, plain online included, are
    // written in red.
    const bool isMate = status != ID_LABEL_COMM_ONLINE && match.IsInMyRoom(m_data->uin);
    m_textonline->SetText(engine::Format("<color=#{0}>{1}</color>", isMate ? "00FF00" : "FF4A4A", TextConfigMgr::Instance().GetText(status)));

    float left = 0;
    // Asked only if a button is visible. The timer gets what is left and not the full length: a
    // row redrawn with 3 seconds to go rests for 3 more.
    if ((canInvite || canFollow) && match.IsInInviteCd(left, m_data->uin, TimeUtil::GetServerSeconds(), false)) {
        for (const Ref<Image>& image : {m_imgInvite, m_imgFollow}) DSpriteHelper::SetGray(image, true);
        for (const Ref<Button>& button : {m_btnInvite, m_btnFollow}) button->SetInteractable(false);
        Rest(left);
    }
}

// The grey and the lock of the buttons are left as they are, since ShowOnline sets both anew
// before they can be seen again.
void MatchTeamPageItem::ShowOffline() {
    m_goOnLine->SetActive(true);
    m_imgCD->Owner().SetActive(false);
    m_btnInvite->Owner().SetActive(false);
    m_btnFollow->Owner().SetActive(false);
    m_textPlayerCnt->Owner().SetActive(false);
    m_textonline->SetText(engine::Format("<color=#cbb88a>{0}</color>", TimeUtil::GetRecentTimeString(m_data->LastLogoutTime)));
}

// The former timer goes first, so that only one runs for the row and an older one cannot redraw it
// early. When time is up, SetCDImg runs Init, which asks MatchSys again and lights the buttons.
void MatchTeamPageItem::Rest(float seconds) {
    m_imgCD->Owner().SetActive(true);
    GameTimerMgr::Instance().DestroyTimer(m_cDTimer);
    m_cDTimer = GameTimerMgr::Instance().CreateOnceTimer("MatchTeamPageItem", seconds, {this, &MatchTeamPageItem::SetCDImg});
}

// The event does not say whom it concerns, so each row looks up its own contact. If none is found
// the row stays as it is; a row that was never filled has nothing to look up.
void MatchTeamPageItem::OnFriendData() {
    if (!m_data) return;
    if (auto contact = FriendMgr::Instance().GetFriendByRoleId(m_data->roleId)) Init(contact, m_tabType);
}

void MatchTeamPageItem::OnClickHead() {
    if (!m_data) return;
    auto param = std::make_shared<PlayerOperatorParam>();
    param->m_uin = m_data->uin;
    param->m_name = m_data->roleName;
    param->m_operatorType = PlayerOperator::TeamList;
    param->m_baseData = m_data->baseData;
    param->m_pos = m_tfBaseInfo->Position();
    GameEvent::Get<ICommUI>()->ShowPlayerOperatorPanel(param);
}

// Only the answer counts here, the time left is dropped. It reads the same server clock that
// OnAsked writes with. The callers check m_data before.
bool MatchTeamPageItem::IsResting() const {
    float left = 0;
    return MatchSys::Instance().IsInInviteCd(left, m_data->uin, TimeUtil::GetServerSeconds(), true);
}

// The time is noted first, as IsResting and ShowOnline go by it. Only the pressed button turns
// grey at once; a press on the other is stopped by IsResting, and a redraw during the cooldown
// greys both.
void MatchTeamPageItem::OnAsked(const Ref<Button>& button, const Ref<Image>& image) {
    MatchSys::Instance().AddInviteJoinCdData(m_data->uin, TimeUtil::GetServerSeconds());
    DSpriteHelper::SetGray(image, true);
    button->SetInteractable(false);
    Rest(ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::InviteCD));
}

// The rest begins with the sending and does not wait for an answer.
void MatchTeamPageItem::OnClickInviteBtn() {
    if (!m_data || IsResting()) return;
    MatchNetMgr::Instance().ReqInvite(m_data->uin, MatchSys::InviteTypeOf(m_data->roleId));
    OnAsked(m_btnInvite, m_imgInvite);
}

// Shares its cooldown with the invitation, because both are noted under the same uin.
void MatchTeamPageItem::OnClickFollowBtn() {
    if (!m_data || IsResting()) return;
    MatchNetMgr::Instance().ReqApplyJoinRoom(m_data->uin);
    OnAsked(m_btnFollow, m_imgFollow);
}
