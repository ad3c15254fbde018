/*
 * Shows what the room is, lets the player pick one of five phrases and posts the picked one to a
 * chat channel through MatchSys. The phrase is kept and sent as its text id; the label only
 * mirrors it. OnInit has to run before a click, as it builds the phrase tabs and the channel
 * toggle. At the click the room's number and player count are read afresh from MatchSys, whereas
 * the kind of match is still the one given to OnInit.
 */
#include "match/MatchRecruitUI.h"

#include <algorithm>

#include "core/TextConfigMgr.h"
#include "engine/Label.h"
#include "engine/Toggle.h"
#include "login/DataCenterSys.h"
#include "match/MapConfigMgr.h"
#include "match/MatchSys.h"
#include "social/ChatConfigMgr.h"

static const RegisterWindow<MatchRecruitUI> registered;

void MatchRecruitUI::ScriptGenerator() {
    BindClick("m_btnClose", &MatchRecruitUI::Close);
    BindClick("m_btnSure", &MatchRecruitUI::OnClickSureBtn);
    Bind(m_goTabNode, "m_goTabNode");
    BindClick("m_goTabNode/m_btnTabMask", &MatchRecruitUI::OnClickChangeText);
    Bind(m_tfTabNode, "m_goTabNode/m_tfTabNode");
    BindClick("m_btnChangeText", &MatchRecruitUI::OnClickChangeText);
    BindClick("m_btnChangeText/m_btnXiala", &MatchRecruitUI::OnClickChangeText);
    Bind(m_textChangeName, "m_btnChangeText/m_textChangeName");
    Bind(m_groupToggleNode, "m_groupToggleNode");
    Bind(m_itemToggle, "m_groupToggleNode/m_itemToggle");
    Bind(m_textCnt, "room/m_textCnt");
    Bind(m_textMatchType, "room/m_textMatchType");
    Bind(m_textMap, "room/m_textMap");
}

void MatchRecruitUI::OnInit(std::int32_t matchType, std::int32_t cnt, std::int32_t map) {
    m_matchType = matchType;
    m_textMatchType->SetText(MatchSys::GetMatchTypeDesc(matchType));
    m_textCnt->SetText(engine::Format("{0}/{1}", cnt, MatchSys::GetMatchTypcMaxCnt(matchType)));
    const auto row = MapConfigMgr::Instance().GetMapConfig(map);
    // A map id without a row shows the name of the first map, so at least one map has to be
    // configured.
    m_textMap->SetText(row ? row->MapName : MapConfigMgr::Instance().GetFirstMapCfg()->MapName);
    SetPhrase(ID_LABEL_MATCH_RECRUIT_TEXT1);

    constexpr int kPhrases = 5;
    AdjustIconNum(m_RecruitTextList, kPhrases, m_tfTabNode);
    for (std::int32_t i = 0; i < kPhrases; ++i) {
        const auto& tab = m_RecruitTextList[static_cast<std::size_t>(i)];
        tab->UpdateTabName(TextConfigMgr::Instance().GetText(ID_LABEL_MATCH_RECRUIT_TEXT1 + i), true);
        // The phrases rely on five consecutive text ids: tab 0 carries the first id, tab 4 the
        // first plus 4. The id travels with the tab as its event parameter and comes back in
        // OnClickTab.
        tab->BindClickEvent({this, &MatchRecruitUI::OnClickTab}, ID_LABEL_MATCH_RECRUIT_TEXT1 + i);
    }
    AdjustIconNum(m_toggleItem, 1, m_groupToggleNode, m_itemToggle);
    m_toggleItem[0]->OnInit(ChatConfigMgr::Instance().GetChannelName(net::CS_CHAT_WORLD), m_groupToggleNode->Get<engine::ToggleGroup>(), net::CS_CHAT_WORLD);
}

void MatchRecruitUI::SetPhrase(std::int32_t textId) {
    m_textID = textId;
    m_textChangeName->SetText(TextConfigMgr::Instance().GetText(textId));
}

void MatchRecruitUI::OnClickTab(SwitchTabItem& tab) {
    SetPhrase(tab.EventParam1<std::int32_t>());
    // A tab can be clicked only while the list is open, so switching it here closes it.
    OnClickChangeText();
}

void MatchRecruitUI::OnClickSureBtn() {
    const auto chosen = std::ranges::find_if(m_toggleItem, [](const auto& item) { return item->IsToggleOn(); });
    const std::int32_t chatType = chosen == m_toggleItem.end() ? std::int32_t{net::CS_CHAT_WORLD} : (*chosen)->GetChatType();
    MatchSys& match = MatchSys::Instance();
    const auto me = DataCenterSys::Instance().CurPlayerData();
    if (!match.IsInRoom()) return UISys::Mgr().ShowTipMsg(ID_LABEL_MATCH_CANT_RECRUIT);  // it has ended meanwhile
    // The window stays open here. MatchSys closes it once the message is sent, and leaves it open
    // with a tip while the recruit interval still runs.
    if (me) match.SendTeamQuery(chatType, m_matchType, me->roleName, match.RoomDirtyData().RoomNo, m_textID, match.RoomDirtyData().PlayerCount);
}
