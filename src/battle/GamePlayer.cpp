/*
 * Builds a player's avatar from a record and keeps it in step with the records that follow.
 * OnCreate takes the run data, loads the hero's config through OnActorResIDChg, then adds the
 * components and the listeners. OnUpdateCsData compares the state before and after each new record
 * and passes on just the differences. The model follows from three things, the config, Sex and
 * whether the actor is dead, and OnRefreshModel must run when one of them changes.
 */
#include "GamePlayer.h"

#include "ActorBotAI.h"
#include "ActorDisplayCmpt3D.h"
#include "ActorEventHelper.h"
#include "ActorHelper.h"
#include "ActorMoveCmpt.h"
#include "ActorNameTitle.h"
#include "ActorPetCtrlCmpt.h"
#include "Battle.h"
#include "BattleConfig.h"
#include "BattleContext.h"
#include "HeroConfigMgr.h"
#include "SvrMoveCmpt.h"
#include "events/IBattleUI.h"

bool GamePlayer::OnCreate(const Record& record) {
    TakeRunData(record);
    m_actorResID = record.ActorResId;
    Sex = record.ActorDetail.HeroData.Sex;
    Display()->DisplayInfo().SetColorID(record.ActorDetail.HeroData.Color);
    // Needs m_actorResID, Sex and the run data set above: it looks up the hero by the first and
    // ends in OnRefreshModel, which reads the other two.
    OnActorResIDChg();
    const auto battle = BattleContext::CurBattle();
    if (const auto info = battle ? battle->GetRoomPlayerInfoByUin(OwnUin()) : nullptr) OnPlayerInfoUpdate(*info);

    // One mover per actor: those mastered here get ActorMoveCmpt, the others SvrMoveCmpt.
    if (IsMasterActor()) AddCmpt<ActorMoveCmpt>();
    else AddCmpt<SvrMoveCmpt>();
    // Mastered here yet not the player's own uin: this client must think for it.
    const bool isRobot = IsMasterActor() && OwnUin() != BattleContext::CtrlUin.Uin;
    if (isRobot) AddCmpt<ActorBotAI>();
    AddCmpt<ActorNameTitle>();
    AddCmpt<ActorPetCtrlCmpt>()->InitPetData(record, this);
    Event().AddEventListener<ActorEventType::EventRefreshDieModel>({this, &GamePlayer::OnRefreshModel});
    Event().AddEventListener<ActorEventType::ActorOnStateChanged>({this, &GamePlayer::OnStateChanged});
    return true;
}

void GamePlayer::OnActorResIDChg() {
    m_baseConfig = HeroConfigMgr::Instance().GetHeroConfig(m_actorResID);
    // For an unknown hero the config is now null, while the timings and the model stay as they
    // were.
    if (!m_baseConfig) return DLogger::Error("invalid hero resId : {0}", m_actorResID);
    ActorConfigData& config = ConfigData();
    config.m_dieAnimDurTime = m_baseConfig->DieAnimDurTime;
    config.m_skillDurTime = m_baseConfig->SkillAnimDurTime;
    config.m_skillDist = m_baseConfig->SkillMoveDist;
    config.m_goIntoPipelineTime = m_baseConfig->GoIntoPipelineTime;
    config.m_comeOutPipelineTime = m_baseConfig->ComeOutPipelineTime;
    config.m_appearTime = m_baseConfig->AppearTime;
    OnRefreshModel();
}

void GamePlayer::OnRefreshModel() {
    const std::int32_t living = HeroConfigMgr::GetHeroModelIDByCfg(m_baseConfig, Sex);
    // The null check comes before DeadModelId is read; without a config the model id is 0, dead or
    // alive.
    const std::int32_t model = m_baseConfig && IsDead() ? m_baseConfig->DeadModelId : living;
    Display()->DisplayInfo().SetPlayerDisplay(static_cast<std::uint32_t>(model));
    Display()->SetModelDirty(ModelType::ShadowModelType);  // ghosts cast none
}

// Made while it hides in a vent.
void GamePlayer::OnAfterCreate() {
    if (!IsActorPipleVisible()) ActorEventHelper::SendActorStateChange(this, ActorStateEvent::Actor_UsePipeline);
}

void GamePlayer::OnEnterMap() {
    Display()->AddModel(ModelType::MainModelType, false);
    Display()->AddModel(ModelType::ShadowModelType, false);
}

float GamePlayer::GetIntractDist() const { return GameActor::GetIntractDist() + BattleConfig::KillDist; }

void GamePlayer::OnPlayerInfoUpdate(const BattlePlayerInfo& playerInfo) {
    SetSide(playerInfo.m_side);
    if (GoModel()) GoModel()->SetName(GetNodeName());
}

void GamePlayer::OnStateChanged(ActorStateID oldState, ActorStateID) {
    // LevelLogic shows a dead player to the living just while DieAnim lasts, so visibility has to
    // be worked out again when that state ends.
    if (oldState == ActorStateID::DieAnim) ActorHelper::RefreshCtrlActorVisible();
}

void GamePlayer::OnUpdateCsData(const Record& record) {
    // Must be read before TakeRunData, which overwrites both.
    const bool wasDead = IsDead(), wasInVent = IsInPipeline();
    TakeRunData(record);
    if (IsDead() != wasDead) OnRefreshModel();
    if (IsInPipeline() != wasInVent) {  // it went in or out while nobody told
        ActorEventHelper::SendActorStateChange(this, wasInVent ? ActorStateEvent::Actor_ComeOutPipeline : ActorStateEvent::Actor_UsePipeline);
        // Only for the player's own actor: KillMgr listens to this event and would otherwise halt
        // its cool-down for somebody else's vent.
        if (BattleContext::CtrlActor() == this) GameEvent::Get<IBattleUI>()->UsePipeline(IsInPipeline(), CurrentPipeNpcId());
    }
    const net::CSMapVector3& at = record.MoveData.CurTrans.Pos;
    SetPositionFromSvr(at.x, at.y, 0);
    ActorEventHelper::SendCtrlSetPlayerDir(this, VyxForward().x, VyxForward().y);
}
