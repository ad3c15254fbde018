/*
 * Keeps the chat lines of a match by type and tells the UI through events when a list or a draft
 * changes. AddChatDic takes lines from two sources: the server's notifications, which bring back
 * the player's own words too, and system lines made here for meetings and votes. SayDraft empties
 * the draft at once, PutBack restores it when the sending fails, and NotifyBattleChat takes it out
 * again if the line turns up late.
 */
#include "BattleChatMgr.h"

#include <algorithm>

#include "Battle.h"
#include "BattleClient.h"
#include "BattleContext.h"
#include "core/Draft.h"
#include "core/TextConfigMgr.h"
#include "core/VyxUtil.h"
#include "events/IBattleUI.h"
#include "ui/UICommonCfg.h"
#include "ui/UISys.h"

namespace {

constexpr std::int32_t kTextBodyFound = 20530010, kTextUrgentMeeting = 20530012, kTextVoteProgress = 20530013, kTextVoteStarts = 20530014,
                       kTextVoteOver = 20530015, kTextOutSoFar = 20901017;

// The number of the player's seat, as a picture in the text.
std::string SeatBadge(std::uint32_t uin) {
    // Seat indexes start at 0 and badges at 1, so index 0 shows badge 1. This needs a running
    // match; the public methods that show badges check for one first.
    return UICommonCfg::GetRichIconName(UICommonCfg::GetPlayerSort(BattleContext::CurBattle()->GetPlayerSortIdx(uin) + 1));
}

// The no-break space keeps badge and name together at a line end. A uin without a player in the
// room yields the badge alone.
std::string BadgeAndName(std::uint32_t uin) {
    const auto player = BattleContext::CurBattle()->GetRoomPlayerInfoByUin(uin);
    return player ? engine::Format("{0}\u00A0{1}", SeatBadge(uin), player->m_baseShowData.RoleName) : SeatBadge(uin);
}

template <class... Args> std::string Text(std::int32_t id, const Args&... args) { return TextConfigMgr::Instance().GetText(id, args...); }

}  // namespace

void BattleChatMgr::RegCmdHandle() {
    BattleClient::Instance().RegCmdHandle({this, &BattleChatMgr::NotifyBattleChat});
    BattleClient::Instance().RegCmdHandle({this, &BattleChatMgr::BattleChatRes});
}

void BattleChatMgr::BattleChatReq(std::int32_t type, const std::string& text) {
    BattleClient::Instance().SendCSMsg(net::CSBattleChatReq{.Text = text, .ChatType = type});
}

void BattleChatMgr::SayDraft(std::int32_t type, const std::string& text) {
    // Must come before the send: a handler that runs within it may restore the draft, and a later
    // erase would lose the text again.
    drafts.erase(type);
    // Captures a copy of the text, not the caller's reference, because the answer may come after
    // this call has returned.
    const MsgHandler<net::CSBattleChatRes> answered(this, [=, this](CSMsgResult result, std::shared_ptr<const net::CSBattleChatRes> msg) {
        if (result != CSMsgResult::NoError || msg->Result.Ret != 0) PutBack(type, text);
    });
    const bool isSent = BattleClient::Instance().SendCSMsg(net::CSBattleChatReq{.Text = text, .ChatType = type}, answered, false);
    // The entry was erased above, so if one exists now, the handler has already put the text back.
    // A second PutBack would double it.
    if (!isSent && !drafts.contains(type)) PutBack(type, text);
}
// Unless it was heard, and only the answer is lost. What was typed meanwhile follows it.
void BattleChatMgr::PutBack(std::int32_t type, const std::string& text) {
    const Lines* lines = GetBattleChatList(type);
    if (lines && std::ranges::any_of(*lines, [&](const Line& line) { return line->m_isSelf && line->m_content == text; })) return;
    Draft::PutBack(drafts[type], text);
    // Remembered so that NotifyBattleChat can recognise the line if it arrives after all. There is
    // one such text for all types, so a later failure replaces it.
    m_givenBack = text;
    GameEvent::Get<IBattleUI>()->BattleDraftChg();
}

// Only reports the outcome to the player. The draft is handled by the handler that SayDraft passes
// along.
void BattleChatMgr::BattleChatRes(CSMsgResult result, std::shared_ptr<const net::CSBattleChatRes> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    if (msg->Result.Ret != 0) UISys::Mgr().ShowTipMsg(msg->Result);
    else GameEvent::Get<IBattleUI>()->BattleChatSendSuc();
}
void BattleChatMgr::NotifyBattleChat(CSMsgResult result, std::shared_ptr<const net::CSNotifyBattleChat> msg) {
    if (VyxUtil::CheckHaveError(result, msg) || msg->ChatItemData.Text.empty()) return;
    const std::int32_t type = msg->ChatItemData.ChatType;
    const auto line = std::make_shared<BattleChatData>(msg->ChatItemData);
    AddChatDic(type, line);
    // The line was heard although its text had been put back, so it leaves the draft and is not
    // said twice. An empty m_givenBack matches nothing, since empty texts have returned above.
    if (!line->m_isSelf || line->m_content != m_givenBack || !Draft::TakeAway(drafts[type], m_givenBack)) return;
    m_givenBack.clear();
    GameEvent::Get<IBattleUI>()->BattleDraftChg();
}

const BattleChatMgr::Lines* BattleChatMgr::GetBattleChatList(std::int32_t type) const {
    const auto found = m_chatDataDic.find(type);
    return found == m_chatDataDic.end() ? nullptr : &found->second;
}
void BattleChatMgr::ClearChatByType(std::int32_t type) {
    // Empties the list but keeps its entry, so a pointer from GetBattleChatList stays valid and
    // shows no lines.
    if (auto found = m_chatDataDic.find(type); found != m_chatDataDic.end()) found->second.clear();
}
void BattleChatMgr::AddChatDic(std::int32_t type, Line line) {
    constexpr std::size_t kLines = 30;
    Lines& lines = m_chatDataDic[type];
    // Meeting chat is not trimmed here and grows until it is cleared. Other lists stop at 31
    // lines: with 31 present, the oldest goes, 30 remain, and the new one makes 31.
    if (type != net::CS_BATTLE_CHAT_TYPE_MEETING && lines.size() > kLines) lines.pop_front();
    lines.push_back(std::move(line));
    GameEvent::Get<IBattleUI>()->MeetingChatChg();
}

// ---- the lines of the meeting itself

void BattleChatMgr::AddSystemLine(std::string text, std::vector<std::uint32_t> badges) {
    auto line = std::make_shared<BattleChatData>(std::move(text));
    line->AddPrama(std::move(badges));
    AddChatDic(net::CS_BATTLE_CHAT_TYPE_MEETING, std::move(line));
    GameEvent::Get<IBattleUI>()->MeetingChatChg();
}

void BattleChatMgr::StartMeetingMessage(const net::CSNotifyBattleMeeting& notify) {
    if (!BattleContext::CurBattle()) return;
    // Comes first, so that the others who are out are listed above the line that opens the
    // meeting.
    TellWhoIsOut(static_cast<std::uint32_t>(notify.DiedUin));
    if (notify.MeetingType == net::CS_BATTLE_MEETING_TYPE_URGENT)
        return AddSystemLine(Text(kTextUrgentMeeting, BadgeAndName(notify.SponsorsUin)), {notify.SponsorsUin});
    const auto died = static_cast<std::uint32_t>(notify.DiedUin);
    AddSystemLine(Text(kTextBodyFound, BadgeAndName(notify.SponsorsUin), BadgeAndName(died)), {notify.SponsorsUin, died});
}

// More may have fallen than the one who was found.
void BattleChatMgr::TellWhoIsOut(std::uint32_t found) {
    std::string names;
    std::vector<std::uint32_t> out;
    for (const auto& player : BattleContext::CurBattle()->GetAllRoomPlayerInfo()) {
        // Whoever was found is left out. With 7 and 9 dead and 9 found, the line names 7 alone;
        // with nobody else dead, no line is added.
        if (!player->m_isDead || player->m_uin.Uin == found) continue;
        names += (names.empty() ? "" : ", ") + BadgeAndName(player->m_uin.Uin);
        out.push_back(player->m_uin.Uin);
    }
    if (!out.empty()) AddSystemLine(Text(kTextOutSoFar, names), out);
}

void BattleChatMgr::VoteProgress(const std::vector<std::uint32_t>& voters, std::int32_t leftNum) {
    if (!BattleContext::CurBattle()) return;
    std::string badges;
    // One badge for each voter, in the order given, stands before the text with the number left.
    for (std::uint32_t uin : voters) badges += SeatBadge(uin);
    AddSystemLine(badges + Text(kTextVoteProgress, leftNum), voters);
}
void BattleChatMgr::StartVote() { AddSystemLine(Text(kTextVoteStarts)); }
void BattleChatMgr::EndVote() { AddSystemLine(Text(kTextVoteOver)); }
