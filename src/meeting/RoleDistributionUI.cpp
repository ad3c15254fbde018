/*
 * Shows the start notice for three seconds, then the side reveal for three more, then closes the
 * window. OnCreate fills the reveal through Init before ChangeState picks the panel and starts the
 * first timer; OnStartShown swaps the panels and starts the second. Init also runs on
 * OnBattlePlayerDataChg, so new player data can refresh the contents in either phase without
 * touching the timers or the choice of panel.
 */
#include "RoleDistributionUI.h"

#include "RoleDistributionItem.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "events/IBattleLogicEvent.h"
#include "events/IBattleUI.h"
#include "ui/AudioSys.h"
#include "ui/UISpriteHelper.h"

// Nothing reads this object; it is there for what its constructor does during static
// initialisation.
static const RegisterWindow<RoleDistributionUI> registered;

namespace {

constexpr float kSeconds = 3;  // each, the start and the reveal

template <class... Args> std::string Text(std::int32_t id, const Args&... args) { return TextConfigMgr::Instance().GetText(id, args...); }

}  // namespace

void RoleDistributionUI::ScriptGenerator() {
    Bind(m_goReveal, "m_goReveal");
    Bind(m_imgBg, "m_goReveal/m_imgBg");
    Bind(m_textSide, "m_goReveal/m_textSide");
    Bind(m_textWinCondition, "m_goReveal/m_textWinCondition");
    Bind(m_hlayPlayer, "m_goReveal/m_rectContent/m_hlayPlayer");
    Bind(m_itemPlayer, "m_goReveal/m_rectContent/m_hlayPlayer/m_itemPlayer");
    Bind(m_imgWolfCount, "m_goReveal/m_imgWolfCount");
    Bind(m_textWolfCount, "m_goReveal/m_imgWolfCount/m_textWolfCount");
    Bind(m_goStart, "m_goStart");
    Bind(m_textStart, "m_goStart/m_textStart");
}
void RoleDistributionUI::RegisterEvent() { AddUIEvent(IBattleUI_Event::OnBattlePlayerDataChg, {this, &RoleDistributionUI::Init}); }

void RoleDistributionUI::OnCreate() {
    Init();
    ChangeState();
    GameEvent::Get<IBattleLogicEvent>()->BreakTouchMove();
}
void RoleDistributionUI::OnVisible() { AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::DistributionSoundID); }
// Both timers call methods of this window, so neither may outlive it, whichever phase it is
// destroyed in.
void RoleDistributionUI::OnDestroy() {
    GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
    GameTimerMgr::Instance().DestroyTimer(m_gameChangeTimer);
}

void RoleDistributionUI::Init() {
    const auto battle = BattleContext::CurBattle();
    const auto self = battle ? battle->GetCurPlayerInfo() : nullptr;
    // Without a battle or an own player nothing is filled in; the next data event tries again.
    if (!self) return;
    const bool isWolf = self->m_side == net::CS_PLAYER_SIDE_WOLF;
    // A wolf gets the wolves alone, a villager gets everybody, so the villager's list singles
    // nobody out.
    const auto players = isWolf ? battle->GetBattlePlayerInfoBySide(net::CS_PLAYER_SIDE_WOLF) : battle->GetAllRoomPlayerInfo();
    UISpriteHelper::SetSprite(m_imgBg, isWolf ? "fp_bg_langren" : "fp_bg_pingmin");
    // Must come before the loop, which needs one item per player: with five players it uses items
    // 0 to 4.
    AdjustIconNum(m_distributionItems, static_cast<int>(players.size()), m_hlayPlayer, m_itemPlayer);
    for (std::size_t i = 0; i < players.size(); ++i) m_distributionItems[i]->Init(players[i], static_cast<std::int32_t>(i));

    constexpr std::int32_t kTextWolf = 20510002, kTextVillager = 20510003, kTextWolves = 20510004, kTextWolfWins = 20510005, kTextVillagerWins = 20510006;
    m_textSide->SetText(Text(isWolf ? kTextWolf : kTextVillager));
    m_textWinCondition->SetText(Text(isWolf ? kTextWolfWins : kTextVillagerWins));
    // Wolves see their fellows in the row, so the count is for villagers.
    m_imgWolfCount->SetActive(!isWolf);
    m_textWolfCount->SetText(Text(kTextWolves, battle->GetWolfCnt()));
}

void RoleDistributionUI::ShowReveal(bool reveal) {
    m_goReveal->SetActive(reveal);
    m_goStart->SetActive(!reveal);
}

void RoleDistributionUI::ChangeState() {
    constexpr std::int32_t kTextStart = 20510047;
    m_textStart->SetText(Text(kTextStart));
    ShowReveal(false);
    m_gameChangeTimer = GameTimerMgr::Instance().CreateOnceTimer("ChangeStateTime", kSeconds, {this, &RoleDistributionUI::OnStartShown});
}
void RoleDistributionUI::OnStartShown() {
    ShowReveal(true);
    m_gameTimer = GameTimerMgr::Instance().CreateOnceTimer("RoleDistributionUI", kSeconds, {this, &RoleDistributionUI::Close});
}
