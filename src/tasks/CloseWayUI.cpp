/*
 * Shows two plates that must be held at the same time, one by this player and one by a partner,
 * and closes the window once both are. Pressing and releasing change the player's own gem at once
 * and send an event, while InitState reads both plates from the map at the start, at every actor
 * update and at every press or release. When it finds both held it sets m_isDone, which freezes
 * the state, and starts the closing delay.
 */
#include "tasks/CloseWayUI.h"

#include "battle/ActorManager.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/GameNpc.h"
#include "events/ILevelLogic.h"
#include "events/IMiniGameUI.h"
#include "tasks/TaskSys.h"
#include "ui/AudioSys.h"

static const RegisterWindow<CloseWayUI> registered;

void CloseWayUI::ScriptGenerator() {
    MiniGameBaseUI::ScriptGenerator();
    Bind(m_imgHand, "BG/m_imgHand");
    Bind(m_imgGem1, "BG/m_imgGem1");
    Bind(m_imgGem2, "BG/m_imgGem2");
    constexpr std::uint32_t kEffectLitGem = 5;
    CreateEffect(kEffectLitGem, m_imgGem1);
    CreateEffect(kEffectLitGem, m_imgGem2);
    const Ref<Node> plate = FindChild("BG/m_tfEventTrigger");
    const auto fingers = plate->GetOrAdd<engine::EventTrigger>();
    fingers->Add(engine::PointerEvent::Down, {this, &CloseWayUI::OnPointerDown});
    fingers->Add(engine::PointerEvent::Up, {this, &CloseWayUI::OnPointerUp});
}

void CloseWayUI::RegisterEvent() { AddUIEvent(ILevelLogic_Event::UpdateActorDataChange, {this, &CloseWayUI::InitState}); }

void CloseWayUI::OnInitDataAction() {
    m_isOwnerDone = m_isOtherDone = m_isDone = false;
    m_imgHand->SetActive(false);
    if (const auto config = Config()) m_delayCloseTime = config->Param[0];
    InitState();
}

namespace {

// Stays as it is while the plate cannot be seen.
void SeeWhetherHeld(std::int32_t npcID, bool& held) {
    const auto actor = ActorManager::Instance().GetNpcActorByNpcID(npcID);
    if (!actor) return;
    const auto& plate = static_cast<const GameNpc&>(*actor);
    if (const auto config = plate.GetNpcBaseCfg()) held = plate.NpcMode() != config->DefaultModeID;
}

}  // namespace

void CloseWayUI::InitState() {
    if (m_isDone) return;  // both gems stay lit
    const auto battle = BattleContext::CurBattle();
    if (const auto game = battle ? battle->TaskSys().GetMiniGameInfo(m_miniGameID) : nullptr) {
        SeeWhetherHeld(game->NPCID, m_isOwnerDone);
        std::int32_t partnersPlate = 0;
        if (const auto task = battle->TaskSys().GetTaskDataByNpcID(game->NPCID)) {
            const auto plates = task->ActiveNpcs();
            for (std::size_t i = 0; i < plates.size(); ++i) {
                // The position of the player's plate in the list decides which gem is his, so this
                // must be settled before PartnersGem is asked. A 0 in the list is passed over, and
                // without a partner's plate the id stays 0.
                if (plates[i] == game->NPCID) m_curIndex = static_cast<std::int32_t>(i);
                else if (plates[i] != 0) partnersPlate = plates[i];
            }
        }
        SeeWhetherHeld(partnersPlate, m_isOtherDone);
        PartnersGem()->SetActive(m_isOtherDone);
    }
    if (!m_isOwnerDone || !m_isOtherDone) return;
    m_isDone = true;
    AutoClose(m_delayCloseTime);
}

void CloseWayUI::OnPointerDown(engine::PointerData& data) {
    if (!m_hold.Press(data)) return;
    // This comes before OwnGem, which depends on the m_curIndex found there, and before
    // m_isOwnerDone is set, which the map's answer could otherwise overwrite with a state from
    // before the press.
    InitState();
    OwnGem()->SetActive(true);
    m_imgHand->SetActive(true);
    m_isOwnerDone = true;
    GameEvent::Get<IMiniGameUI>()->OnMiniGamePressBtn(m_miniGameID);
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::SysMiniGameCloseWay);
}

void CloseWayUI::OnPointerUp(engine::PointerData& data) {
    if (!m_hold.Release(data)) return;
    InitState();
    // If both plates were found held, the gem stays lit after the finger has gone; otherwise it
    // goes out with the release.
    OwnGem()->SetActive(m_isDone);
    if (!m_isOtherDone) m_isOwnerDone = false;
    m_imgHand->SetActive(false);
    GameEvent::Get<IMiniGameUI>()->OnMiniGameReleaseBtn(m_miniGameID);
}
