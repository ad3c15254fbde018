/*
 * Takes the controlled actor into a vent, out of it and from one to another. SetPipelineTarget
 * supplies the vent, GoIntoPipeline walks there and then asks the server, and ReqChangePipeline
 * passes a change to the actor and the windows. All of them share m_npcID, the vent that the next
 * request names.
 */
#include "TransferMgr.h"

#include "ActorEventHelper.h"
#include "BattleClient.h"
#include "BattleContext.h"
#include "core/GameTime.h"
#include "core/VyxUtil.h"
#include "events/IBattleUI.h"
#include "protocol/Battle.h"
#include "resources/ParamConfigMgr.h"
#include "ui/AudioSys.h"
#include "ui/UISys.h"

// The lowest float lets the first use and the first change through, whatever the clock says.
// m_lastChangeTime copies m_lastUsePipeTime, so that member has to stay declared before it.
TransferMgr::TransferMgr()
    : m_lastUsePipeTime(std::numeric_limits<float>::lowest()),
      m_lastChangeTime(m_lastUsePipeTime),
      m_usePipelineCoolTime(ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::UsePipelineCoolTime)) {}

void TransferMgr::SetPipelineTarget(engine::Ref<GameActor> actor) {
    const engine::Ref<GameNpc> vent = dynamic_cast<GameNpc*>(actor.Get());
    if (vent == m_target) return;
    m_target = vent;
    // An empty target leaves the last id in place, because GoIntoPipeline needs it to get out
    // again.
    if (vent) m_npcID = vent->NpcID();
}

void TransferMgr::GoIntoPipeline() {
    const engine::Ref<GameActor> self = BattleContext::CtrlActor();
    if (!self) return;
    if (self->IsInPipeline()) return ReqWolfUsePipeline(m_npcID);
    if (!m_target) return;
    const VyxVector3 vent = m_target->VyxPosition();
    ActorEventHelper::SetCtrlAutoMove(self, vent, {this, [this] { ReqWolfUsePipeline(m_npcID); }});
}

void TransferMgr::ReqWolfUsePipeline(std::int32_t npcID) {
    const float now = GameTime::realtimeSinceStartup();
    // With a cool time of 2, a use at 10 blocks the next until 12. Begin stands last because each
    // one that succeeds needs an End, either below when sending fails or in the answer.
    if (now < m_lastUsePipeTime + m_usePipelineCoolTime || !m_use.Begin()) return;
    m_lastUsePipeTime = now;
    if (!BattleClient::Instance().SendCSMsg(net::CSWolfUsePipeReq{.NpcID = npcID}, {this, &TransferMgr::ResWolfUsePipeline}, false)) m_use.End();
}
void TransferMgr::ResWolfUsePipeline(CSMsgResult result, std::shared_ptr<const net::CSWolfUsePipeRes> msg) {
    // Comes before the error check, so that a failed answer ends the wait too.
    m_use.End();
    if (VyxUtil::CheckHaveError(result, msg)) return;
    if (msg->Result.Ret != 0) UISys::Mgr().ShowTipMsg(msg->Result);
    AudioSys::GameMgr().PlayUISoundEffect(SysEffectSoundID::OpenPipe);
}

void TransferMgr::ReqChangePipeline(std::int32_t npcID) {
    constexpr float kDoubleTouch = 0.4f;  // the next vent's arrow may lie where this one's was
    const float now = GameTime::realtimeSinceStartup();
    if (now < m_lastChangeTime + kDoubleTouch) return;
    m_lastChangeTime = now;
    m_npcID = npcID;
    if (auto self = BattleContext::CtrlActor()) self->ChangePipeline(npcID);
    GameEvent::Get<IBattleUI>()->UsePipeline(true, npcID);
}
