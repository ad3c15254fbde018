/*
 * Fills one player's card from either a contact or an invitation. Both ways go through ShowCard,
 * which sets what the two sources share and keeps the role id and name for a later click on the
 * head; a contact adds the online state and the alias. ScriptGenerator has to run before any
 * filling, because the labels and child widgets are used without a check.
 */
#include "social/FriendItemBaseIno.h"

#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "engine/Format.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IChatUI.h"
#include "login/DataCenterSys.h"
#include "match/InviteData.h"
#include "progression/DivisionDataMgr.h"
#include "progression/DivisionStarNode.h"
#include "progression/PlayerHeadItem.h"
#include "social/FriendMgr.h"
#include "ui/DSpriteHelper.h"
#include "ui/UICommonCfg.h"

void FriendItemBaseIno::ScriptGenerator() {
    Bind(m_textLv, "m_textLv");
    Bind(m_textName, "Name/m_textName");
    Bind(m_textAliasName, "Name/m_textAliasName");
    Bind(m_textOnline, "m_textOnline");
    Bind(m_imgDuanWei, "m_tfDuanwei/m_imgDuanWei");
    Bind(m_textDuanWei, "m_tfDuanwei/m_textDuanWei");
    Bind(m_textStar, "m_tfDuanwei/m_tfStarNode/m_textStar");
    m_divisionStarNode = CreateWidget<DivisionStarNode>("m_tfDuanwei/m_tfStarNode");
    m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>("m_tfIcon");
    m_playerHeadItem->BinkAction({this, &FriendItemBaseIno::OnHeadClick});
}

void FriendItemBaseIno::InitCommData(const ContactsData& contact) {
    constexpr std::int32_t kTextInMatch = 20190022;
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    ShowCard(contact.baseData);
    // Being in a match wins over being online, so an online player in battle shows the match text.
    // Only a player who is neither gets the time since his last logout.
    m_textOnline->SetText(contact.IsInBattling() ? engine::Format("<color=#ffb933>{0}</color>", texts.GetText(kTextInMatch))
                          : contact.isOnline     ? engine::Format("<color=#b1f138>{0}</color>", texts.GetText(ID_LABEL_COMM_ONLINE))
                                                 : engine::Format("<color=#d0d0d0>{0}</color>", TimeUtil::GetRecentTimeString(contact.LastLogoutTime)));
    ShowOnLineText(true);
    // The alias shows only while the player is still a friend. Otherwise the label is set to
    // empty, so a reused card does not keep the alias of the player before.
    const bool hasAlias = !contact.AliasName.empty() && FriendMgr::Instance().IsFriend(contact.roleId);
    m_textAliasName->SetText(hasAlias ? "(" + contact.AliasName + ")" : "");
}

void FriendItemBaseIno::InitCommData(const InviteData& inviteData) { ShowCard(inviteData.BaseShowData); }
void FriendItemBaseIno::ShowOnLineText(bool isShow) { m_textOnline->Owner().SetActive(isShow); }

void FriendItemBaseIno::ShowCard(const net::CSRoleBaseShowData& card) {
    m_roleId = card.Uin;
    m_roleName = card.RoleName;
    m_playerHeadItem->SetValue(card);
    m_textName->SetText(card.RoleName);
    m_textLv->SetText(std::to_string(card.Level));
    for (const Ref<Label>& name : {m_textName, m_textAliasName}) UICommonCfg::SetVipNameColor(name, false, card.VIPLevel != 0, false);
    ShowDivision(card.DivisionID, card.Star);
}

void FriendItemBaseIno::ShowDivision(std::int32_t division, std::int32_t stars) {
    const DivisionDataMgr& divisions = DivisionDataMgr::Instance();
    const std::string icon = divisions.GetDivisionIconByID(division);
    m_imgDuanWei->Owner().SetActive(!icon.empty());
    if (!icon.empty()) DSpriteHelper::SetSprite(m_imgDuanWei, icon);
    m_textDuanWei->SetText(divisions.GetDivisonSubStageByID(division));
    // Without division settings for the season the stars are left as they were; icon and stage
    // name are already set by then.
    if (divisions.SeasonAwardCfg().DivisionCfgCnt <= 0) return;
    const bool isBest = divisions.CheckDivisionIsBest(division);
    // The best division has no fixed number of stars: one full star stands for all, and the label
    // counts them. With 12 stars there it shows 1 of 1 and "×12"; elsewhere the stars are drawn
    // against the division's total and the label is hidden.
    m_divisionStarNode->SetStar(isBest ? 1 : stars, isBest ? 1 : divisions.GetDivisionTotalStar(division));
    m_textStar->Owner().SetActive(isBest);
    m_textStar->SetText("×" + std::to_string(stars));
}

void FriendItemBaseIno::OnHeadClick() {
    const auto player = DataCenterSys::Instance().CurPlayerData();
    // A click on one's own head opens nothing, nor does any click while there is no current
    // player.
    if (player && m_roleId != player->roleid) GameEvent::Get<IChatUI>()->ShowPlayerDetail(m_roleId, m_roleName);
}
