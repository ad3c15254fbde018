// All effects that run in the world.
//
//     EffectSys::Instance().CreateFollowingEffect(21, actor, {0, 0, 1});   // by its number in the effect table
#pragma once
#include <memory>
#include <vector>

#include "battle/EffectObject.h"
#include "core/ILogicSys.h"

class EffectSys : public BaseLogicSys<EffectSys> {
public:
    using Trans = engine::Ref<engine::Node>;

    // The number of the effect; 0 when there is none to show.
    std::uint64_t CreateFollowingEffect(std::uint32_t effectId, engine::Ref<GameActor> actor, engine::Vec3 forward);
    std::uint64_t CreateFollowingEffect(const std::string& path, std::shared_ptr<EffectPos> pos, engine::Vec3 forward, float scale, float duration,
                                        float delayDestroy, bool syncRot, bool dontDestroyOnLoad) {
        return CreateFollowingEffect(path, std::move(pos), engine::Quat::Look(forward), scale, duration, delayDestroy, syncRot, dontDestroyOnLoad);
    }
    std::uint64_t CreateFollowingEffect(const std::string& path, std::shared_ptr<EffectPos> pos, engine::Quat rotation, float scale, float duration,
                                        float delayDestroy, bool syncRot, bool dontDestroyOnLoad);
    // Ends it when its delay is over.
    void DelayDetroyEffect(std::uint64_t effectId);
    // Ends all with the next frame.
    void ClearDurEffect();

    // ---- for effects
    std::uint64_t AllocEffectId() { return m_nextEffectId++; }
    Trans AllocEffectObject();
    void FreeEffectObject(Trans trans);

    bool OnInit() override;
    void OnLateUpdate() override;

private:
    std::vector<engine::Own<EffectObject>> m_listAllEffect;
    std::uint64_t m_nextEffectId = 1;
    std::vector<Trans> m_listEffectTransPool;
    Trans m_effectRoot;
};
