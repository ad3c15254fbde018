/*
 * Runs one player's card: name and marks, the votes against him, the offer to vote for him, and
 * his voice. Init ties the card to a player and redraws it; the page calls it again on data
 * changes, perhaps with another player. UI events reach every card, so most handlers first compare
 * the uin with their own through IsOf. A vote takes two touches: the background brings up the
 * buttons, then OK sends the request, and GetRefusal is asked both times.
 */
#include "MeetingVoteItem.h"

#include <algorithm>

#include "MicItem.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/BattleMeetingSys.h"
#include "battle/RealTimeTalkMgr.h"
#include "core/GameTime.h"
#include "core/TextConfigMgr.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/LayoutGroup.h"
#include "events/IBattleUI.h"
#include "events/ICommUI.h"
#include "match/MicFrames.h"
#include "progression/PlayerHeadItem.h"
#include "progression/PlayerSortItem.h"
#include "progression/SettingNetMgr.h"
#include "social/PlayerOperatorParam.h"
#include "social/SendGiftUI.h"
#include "ui/AudioSys.h"
#include "ui/UICommonCfg.h"
#include "ui/UISpriteHelper.h"
#include "ui/UISys.h"

namespace {

void PlayTap() { AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::VoteSlectPlayerSoundId); }

}  // namespace

void MeetingVoteItem::ScriptGenerator() {
    BindClick("m_btnBg", &MeetingVoteItem::OnClickBgBtn);
    Bind(m_imgBg, "m_btnBg/m_imgBg");
    Bind(m_tfHead, "m_tfHead");
    Bind(m_tfSort, "m_tfSort");
    Bind(m_goDead, "m_goDead");
    Bind(m_goInfo, "m_goInfo");
    Bind(m_textName, "m_goInfo/Name/m_textName");
    // The image on the label's own node is the ground behind the name; ShowMarks turns it on for
    // dark text.
    m_imgName = m_textName->Owner().Get<Image>();
    Bind(m_goVoters, "m_goInfo/m_goVoters");
    Bind(m_goSelf, "m_goInfo/m_goSelf");
    Bind(m_goVoted, "m_goInfo/m_goVoted");
    Bind(m_goVoteBtn, "m_goVoteBtn");
    BindClick("m_goVoteBtn/m_btnOk", &MeetingVoteItem::OnClickOkBtn);
    BindClick("m_goVoteBtn/m_btnNo", &MeetingVoteItem::OnClickNoBtn);
    Bind(m_goSender, "m_goSender");
    Bind(m_goVoice, "m_goVoice");
    Bind(m_tfMic, "m_goVoice/m_tfMic");
    Bind(m_goOffline, "m_goOffline");
    Bind(m_goLeft, "m_goLeft");
    Bind(m_imgShield, "m_imgShield");
    Bind(m_imgSex, "m_imgSex");
    Bind(m_goAction, "m_goAction");
    BindClick("m_goAction/m_btnLike", &MeetingVoteItem::OnClickLikeBtn);
    BindClick("m_goAction/m_btnFlower", &MeetingVoteItem::OnClickFlowerBtn);
    BindClick("m_goAction/m_btnShieldVoice", &MeetingVoteItem::OnClickShieldVoiceBtn);
    Bind(m_imgShieldVoice, "m_goAction/m_btnShieldVoice/m_imgShieldVoice");
    Bind(m_textShieldVoice, "m_goAction/m_btnShieldVoice/m_textShieldVoice");
}

void MeetingVoteItem::BindMemberProperty() {
    // Read before Init first narrows the node. Read later, it would give the width of some name
    // instead of the room there is.
    m_nameRoom = m_textName->Owner().Width();
    m_headItem = CreateWidgetByType<PlayerHeadItem>(m_tfHead);
    m_headItem->ActiveSex(false);
    m_headItem->BinkAction({this, &MeetingVoteItem::OnClickHeadBtn});
    m_sortItem = CreateWidgetByType<PlayerSortItem>(m_tfSort);
    m_horizontalLayout = m_goVoters->Get<engine::HorizontalGroup>();
    for (const Ref<Node>& mark : {m_goSender, m_goOffline, m_goVoice, m_goAction, m_goLeft, m_goVoted, m_goDead}) mark->SetActive(false);
    // No player is set yet, so m_uin is still 0 here.
    ShowVoteBtn(false);
}

void MeetingVoteItem::RegisterEvent() {
    AddUIEvent(IBattleUI_Event::PlayerStartTalk, {this, &MeetingVoteItem::PlayerStartTalk});
    AddUIEvent(IBattleUI_Event::PlayerOverTalk, {this, &MeetingVoteItem::PlayerOverTalk});
    AddUIEvent(IBattleUI_Event::ClickVoteItem, {this, &MeetingVoteItem::ClickVoteItem});
    AddUIEvent(IBattleUI_Event::StopAllPlayerTalk, {this, &MeetingVoteItem::StopAllPlayerTalk});
    AddUIEvent(IBattleUI_Event::ClickVoterHead, {this, &MeetingVoteItem::ClickVoterHead});
    AddUIEvent(IBattleUI_Event::VoteSuc, {this, &MeetingVoteItem::VoteSuc});
    AddUIEvent(IBattleUI_Event::RefreshPlayerVoiceState, {this, &MeetingVoteItem::InitShieldVoice});
}

// False until Init has set a player, so handlers that ask it first may then use m_battlePlayer
// without a check of their own.
bool MeetingVoteItem::IsOf(std::uint32_t uin) const { return m_battlePlayer && m_battlePlayer->m_uin.Uin == uin; }

// ---- the player

void MeetingVoteItem::Init(const Ref<BattlePlayerInfo>& info) {
    // Cards are handed out by position in the list, so a death can move another player onto this
    // one. If it showed uin 7 and now gets 9, the speaking mark and an open vote offer must go; if
    // it gets 7 again, both stay.
    const bool isOther = m_uin != info->m_uin.Uin;
    if (isOther) SetSpeaking(false);
    m_battlePlayer = info;
    m_uin = info->m_uin.Uin;
    m_textName->SetText(info->m_baseShowData.RoleName);
    // The node shrinks to the name but never grows past its first width: with room for 160, a name
    // of 90 takes 90 and one of 220 takes 160.
    m_textName->Owner().SetWidth(std::min(m_textName->PreferredWidth(), m_nameRoom));
    // The rest reads the battle without checking, ShowMarks above all.
    if (!BattleContext::CurBattle()) return;
    ShowVoteBtn(!isOther && m_goVoteBtn->Active());  // a vote is for whom it was offered
    ShowMarks();
    InitShieldVoice();
    Refresh();
    ShowMic();
}

// Needs both a battle and m_battlePlayer; Init, its caller, has made sure of them. It sets the
// tags that ShowVoters later reads to choose its layout, so it has to run before Refresh.
void MeetingVoteItem::ShowMarks() {
    const auto battle = BattleContext::CurBattle();
    const BattlePlayerInfo& player = *m_battlePlayer;
    const BattleMeetingSys& meeting = battle->MeetingSys();
    // Wolves are marked only when the meeting gives the local player the wolf sign; otherwise a
    // living wolf's name is white like the rest. Death comes first: a dead wolf's name is grey,
    // not red.
    const bool isKnownWolf = meeting.CurPlayerIsWolfSign() && player.m_side == net::CS_PLAYER_SIDE_WOLF;
    m_textName->SetColor(UICommonCfg::ParseColor(player.m_isDead ? "616161" : isKnownWolf ? "D34343" : "FFFFFF"));
    m_imgName->SetEnabled(player.m_isDead || isKnownWolf);  // dark colours need a light ground
    UISpriteHelper::SetSprite(m_imgSex, UICommonCfg::GetSexIcon(player.m_baseShowData.Sex));
    UISpriteHelper::SetSprite(m_imgBg, player.m_isDead ? "hy_mc_wumiaobian" : "hy_mc");
    m_imgBg->SetColor(UICommonCfg::GetPlayerSortColor(player.m_color));
    m_goDead->SetActive(player.m_isDead);
    m_goSelf->SetActive(IsOf(BattleContext::CtrlUin.Uin));
    // Death outranks both tags. A living player who is offline and has left shows both.
    m_goOffline->SetActive(player.m_isOutLine && !player.m_isDead);
    m_goLeft->SetActive(player.m_isLeaveRoom && !player.m_isDead);

    UISpriteHelper::SetGray(m_tfHead, player.m_isDead);
    m_headItem->SetValue(player.m_baseShowData);
    m_sortItem->Init(battle->GetPlayerSortIdx(m_uin) + 1, player.m_color);
    m_sortItem->ActiveNum(true);
}

// ---- the votes

void MeetingVoteItem::Refresh() {
    const auto battle = BattleContext::CurBattle();
    if (!m_battlePlayer || !battle) return;
    const BattleMeetingSys& meeting = battle->MeetingSys();
    // Stays empty in phases other than the vote and its result, so ShowVoters then clears the
    // badges of an earlier round.
    std::vector<std::uint32_t> voters;
    if (meeting.CurMeetingStatu() == MeetingStatu::eVote) {  // everybody sees his own vote only
        if (IsOf(meeting.CurSelectTargetVote())) voters = {BattleContext::CtrlUin.Uin};
        // Tells that this player has voted or abstained, but not for whom.
        m_goVoted->SetActive(meeting.IsVotedDone(m_uin) || meeting.IsGiveUpVote(m_uin));
    } else if (meeting.CurMeetingStatu() == MeetingStatu::eVoteResult) {
        voters = meeting.GetPlayerVoteList(m_uin);
        // Ordered by seat, so the badges don't depend on the order in which the votes came in.
        std::ranges::stable_sort(voters, {}, [&](std::uint32_t uin) { return battle->GetPlayerSortIdx(uin); });
        m_goVoted->SetActive(false);
        ShowVoteBtn(false);
    }
    ShowVoters(std::move(voters));
}

// Draws one small badge for each voter, reusing those already there. It needs a battle, which
// Refresh has checked.
void MeetingVoteItem::ShowVoters(std::vector<std::uint32_t> voters) {
    constexpr std::size_t kRoomy = 4;
    const auto battle = BattleContext::CurBattle();
    const bool isRoomy = voters.size() <= kRoomy;
    const bool hasTag = m_goSelf->Active() || m_goOffline->Active() || m_goLeft->Active();  // more would reach below it
    // Badges shrink only when there are many and a tag takes up room. 4 voters: scale 0.55,
    // spacing -1. 6 voters without a tag: 0.55 and -11. 6 voters with a tag: 0.4 and -17. A
    // negative spacing lets them overlap.
    const float scale = isRoomy || !hasTag ? 0.55f : 0.4f;
    m_horizontalLayout->SetSpacing(isRoomy ? -1 : hasTag ? -17 : -11);
    // Brings the list to one badge per voter, so that index i below fits both vectors.
    AdjustIconNum(m_voteList, static_cast<int>(voters.size()), m_goVoters);
    for (std::size_t i = 0; i < voters.size(); ++i) {
        const auto voter = battle->GetRoomPlayerInfoByUin(voters[i]);
        if (!voter) continue;
        m_voteList[i]->Init(battle->GetPlayerSortIdx(voters[i]) + 1, voter->m_color);
        m_voteList[i]->ActiveNum(true);
        m_voteList[i]->node()->SetLocalScale({scale, scale, scale});
    }
}

// Returns the id of the text to show, the first reason that applies: the phase, then the local
// player's own death, then this player's, then a vote already given. Callers must have checked the
// battle and m_battlePlayer, since neither is checked here.
std::int32_t MeetingVoteItem::GetRefusal() const {
    constexpr std::int32_t kTextIsOut = 20530024, kTextHasVoted = 20530026, kTextNotYet = 20530028, kTextGhost = 20530029, kTextIsOver = 20530015;
    const auto battle = BattleContext::CurBattle();
    const BattleMeetingSys& meeting = battle->MeetingSys();
    const auto self = battle->GetCurPlayerInfo();
    // Depends on the order of the enum: a value below eVote counts as too early, one above it as
    // too late. A new phase has to be placed with that in mind.
    if (meeting.CurMeetingStatu() != MeetingStatu::eVote) return meeting.CurMeetingStatu() < MeetingStatu::eVote ? kTextNotYet : kTextIsOver;
    if (!self || self->m_isDead) return kTextGhost;
    if (m_battlePlayer->m_isDead) return kTextIsOut;
    // Abstaining uses up the vote just as voting for somebody does.
    return meeting.CurPlayerIsVotedDone() || meeting.CurPlayerIsGiveUpVote() ? kTextHasVoted : 0;
}

// Swaps the vote buttons with the info block, so that just one of the two is visible.
void MeetingVoteItem::ShowVoteBtn(bool show) {
    // Only the change from hidden to shown sets the time. A redraw with the buttons already up
    // must not make them deaf again.
    if (show && !m_goVoteBtn->Active()) m_offeredAt = GameTime::unscaledTime;
    m_goVoteBtn->SetActive(show);
    m_goInfo->SetActive(!show);
    const auto battle = BattleContext::CurBattle();
    m_goSender->SetActive(!show && battle && battle->MeetingSys().IsSender(m_uin));  // both stand at the right
}

void MeetingVoteItem::OnClickBgBtn() {
    PlayTap();
    m_goAction->SetActive(false);
    if (!BattleContext::CurBattle() || !m_battlePlayer) return;
    // Goes out to all cards, and the others put away their buttons, so one offer at most is open.
    // It is sent before the refusal check, so even a refused touch closes an offer elsewhere.
    GameEvent::Get<IBattleUI>()->ClickVoteItem(m_uin);
    if (const std::int32_t refusal = GetRefusal()) return UISys::Mgr().ShowTipMsg(refusal);
    if (BattleContext::CurBattle()->MeetingSys().IsVoteOnItsWay()) return;  // the second half of a double touch on "Vote"
    // A second touch on the card takes the offer back.
    ShowVoteBtn(!m_goVoteBtn->Active());
}
void MeetingVoteItem::OnClickOkBtn() {
    // Buttons that came up at 10.0 ignore a touch at 10.3 and take one at 10.5. The test comes
    // before the tap sound, so an ignored touch is silent too.
    if (GameTime::unscaledTime - m_offeredAt < kDeafSeconds) return;
    PlayTap();
    const auto battle = BattleContext::CurBattle();
    if (!battle || !m_battlePlayer) return;
    // Asked again because the phase may have changed, or somebody may have died, since the buttons
    // came up.
    if (const std::int32_t refusal = GetRefusal()) return UISys::Mgr().ShowTipMsg(refusal);
    battle->MeetingSys().BattleVoteReq(false, m_uin);
    // Put away at once, without waiting for the VoteSuc event.
    ShowVoteBtn(false);
}
void MeetingVoteItem::OnClickNoBtn() {
    PlayTap();
    ShowVoteBtn(false);
}
void MeetingVoteItem::ClickVoteItem(std::uint32_t uin) {
    if (!IsOf(uin)) ShowVoteBtn(false);
}

// ---- the voice. The living never see the dead talk.

void MeetingVoteItem::ShowMic() {
    const MicFrames icon = MicFrames::Of(m_battlePlayer->m_baseShowData.MicIcon);
    if (icon.sprites.empty()) return;
    if (!m_micItem) m_micItem = CreateWidgetByType<MicItem>(m_tfMic);
    m_micItem->Init(icon.sprites, icon.frameTime, true);
    // The icon may be created while the player is already talking, so it takes over the current
    // state. SetSpeaking can only pass the state on to an icon that exists.
    m_micItem->state = m_isSpearking;
    m_micItem->SetScale(1);
}

void MeetingVoteItem::SetSpeaking(bool speaking) {
    m_goVoice->SetActive(speaking);
    m_isSpearking = speaking;
    if (m_micItem) m_micItem->state = speaking;
}

void MeetingVoteItem::PlayerStartTalk(std::int32_t, std::uint64_t, std::uint32_t uin) {
    const auto battle = BattleContext::CurBattle();
    const auto self = battle ? battle->GetCurPlayerInfo() : nullptr;
    // A dead local player sees everybody's mark, a living one only that of the living. Without a
    // local player no mark comes up.
    if (IsOf(uin) && self && (self->m_isDead || !m_battlePlayer->m_isDead)) SetSpeaking(true);
}
void MeetingVoteItem::PlayerOverTalk(std::int32_t, std::uint64_t, std::uint32_t uin) {
    // Needs no check of who is dead: taking the mark away gives nothing away.
    if (IsOf(uin)) SetSpeaking(false);
}

void MeetingVoteItem::InitShieldVoice() {
    constexpr std::int32_t kTextUnmute = 20610003, kTextMute = 20610004;
    // The event RefreshPlayerVoiceState may come before Init has given the card a player.
    if (!m_battlePlayer) return;
    // Read anew from the talk manager each time, so the card also follows a change made elsewhere.
    m_isShieldVoice = RealTimeTalkMgr::Instance().IsShieldPlayerVoice(m_uin);
    m_imgShield->SetActive(m_isShieldVoice);
    // The button shows what a touch would do, while m_imgShield shows how things stand: a muted
    // player has the shield on and the button offers to unmute.
    UISpriteHelper::SetSprite(m_imgShieldVoice, m_isShieldVoice ? "tp_jiechumic" : "tp_pingbimic");
    m_textShieldVoice->SetText(TextConfigMgr::Instance().GetText(m_isShieldVoice ? kTextUnmute : kTextMute));
}

// ---- what else can be done with the player

void MeetingVoteItem::OnClickHeadBtn() {
    constexpr std::int32_t kTextThatsYou = 20070019;
    if (!m_battlePlayer) return;
    if (IsOf(BattleContext::CtrlUin.Uin)) return UISys::Mgr().ShowTipMsg(kTextThatsYou);
    auto param = std::make_shared<PlayerOperatorParam>();
    param->m_uin = m_uin;
    param->m_name = m_battlePlayer->m_baseShowData.RoleName;
    param->m_operatorType = PlayerOperator::Meeting;
    param->m_baseData = m_battlePlayer->m_baseShowData;
    param->m_pos = m_tfHead->Position();
    GameEvent::Get<ICommUI>()->ShowPlayerOperatorPanel(param);
}
void MeetingVoteItem::ClickVoterHead(std::uint32_t uin) {
    if (!IsOf(uin)) m_goAction->SetActive(false);
}
void MeetingVoteItem::OnClickLikeBtn() {
    if (m_battlePlayer) SettingNetMgr::Instance().GiveLikeReq(m_uin);
    m_goAction->SetActive(false);
}
void MeetingVoteItem::OnClickFlowerBtn() {
    if (m_battlePlayer)
        if (const auto gifts = UISys::Mgr().ShowWindow<SendGiftUI>()) gifts->Init(m_battlePlayer->m_baseShowData);
    m_goAction->SetActive(false);
}
void MeetingVoteItem::OnClickShieldVoiceBtn() {
    if (!m_battlePlayer) return;
    // The old mute state is just the new listening state: muted (true) turns listening on, not
    // muted (false) turns it off. InitShieldVoice then reads the result back.
    RealTimeTalkMgr::Instance().SetListenVoiceIsOn(m_uin, m_isShieldVoice);
    InitShieldVoice();
}
