/*
 * Sets up a fixed thing of the map from its config and decides who may use it and what that does.
 * OnCreate looks up the config, adds the part that the type needs and picks the model before the
 * base class enters the map. A change of mode goes to the animator and may start an effect.
 * CanInteract checks camp, life and function; TryToInteract goes by function alone, so ask
 * CanInteract first.
 */
#include "GameNpc.h"

#include "ActorAnimator.h"
#include "ActorDeadBodyCtrl.h"
#include "ActorDisplayCmpt3D.h"
#include "ActorHelper.h"
#include "Battle.h"
#include "BattleContext.h"
#include "BattleMeetingSys.h"
#include "EffectSys.h"
#include "HeroConfigMgr.h"
#include "MoveAgent.h"
#include "NpcCandleCmpt.h"
#include "NpcConfigMgr.h"
#include "NpcDoorCmpt.h"
#include "TransferMgr.h"
#include "events/IBattleUI.h"
#include "meeting/BattleTrueEyeUI.h"
#include "meeting/MiniMapType.h"
#include "protocol/Map.h"
#include "tasks/TaskConfigMgr.h"
#include "tasks/TaskSys.h"
#include "ui/UISys.h"

using namespace ResDef;

// ---- making

bool GameNpc::OnCreate(const Record& record) {
    m_actorResID = m_npcID = record.ActorResId;
    m_npcCfg = NpcConfigMgr::Instance().GetNpcCfg(m_npcID);
    if (!m_npcCfg) return false;
    const net::CSMapActorNpcDetail& detail = record.ActorDetail.NpcData;
    auto model = static_cast<std::int32_t>(m_npcCfg->ModelID);
    if (m_npcCfg->NpcType == NPC_TYPE_BODY) {
        const net::CSDiedBodyNpcDetailData& body = detail.DiedBodyData;
        m_name = body.Name;
        Display()->DisplayInfo().SetColorID(body.Color);
        // A hero model of 0 keeps the one from the NPC's own config.
        if (const std::int32_t hero = HeroConfigMgr::Instance().GetHeroModelID(body.ActorResId, body.Sex)) model = hero;
        AddCmpt<ActorDeadBodyCtrl>()->Init(record);
    } else if (m_npcCfg->NpcType == NPC_TYPE_DOOR) {
        AddCmpt<NpcDoorCmpt>();
    } else if (m_npcCfg->NpcType == NPC_TYPE_FUNC && m_npcCfg->MiniGameID == PlaceCandles) {
        AddCmpt<NpcCandleCmpt>();
    }
    // Has to come before EnterMap, which reads the model's config and gives up without one.
    Display()->DisplayInfo().SetPlayerDisplay(static_cast<std::uint32_t>(model));
    SetMode(detail.NpcMode);
    if (m_npcCfg->NpcType == NPC_TYPE_BODY) LayDown(*this);
    GoModel()->SetForward({VyxForward().x, VyxForward().y, 0});
    return true;
}

// Behind all who stand there.
void GameNpc::LayDown(GameActor& body) {
    engine::Node& node = *body.GoModel();
    MoveAgent::DoSetTransformDir(node, 70, body.VyxForward().x, body.VyxForward().y);
    // Moves the node only; VyxPosition, from which the sorting order comes, stays. Each call adds
    // another 20, so lay a body down once per placement.
    node.SetPosition(node.Position() + engine::Vec3{0, 0, 20});
}

void GameNpc::OnEnterMap() { Display()->AddModel(ModelType::MainModelType, false); }

std::string GameNpc::GetNodeName() const { return "GameActor"; }

// ---- what it is doing

void GameNpc::SetNpcMode(std::int32_t mode) {
    // The mode starts at 0, so a first mode of 0 does not reach the animator.
    if (m_npcMode == mode) return;
    m_npcMode = mode;
    Animator()->SetInteger(AnimatorParamDefine::NpcMode, mode);
}

void GameNpc::SetMode(std::int32_t mode) {
    SetNpcMode(mode);
    // Tried even when the mode is the same: a repeated SetMode plays the effect again, and an NPC
    // created in its switch mode plays it at once. SetNpcMode alone plays none.
    ModeChangePlayEffect();
}

void GameNpc::ModeChangePlayEffect() {
    constexpr std::uint32_t kOwlFliesOff = 9, kWater = 21;
    // With a SwitchModeID of 1, going from 0 to 1 passes here, going back to 0 does not.
    if (!m_npcCfg || m_npcCfg->MiniGameID == 0 || m_npcMode != m_npcCfg->SwitchModeID) return;
    const auto game = TaskConfigMgr::Instance().GetMiniGameBaseCfg(m_npcCfg->MiniGameID);
    if (!game) return;
    if (game->GameType == UnlockOwl) {
        EffectSys::Instance().CreateFollowingEffect(kOwlFliesOff, this, {0, 0, 1});
        ActorHelper::PlayerOwlSound(this);
    } else if (game->GameType == WashBody) {
        EffectSys::Instance().CreateFollowingEffect(kWater, this, {0, 0, 1});
    }
}

// ---- using it

float GameNpc::GetIntractDist() const { return m_npcCfg ? GameActor::GetIntractDist() + m_npcCfg->IntractDist : 0; }

bool GameNpc::CanInteract() const {
    const engine::Ref<GameActor> user = BattleContext::CtrlActor();
    if (!m_npcCfg || !user) return false;
    const std::int32_t camp = m_npcCfg->CampLimitType, state = m_npcCfg->StateLimitType;
    // Camp and life limits come first and hold for bodies too; a limit type not named here lets
    // everyone pass.
    if (camp == GoodGuyOnly && user->Side() != net::CS_PLAYER_SIDE_CIVILIAN) return false;
    if (camp == BadGuyOnly && user->Side() != net::CS_PLAYER_SIDE_WOLF) return false;
    if ((state == DeadOnly && !user->IsDead()) || (state == AliveOnly && user->IsDead())) return false;
    // A body needs no function, so it is answered before the switch.
    if (m_npcCfg->NpcType == NPC_TYPE_BODY) return true;
    switch (m_npcCfg->NpcFuncType) {
        case MissionFunc: {
            const auto battle = BattleContext::CurBattle();
            return battle && battle->TaskSys().CanDoNpcTask(m_npcCfg->NpcId);
        }
        // Vents are for living wolves, even when the config sets no limit.
        case SwapFunc: return !user->IsDead() && user->Side() == net::CS_PLAYER_SIDE_WOLF;
        case CheckCameraFunc:
        case AdminMapFunc:
        case EmergencyMeetingFunc: return true;
        default: return false;
    }
}

void GameNpc::TryToInteract() {
    if (!m_npcCfg) return;
    const auto battle = BattleContext::CurBattle();
    switch (m_npcCfg->NpcFuncType) {
        case MissionFunc:
            if (battle) battle->TaskSys().StartMiniGameReq(m_npcCfg->NpcId);
            break;
        case SwapFunc:
            if (battle) battle->TransferMgr().GoIntoPipeline();
            break;
        // The cameras and the map open on this client and need no battle; the other functions do
        // nothing without one.
        case CheckCameraFunc: UISys::Mgr().ShowWindow<BattleTrueEyeUI>(); break;
        case AdminMapFunc: GameEvent::Get<IBattleUI>()->ShowMiniMap(MiniMapType::AdminMap, false); break;
        case EmergencyMeetingFunc:
            // Leaves before the window too, so it never shows without a request having been made.
            if (!battle) break;
            battle->MeetingSys().CheckBattleMeetingReq();
            GameEvent::Get<IBattleUI>()->ShowUrgencyMeetingUI();
            break;
        default: break;
    }
}
