#include "GameActor.h"

#include <algorithm>

#include "ActorCmptPool.h"
#include "ActorEventHelper.h"
#include "BattleContext.h"
#include "core/VyxUtil.h"
#include "engine/Log.h"
#include "events/IBattleUI.h"
#include "protocol/Map.h"

bool GameActor::IsNeedReCreated(const Record& record) const { return record.ActorResId != m_actorResID; }

void GameActor::SetIsDead(bool isDead) {
    if (isDead == m_isDead) return;
    m_isDead = isDead;
    ActorEventHelper::SendActorDeadValueChg(this, isDead);
    if (BattleContext::CtrlActor() == this) GameEvent::Get<IBattleUI>()->OnCtrlActorDie();
}

// ---- its parts

bool GameActor::CheckCanAdd(std::string_view type) const {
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
    forAll(&ActorCmpt::BeforeDestroy);
    forAll(&ActorCmpt::Free);
    m_listCmpt.clear();
    VyxUtil::SafeDestroy(std::exchange(m_goModel, nullptr));
    End();
}
