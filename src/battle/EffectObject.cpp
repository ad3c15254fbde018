/*
 * Runs one pooled effect from its setup to its end. InitFromPool takes a node and a number from
 * EffectSys, CreateFollowEffect starts an asynchronous load below that node, and OnEffectLoaded
 * places the result. LateUpdate first asks IsOver and then moves the effect according to its type.
 * The end is only marked in m_destroy, which EffectSys reads in order to remove the effect;
 * Destroy gives the node back.
 */
#include "EffectObject.h"

#include "battle/EffectSys.h"
#include "battle/GameLayer.h"
#include "core/GameTime.h"
#include "core/VyxUtil.h"
#include "resources/DResources.h"
#include "ui/DScriptBehaviour.h"

// Clears what an earlier use may have left. m_effectPath and m_followLocalRot are not reset,
// because CreateFollowEffect writes them before they are read.
void EffectObject::InitFromPool() {
    m_trans = EffectSys::Instance().AllocEffectObject();
    m_effectId = EffectSys::Instance().AllocEffectId();
    m_effectGo = nullptr;
    m_dontDestroyOnLoad = false;
    m_durTime = 5;
    m_createTime = GameTime::time;
    m_delayDestroyTime = 0;
    m_effectType = EffectObjectType::WorldPosType;
    m_followPos = m_connectHeadPos = m_connectTailPos = nullptr;
    m_syncRotation = false;
    m_lineRender = nullptr;
    m_lineMaxDistance = 0;
    m_destroy = m_delayDestroy = m_created = false;
    m_effectPosValid = true;
}

void EffectObject::Destroy() {
    // Goes before the node is freed: what was loaded hangs below m_trans and would otherwise
    // travel with it into the next effect.
    VyxUtil::SafeDestroy(std::exchange(m_effectGo, nullptr), true);
    if (m_trans) EffectSys::Instance().FreeEffectObject(std::exchange(m_trans, nullptr));
    m_oper.Cancel();
    m_created = false;
    m_lineRender = nullptr;
    m_followPos = m_connectHeadPos = m_connectTailPos = nullptr;
}

void EffectObject::CreateFollowEffect(const std::string& effectPath, std::shared_ptr<EffectPos> effectPos, engine::Quat localRot, float scale, bool syncRot) {
    if (std::exchange(m_created, true)) return;
    m_effectType = EffectObjectType::FollowType;
    m_trans->SetName(effectPath);
    m_trans->SetLocalScale({scale, scale, scale});
    m_syncRotation = syncRot;
    // With syncRot the rotation is kept and applied on top of the target's at each follow; without
    // it, it is set once here and stays.
    if (syncRot) m_followLocalRot = localRot;
    else m_trans->SetLocalRotation(localRot);
    m_followPos = std::move(effectPos);
    m_effectPath = effectPath;
    m_oper.Begin();
    DResources::AllocNodeAsync(effectPath, {this, &EffectObject::OnEffectLoaded}, m_trans, engine::Vec3{}, engine::Quat{}, &m_oper);
}

void EffectObject::OnEffectLoaded(engine::Ref<engine::Node> go) {
    if (!go) return DLogger::Error("load effect failed: {0}", m_effectPath);
    SetEffectGo(go);
    // Placed at once, because a node from the pool still stands where its last effect left it.
    UpdateFollow();
    UpdateLineTarget();
}

void EffectObject::SetEffectGo(engine::Ref<engine::Node> go) {
    if (m_effectGo) DResources::DestroyObject(m_effectGo);
    m_effectGo = go;
    VyxUtil::SetLayer(go, GameLayer::EffectLayer);
    go->SetLocalScale({1, 1, 1});
    if (m_effectType == EffectObjectType::ConnectionType) m_lineRender = DScriptBehaviour::GetComplexLineRenderCmpt(go, true);
    if (m_effectType == EffectObjectType::LineRender) m_lineRender = DScriptBehaviour::GetLineRenderCmpt(go, true);
    // SetEffectPosValid acts only on a change, so a newly loaded object has to take over the
    // current state here.
    RefreshVisible();
}

void EffectObject::SetEffectPosValid(bool valid) {
    if (std::exchange(m_effectPosValid, valid) != valid) RefreshVisible();
}
void EffectObject::RefreshVisible() {
    if (m_effectGo) m_effectGo->SetActive(m_effectPosValid);
}

// What was begun goes on for the delay, seen and in its place.
bool EffectObject::IsOver() {
    // From here on the duration no longer counts, only the delay. With 0.25 seconds left and
    // frames of 0.1, it ends on the third call, when the rest is -0.05.
    if (m_delayDestroy) {
        m_delayDestroyTime -= GameTime::deltaTime;
        return m_delayDestroyTime < 0;
    }
    // A duration of 0 or less never runs out. Created at 10 with a duration of 5, the effect still
    // runs at 15 and is over after that.
    if (m_durTime <= 0 || GameTime::time <= m_createTime + m_durTime) return false;
    if (m_delayDestroyTime <= 0) return true;
    // EffectSys finds this effect by its number and sets m_delayDestroy, so the countdown above
    // begins with the next call.
    EffectSys::Instance().DelayDetroyEffect(m_effectId);
    return false;
}

void EffectObject::LateUpdate() {
    if (m_destroy || (m_destroy = IsOver())) return;
    switch (m_effectType) {
        case EffectObjectType::LineRender:
            UpdateFollow();
            UpdateLineTarget();
            break;
        case EffectObjectType::ConnectionType: UpdateConnect(); break;
        case EffectObjectType::FollowType: UpdateFollow(); break;
        default: break;
    }
}

void EffectObject::UpdateFollow() {
    if (!m_effectGo || !m_followPos) return;
    engine::Vec3 position;
    engine::Quat rotation;
    const bool valid = m_syncRotation ? m_followPos->GetWorldPosRot(position, rotation) : m_followPos->GetWorldPos(position);
    // While the target gives no position the effect is hidden and keeps its last place. The target
    // is asked again each frame, so the effect comes back with it.
    SetEffectPosValid(valid);
    if (!valid) return;
    if (m_syncRotation) m_trans->SetLocalRotation(rotation * m_followLocalRot);
    // A position of the world is written as a local one, which fits as long as the effect root is
    // neither moved, turned nor scaled.
    m_trans->SetLocalPosition(position);
}

void EffectObject::UpdateConnect() {
    if (!m_effectGo) return;
    engine::Vec3 head, tail;
    const bool valid = m_connectHeadPos && m_connectTailPos && m_connectHeadPos->GetWorldPos(head) && m_connectTailPos->GetWorldPos(tail);
    SetEffectPosValid(valid);
    if (valid && m_lineRender) m_lineRender->SetPosition(head, tail);
}

void EffectObject::UpdateLineTarget() {
    if (!m_lineRender) return;
    const engine::Vec3 from = m_trans->LocalPosition();
    m_lineRender->BeginSetPoint();
    m_lineRender->AddPoint(from);
    m_lineRender->AddPoint(from + m_trans->Forward() * m_lineMaxDistance);
    m_lineRender->EndSetPoint();
}
