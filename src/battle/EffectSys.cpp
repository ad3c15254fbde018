/*
 * Starts, updates and ends the effects of the world. A number from the effect table is resolved to
 * a path with its settings, and from these a pooled EffectObject is set up and added to
 * m_listAllEffect. OnLateUpdate walks that list and gives the marked effects back to GameMemPool.
 * The nodes that effects stand on have a pool of their own, under a root that outlives a change of
 * scene.
 */
#include "EffectSys.h"

#include "engine/Log.h"
#include "engine/StackTrace.h"
#include "platform/DCrashReport.h"
#include "resources/CommonEffectConfigMgr.h"

bool EffectSys::OnInit() {
    m_effectRoot = engine::Node::Create("EffectRoot");
    m_effectRoot->KeepAcrossScenes();
    return true;
}

EffectSys::Trans EffectSys::AllocEffectObject() {
    if (!m_listEffectTransPool.empty()) {
        const Trans pooled = std::move(m_listEffectTransPool.back());
        m_listEffectTransPool.pop_back();
        // A node can have been destroyed while it lay in the pool. Then the entry is dropped and
        // reported, and a new node is made below.
        if (pooled) {
            pooled->SetActive(true);
            return pooled;
        }
        DCrashReport::ReportException("AllocEffectObject Exception", "effect game object has destory " + std::to_string(m_listEffectTransPool.size()),
                                      engine::StackTrace());
    }
    return engine::Node::Create("EffectObject", m_effectRoot);
}

void EffectSys::FreeEffectObject(Trans trans) {
    trans->SetActive(false);
    m_listEffectTransPool.push_back(std::move(trans));
}

std::uint64_t EffectSys::CreateFollowingEffect(std::uint32_t effectId, engine::Ref<GameActor> actor, engine::Vec3 forward) {
    const auto config = CommonEffectConfigMgr::Instance().GetCommonEffectConfig(effectId);
    // 0 can stand for no effect, because AllocEffectId starts at 1.
    if (!config) return 0;
    return CreateFollowingEffect(config->EffectPath, std::make_shared<EffectPos>(actor), forward, config->Scale, config->DurTime, config->DelayDestroyTime,
                                 false, false);
}

std::uint64_t EffectSys::CreateFollowingEffect(const std::string& path, std::shared_ptr<EffectPos> pos, engine::Quat rotation, float scale, float duration,
                                               float delayDestroy, bool syncRot, bool dontDestroyOnLoad) {
    if (path.empty()) return 0;
    EffectObject& effect = *m_listAllEffect.emplace_back(GameMemPool::Instance().Alloc<EffectObject>());
    effect.SetDuration(duration);
    effect.SetDelayDestroyTime(delayDestroy);
    effect.SetDontDestroyOnLoad(dontDestroyOnLoad);
    effect.CreateFollowEffect(path, std::move(pos), rotation, scale, syncRot);
    return effect.EffectId();
}

// Called from EffectObject::IsOver in the middle of the loop in OnLateUpdate, so it may only mark
// effects, not add or remove entries.
void EffectSys::DelayDetroyEffect(std::uint64_t effectId) {
    for (const auto& effect : m_listAllEffect)
        if (effect->EffectId() == effectId) effect->DelayDestroy();
}
void EffectSys::ClearDurEffect() {
    for (const auto& effect : m_listAllEffect) effect->MarkDurEffectToDestroy();
}

// The last one takes the place of one that has ended.
void EffectSys::OnLateUpdate() {
    for (std::size_t i = 0; i < m_listAllEffect.size();) {
        EffectObject& effect = *m_listAllEffect[i];
        // A false from Guard marks the effect, so it is removed in this same pass and not tried
        // again in the next frame.
        if (!engine::Guard("EffectObject", [&] { effect.LateUpdate(); })) effect.MarkDurEffectToDestroy();
        if (!effect.IsDestroyMarked()) {
            ++i;
            continue;
        }
        // `i` stays where it is, since the effect swapped in has not been updated yet. When B ends
        // in A, B, C the list becomes A, C, and C is next at index 1.
        std::swap(m_listAllEffect[i], m_listAllEffect.back());
        engine::Own<EffectObject> ended = std::move(m_listAllEffect.back());
        m_listAllEffect.pop_back();
        GameMemPool::Instance().Free(std::move(ended));
    }
}
