/*
 * Shows how the vote ended, in one of two ways. If somebody is out, InitResult prepares the text,
 * dresses two figures and starts the kick scene; PlayAnimOver then replaces the scene with the
 * text. If nobody is out, the text appears at once. Either way PlayAnimOver starts the timer that
 * closes the window, and OnDestroy goes on to the battle's result if one was kept meanwhile.
 */
#include "MeetingVoteResultUI.h"

#include <algorithm>

#include "battle/ActorManager.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/GamePlayer.h"
#include "battle/UIActorWidget.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "engine/Label.h"
#include "engine/Random.h"
#include "events/IBattleUI.h"
#include "progression/PlayerSortItem.h"
#include "ui/AudioSys.h"
#include "ui/UICommonCfg.h"

static const RegisterWindow<MeetingVoteResultUI> registered;

namespace {

constexpr engine::Color kWhite{}, kYellow{1, 0.92f, 0.016f};

template <class... Args> std::string Text(std::int32_t id, const Args&... args) { return TextConfigMgr::Instance().GetText(id, args...); }

// Who called the meeting. One who is out himself leaves it to another survivor; 0: there is none.
std::uint32_t KickerOf(Battle& battle, const net::CSNotifyBattleMeeting& res) {
    if (res.SponsorsUin != res.OutPlayer) return res.SponsorsUin;
    auto others = battle.GetSurvivePlayerUinList();
    std::erase(others, res.OutPlayer);
    // Relies on RandomInt leaving out its upper bound: with 3 others the index must be 0 to 2.
    return others.empty() ? 0 : others[static_cast<std::size_t>(engine::RandomInt(0, static_cast<std::int32_t>(others.size())))];
}

}  // namespace

void MeetingVoteResultUI::ScriptGenerator() {
    Bind(m_goResult, "m_goResult");
    Bind(m_tfPlayerSort, "m_goResult/m_tfPlayerSort");
    Bind(m_textResult, "m_goResult/m_textResult");
    Bind(m_textSubResult, "m_goResult/m_textSubResult");
}
void MeetingVoteResultUI::RegisterEvent() { AddUIEvent(IBattleUI_Event::SaveBattleResultEntry, {this, &MeetingVoteResultUI::SaveBattleResultEntry}); }
void MeetingVoteResultUI::OnCreate() { m_playerSortItem = CreateWidgetByType<PlayerSortItem>(m_tfPlayerSort); }

void MeetingVoteResultUI::OnDestroy() {
    KickDuelUI::OnDestroy();
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
    // The exchange empties the member before the result window is opened, so the same notice
    // cannot be shown twice.
    if (const EndNotify notify = std::exchange(m_battleEndNotify, nullptr)) GameEvent::Get<IBattleUI>()->ShowBattleResultUI(notify);
}

void MeetingVoteResultUI::InitResult(const net::CSNotifyBattleMeeting& res) {
    // Both parts start hidden, as the two branches only ever turn them on.
    m_tfPlayerSort->SetActive(false);
    m_textSubResult->Owner().SetActive(false);
    res.OutPlayer ? ShowOutPlayer(res) : ShowNobodyOut(res);
}

void MeetingVoteResultUI::ShowOutPlayer(const net::CSNotifyBattleMeeting& res) {
    constexpr std::int32_t kTextWasWolf = 20530017, kTextWasVillager = 20530018, kTextWasOut = 20530032;
    constexpr float kSeconds = 3;
    const auto battle = BattleContext::CurBattle();
    // If the player is not found, the badge and the text are skipped, but the scene still runs and
    // so still reaches its end.
    if (const auto out = battle ? battle->GetRoomPlayerInfoByUin(res.OutPlayer) : nullptr) {
        m_playerSortItem->Init(battle->GetPlayerSortIdx(res.OutPlayer) + 1, out->m_color);
        m_playerSortItem->ActiveNum(true);
        m_tfPlayerSort->SetActive(true);
        const std::string& name = out->m_baseShowData.RoleName;
        // Wolf and civilian texts also tell how many wolves are left. Any other value of the side
        // gives a plain text with the name alone, so the side stays untold.
        if (res.OutPlayerSide == net::CS_PLAYER_SIDE_WOLF) ShowResult(Text(kTextWasWolf, name, res.LeftWolfCnt), UICommonCfg::ParseColor("D70000"));
        else if (res.OutPlayerSide == net::CS_PLAYER_SIDE_CIVILIAN) ShowResult(Text(kTextWasVillager, name, res.LeftWolfCnt), kWhite);
        else ShowResult(Text(kTextWasOut, name), kWhite);
    }
    m_goScene->SetActive(true);
    // The text is already set but waits out of sight, or it would give away the outcome before the
    // kick.
    m_goResult->SetActive(false);
    DressAs(*m_killerModelWidget, battle ? KickerOf(*battle, res) : 0);
    DressAs(*m_dieModelWidget, res.OutPlayer);
    StartKick(kSeconds);
}

// Whoever has left the match meanwhile has no actor any more.
void MeetingVoteResultUI::DressAs(UIActorWidget& figure, std::uint32_t uin) {
    const auto battle = BattleContext::CurBattle();
    const auto player = battle ? battle->GetRoomPlayerInfoByUin(uin) : nullptr;
    const auto actor = ActorManager::Instance().GetGamePlayerByUin(uin);
    // The actor is used if there is one. If it is gone but the room still knows the player, the
    // figure is built from his room data; if neither is there, Dress gets the empty actor.
    if (actor || !player) return Dress(figure, actor);
    figure.UpdatePlayerModel(player->m_resID, player->m_baseShowData.Sex, player->m_color);
}

void MeetingVoteResultUI::ShowNobodyOut(const net::CSNotifyBattleMeeting& res) {
    constexpr std::int32_t kTextNobodyOfWolves = 20530019, kTextNobody = 20530033, kTextTie = 20530030, kTextSilent = 20530031;
    constexpr std::int32_t kTie = 1, kMostSilent = 2;
    // Zero wolves with side 0 means that the count is not told. A count of 2 is shown, and so is a
    // count of 0 when the side is set.
    const bool tellsWolves = res.LeftWolfCnt != 0 || res.OutPlayerSide != 0;
    ShowResult(tellsWolves ? Text(kTextNobodyOfWolves, res.LeftWolfCnt) : Text(kTextNobody), kYellow);
    // Other values of VoteResult get no second line.
    if (res.VoteResult == kTie || res.VoteResult == kMostSilent) {
        m_textSubResult->SetText(Text(res.VoteResult == kTie ? kTextTie : kTextSilent));
        m_textSubResult->Owner().SetActive(true);
    }
    // There is nobody to kick, so this goes straight to the last step, which also starts the
    // closing timer.
    PlayAnimOver();
}

void MeetingVoteResultUI::ShowResult(const std::string& text, engine::Color color) {
    m_textResult->SetText(text);
    m_textResult->SetColor(color);
}

void MeetingVoteResultUI::PlayAnim() {
    Pose(*m_killerModelWidget, ActorUIShow::Kick);
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::MeetingKick);
}

void MeetingVoteResultUI::PlayAnimOver() {
    constexpr float kSeconds = 3;
    m_goScene->SetActive(false);
    m_goResult->SetActive(true);
    // Started here and not in OnCreate, so the text gets its full three seconds however long the
    // scene took.
    m_gameTimer = GameTimerMgr::Instance().CreateUnscaleOnceTimer("MeetingVoteResultUI", kSeconds, {this, &MeetingVoteResultUI::Close});
}
