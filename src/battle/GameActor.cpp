/*
 * Builds an actor from a server record, keeps its state and parts, and takes it apart again.
 * Create fills the base data and the node before the hooks of the subclass run, since these read
 * them; later records and key-value updates change the living actor. Changes of side, death, vent
 * and visibility send events only when the value differs. Parts sit in one list under their class
 * name, which Destroy walks from the back.
 */
#include "GameActor.h"

#include <algorithm>

#include "ActorAnimator.h"
#include "ActorCmptPool.h"
#include "ActorDisplayCmpt3D.h"
#include "ActorEventHelper.h"
#include "ActorHelper.h"
#include "ActorManager.h"
#include "ActorSM.h"
#include "Battle.h"
#include "BattleConfig.h"
#include "BattleContext.h"
#include "GameLayer.h"
#include "OnlineUtil.h"
#include "battle/RealTimeTalkMgr.h"
#include "battle/ShaderSelector.h"
#include "core/VyxUtil.h"
#include "engine/Log.h"
#include "events/IBattleLogicEvent.h"
#include "events/IBattleUI.h"
#include "protocol/Map.h"

// ---- its life

bool GameActor::Create(const Record& record) {
    UpdateBaseCsData(record);
    InitModel(record);
    m_display = AddCmpt<ActorDisplayCmpt3D>();
    m_animator = AddCmpt<ActorAnimator>();
    AddCmpt<ActorSM>();
    // OnCreate must choose a model through DisplayInfo, or EnterMap fails. A false from either
    // leaves the node and the parts made so far; Destroy releases them.
    if (!OnCreate(record)) return false;
    m_goModel->SetName(GetNodeName());
    if (!EnterMap()) return false;
    OnAfterCreate();
    return true;
}

void GameActor::UpdateBaseCsData(const Record& record) {
    m_name = record.Name;
    m_hostUin = record.HostUin;
    m_ownUin = record.OwnUin;
    m_isMasterActor = m_hostUin == BattleContext::CtrlUin.Uin;
}

void GameActor::InitModel(const Record& record) {
    const net::CSMapTransform& at = record.MoveData.CurTrans;
    // A coordinate that is not finite becomes 0 by itself: (NaN, 3) is placed at (0, 3), as a new
    // actor has no older position to keep.
    const float x = std::isfinite(at.Pos.x) ? at.Pos.x : 0, y = std::isfinite(at.Pos.y) ? at.Pos.y : 0;
    m_goModel = engine::Node::Create("GameActor", BattleContext::TransBattleRoot());
    m_goModel->SetLocalPosition({x, y, 0});
    SetVyxPosition(x, y, 0);
    m_vyxForward = OnlinePackUtil::NetConvDir(at.Forward);
    if (GetActorType() != ActorType::eNpc) VyxUtil::SetLayer(m_goModel, GameLayer::PlayerLayer);
    ActorManager::Instance().BindGameActorGo(this, m_goModel);
}

bool GameActor::EnterMap() {
    const auto model = m_display->DisplayInfo().ModelConfig();
    if (!model) {
        DLogger::Warning("get modelfg Failed! BodyModelId:{0} Actor: {1}", m_display->DisplayInfo().ModelId(), m_name);
        return false;
    }
    // A configured radius of 0 becomes 0.1, one of 0.5 stays. The default interaction distance is
    // this radius, so it must not vanish.
    m_configData.m_capusRadius = std::max(0.1f, model->CapsuleRadius);
    m_configData.m_capusHeight = model->CapsuleHeight;
    m_runData.m_moveSpeed = BattleConfig::MoveSpeed;
    OnEnterMap();
    // An own id of 0 never counts as the player's, even while CtrlUin is 0 too.
    AddCmpt<ShaderSelector>()->Init(m_ownUin != 0 && m_ownUin == BattleContext::CtrlUin.Uin);  // a wall that the player touches cuts nothing off him
    if (m_display->Is2DDisplay()) m_goModel->SetForward({0, 0, 1});
    const auto battle = BattleContext::CurBattle();
    if (GetActorType() == ActorType::eGamePlayer && battle && battle->GetSvrRoomStatus() == net::CS_ROOM_STATUS_WAIT_PLAYER)
        ActorEventHelper::SendActorStateChange(this, ActorStateEvent::Actor_EnterAppear);
    // InitModel set the position before there was a display, when ResetOrder returns at once; so
    // the order is worked out again here.
    ResetOrder();
    return true;
}

bool GameActor::IsNeedReCreated(const Record& record) const {
    return OnlinePackUtil::ConvCsActorType(record.ActorType) != GetActorType() || record.ActorResId != m_actorResID;
}

void GameActor::UpdateCsData(const Record& record) {
    UpdateBaseCsData(record);
    OnUpdateCsData(record);
}

void GameActor::TakeRunData(const Record& record) {
    if (record.HaveRunData != 1) return;
    const net::CSMapActorRunBaseData& run = record.RunData.BaseData;
    // SetIsDead rather than StartDie: who is already dead in the record gets no death animation
    // and no Actor_Die state. The vent is likewise taken over without its state event.
    SetIsDead(run.IsDied != 0);
    m_isInPipeline = run.IsHidden != 0;
    m_enterPipeNpcId = m_isInPipeline ? run.CurrentPipeNpcId : 0;
    SetIsActorPipleVisible(!m_isInPipeline);
}

void GameActor::UpdateDataFromSvr(const net::CSKvData& kv) {
    constexpr std::uint16_t kMode = 2, kResource = 4;
    // Items apply in order, so the last of a type wins; types other than these two are passed
    // over.
    for (std::size_t i = 0; i < kv.ItemCnt; ++i) {
        const net::CSKvItem& item = kv.KvItem[i];
        if (item.Type == kMode) SetMode(item.Value.IntVal);
        if (item.Type == kResource) SetActorResID(item.Value.IntVal);
    }
}

// ---- who it is

void GameActor::SetActorResID(std::int32_t id) {
    // The new id is stored before the hook runs, because overrides read m_actorResID.
    if (std::exchange(m_actorResID, id) != id) OnActorResIDChg();
}

void GameActor::SetSide(std::int32_t side) {
    if (std::exchange(m_side, side) == side) return;
    ActorEventHelper::SendBattleSideChanged(this);
    if (BattleContext::CtrlActor() == this) GameEvent::Get<IBattleLogicEvent>()->RefreshLightShadow(true);
}

// ---- its state

void GameActor::SetIsDead(bool isDead) {
    if (isDead == m_isDead) return;
    m_isDead = isDead;
    ActorEventHelper::SendActorDeadValueChg(this, isDead);
    if (BattleContext::CtrlActor() == this) GameEvent::Get<IBattleUI>()->OnCtrlActorDie();
}

void GameActor::StartDie() {
    if (m_isDead) return;
    // Dead first, so that whoever handles the state event or refreshes visibility below already
    // finds IsDead true.
    SetIsDead(true);
    ActorEventHelper::SendActorStateChange(this, ActorStateEvent::Actor_Die);
    m_animator->SetInteger(AnimatorParamDefine::Die, 1);
    // Done for any actor's death, hence before the return that leaves the rest to the player's
    // own.
    ActorHelper::RefreshCtrlActorVisible();
    if (BattleContext::CtrlActor() != this) return;
    GameEvent::Get<IBattleLogicEvent>()->RefreshLightShadow(true);
    RealTimeTalkMgr::Instance().OnCtrlActorDie();
}

void GameActor::UsePipeline(bool isGoInto, std::int32_t npcId) {
    if (m_isInPipeline == isGoInto) return;
    // Coming out, it is made visible before the state event goes out. Going in does not hide it
    // here.
    if (!isGoInto) SetIsActorPipleVisible(true);
    ActorEventHelper::SendActorStateChange(this, isGoInto ? ActorStateEvent::ActorWaitPipeOpenState : ActorStateEvent::Actor_ComeOutPipeline);
    m_isInPipeline = isGoInto;
    m_enterPipeNpcId = isGoInto ? npcId : 0;
}

void GameActor::ChangePipeline(std::int32_t npcID) {
    if (const auto vent = ActorManager::Instance().GetNpcActorByNpcID(npcID)) SetVyxPosition(vent->VyxPosition().x, vent->VyxPosition().y, 0);
}

void GameActor::SetMeetingState() {
    // Leaves the vent without the coming-out state; a later UsePipeline(false) then finds nothing
    // to change and returns.
    m_isInPipeline = false;
    SetIsActorPipleVisible(true);
}

void GameActor::SetIsActorPipleVisible(bool visible) {
    m_isInPipleVisible = visible;
    RefreshVisible();
}
void GameActor::SetIsInnerVisible(bool visible) {
    m_isInnerVisible = visible;
    RefreshVisible();
}
void GameActor::SetIsCtrlActorVisible(bool visible) {
    m_isCtrlActorVisible = visible;
    RefreshVisible();
}
void GameActor::RefreshVisible() {
    const bool visible = m_isCtrlActorVisible && m_isInnerVisible && m_isInPipleVisible;
    // Hidden by two flags, an actor sends nothing when the first is lifted, only when the second
    // is.
    if (std::exchange(m_visible, visible) != visible) ActorEventHelper::SendVisibleChanged(this);
}

// ---- where it is

void GameActor::SetVyxPosition(float x, float y, float z) {
    m_vyxPosition.Set(x, y, z);
    ResetOrder();
    if (BattleContext::CtrlActor() == this) GameEvent::Get<IBattleLogicEvent>()->RefreshLightShadow(false);
}

void GameActor::SetPosition(float x, float y, float z) {
    if (m_goModel) m_goModel->SetLocalPosition({x, y, z});
    SetVyxPosition(x, y, z);
}

void GameActor::SetPositionFromSvr(float x, float y, float z) {
    // Drops the whole update, so the last good position stands.
    if (!std::isfinite(x) || !std::isfinite(y)) return;
    SetPosition(x, y, z);
    ActorEventHelper::SendUpdatePosFromSvr(this);
}

void GameActor::ResetOrder() {
    // The lower on the map, the higher the order: y = -1.5 gives 1500, y = 2 gives -2000, raised
    // to MinSortingOrder where that is larger.
    constexpr float kOrdersPerUnit = 1000;
    if (!m_display || m_display->DontNeedResetOrder()) return;
    if (const auto shader = GetCmpt<ShaderSelector>())
        shader->SetOrder(std::max(engine::ToInteger<std::int32_t>(-m_vyxPosition.y * kOrdersPerUnit), ActorHelper::MinSortingOrder));
}

// ---- its parts

bool GameActor::CheckCanAdd(std::string_view type) const {
    // Also refuses a part that another wants to add while Destroy is walking the list.
    if (!HasEnded() && !m_isDestroyAlling) return true;
    DLogger::EditorFatal("Actor is destoryed, cant add component: {0}, IsDestrying[{1}]", type, m_isDestroyAlling);
    return false;
}

void GameActor::Attach(std::string_view type, engine::Own<ActorCmpt> component) {
    ActorCmpt& cmpt = *component;
    cmpt.m_className = type;
    cmpt.m_actor = this;
    ActorCmptPool::Instance().AddToStart(&cmpt);
    cmpt.OnAttach();
    // Listed only after OnAttach: a part added from inside that call comes earlier in the list and
    // so outlives this one in Destroy.
    m_listCmpt.push_back({type, std::move(component)});
}

engine::Ref<ActorCmpt> GameActor::Find(std::string_view type) const {
    const auto part = std::ranges::find(m_listCmpt, type, &Part::type);
    return part == m_listCmpt.end() ? nullptr : part->cmpt.get();
}

void GameActor::Remove(std::string_view type) {
    engine::Ref<ActorCmpt> cmpt = Find(type);
    if (m_isDestroyAlling || !cmpt) return;
    cmpt->BeforeDestroy();
    m_event.RemoveAllListenerByOwner(cmpt);
    // Looked up again, since BeforeDestroy may have added or removed parts and moved the list.
    const auto part = std::ranges::find(m_listCmpt, type, &Part::type);
    engine::Own<ActorCmpt> removed = std::move(part->cmpt);
    m_listCmpt.erase(part);
    removed->Free();
}

void GameActor::Destroy() {
    if (HasEnded() || std::exchange(m_isDestroyAlling, true)) return;
    const auto forAll = [this](void (ActorCmpt::*call)()) {  // the last one first
        for (std::size_t i = m_listCmpt.size(); i-- > 0;) engine::Guard(m_listCmpt[i].type, [&] { (*m_listCmpt[i].cmpt.*call)(); });
    };
    // Two passes: in the first every part can still reach the others, before any is freed.
    forAll(&ActorCmpt::BeforeDestroy);
    forAll(&ActorCmpt::Free);
    m_listCmpt.clear();
    VyxUtil::SafeDestroy(std::exchange(m_goModel, nullptr));
    End();
}
