/*
 * Draws one row of the waiting list. Init keeps the entry it is given, so RefreshSelect can later
 * move the selection mark by uin alone, without the row being filled again.
 */
#include "match/MatchInviteUIItem.h"

#include "engine/Image.h"
#include "engine/Label.h"
#include "match/MatchSys.h"
#include "progression/PlayerHeadItem.h"
#include "ui/DSpriteHelper.h"

void MatchInviteUIItem::ScriptGenerator() {
    Bind(m_tfBaseInfo, "m_tfBaseInfo");
    Bind(m_goInvite, "m_goInvite");
    Bind(m_textInviteType, "m_goInvite/m_textInviteType");
    Bind(m_textTeamNum, "m_goInvite/m_textTeamNum");
    Bind(m_imgSelect, "m_imgSelect");
    m_baseIno = CreateWidgetByType<PlayerHeadItem>(m_tfBaseInfo);
}

void MatchInviteUIItem::Init(std::shared_ptr<const InviteData> data, std::uint32_t curSelectUin) {
    m_data = std::move(data);
    // Must follow the assignment above, since RefreshSelect hides the mark while the row has no
    // entry.
    RefreshSelect(curSelectUin);
    m_baseIno->SetValue(m_data->BaseShowData);
    m_textTeamNum->Owner().SetActive(m_data->CurNum != 0);
    // Any kind other than a custom room takes the seats of a normal match. With 3 present and 5
    // seats the label reads 3/5; with nobody counted it is hidden.
    const std::int32_t seats = MatchSys::GetMatchTypcMaxCnt(m_data->matchType == net::MatchTypeCustom ? net::MatchTypeCustom : net::MatchTypeMatch);
    m_textTeamNum->SetText(engine::Format("{0}/{1}", m_data->CurNum, seats));
    m_textInviteType->SetText(MatchSys::InviteTypeText(m_data->m_inviteType, MatchSys::GetInviteDesc(m_data->m_inviteType)));
}

void MatchInviteUIItem::RefreshSelect(std::uint32_t uin) {
    m_imgSelect->Owner().SetActive(m_data != nullptr);
    if (m_data) DSpriteHelper::SetSprite(m_imgSelect, uin == m_data->Uin ? "zd_btn_xuanzhong" : "zd_btn_xuanzhong_n");
}
