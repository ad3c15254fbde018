// One effect in the world. It follows an actor, lives for its time, and ends when what was begun has faded. The effect
// system owns it.
#pragma once
#include <memory>
#include <string>

#include "battle/EffectPos.h"
#include "core/BAsyncOper.h"
#include "core/GameMemPool.h"
#include "ui/ILineRenderController.h"

enum class EffectObjectType : std::int32_t { WorldPosType, FollowType, ConnectionType, LineRender };

class EffectObject : public IMemPoolObject {
public:
    void InitFromPool() override;
    void Destroy() override;

    std::uint64_t EffectId() const { return m_effectId; }
    // Seconds; without end when not above 0.
    void SetDuration(float seconds) { m_durTime = seconds; }
    void SetDelayDestroyTime(float seconds) { m_delayDestroyTime = seconds; }
    void SetDontDestroyOnLoad(bool keep) { m_dontDestroyOnLoad = keep; }
    // Once. With `syncRot` it turns with what it follows.
    void CreateFollowEffect(const std::string& effectPath, std::shared_ptr<EffectPos> effectPos, engine::Quat localRot, float scale, bool syncRot);

    void MarkDurEffectToDestroy() { m_destroy = true; }
    void DelayDestroy() { m_delayDestroy = true; }
    bool IsDestroyMarked() const { return m_destroy; }
    void LateUpdate();

private:
    void OnEffectLoaded(engine::Ref<engine::Node> go);
    void SetEffectGo(engine::Ref<engine::Node> go);
    void SetEffectPosValid(bool valid);
    void RefreshVisible();
    bool IsOver();
    void UpdateFollow();
    void UpdateConnect();
    void UpdateLineTarget();

    engine::Ref<engine::Node> m_trans, m_effectGo;  // its own node, and below it what was loaded
    std::uint64_t m_effectId = 0;
    std::string m_effectPath;
    bool m_dontDestroyOnLoad = false;
    float m_durTime = 5, m_createTime = 0, m_delayDestroyTime = 0;
    EffectObjectType m_effectType = EffectObjectType::WorldPosType;
    std::shared_ptr<EffectPos> m_followPos, m_connectHeadPos, m_connectTailPos;
    engine::Quat m_followLocalRot;
    bool m_syncRotation = false;
    engine::Ref<ILineRenderController> m_lineRender;
    float m_lineMaxDistance = 0;
    bool m_destroy = false, m_delayDestroy = false, m_created = false, m_effectPosValid = true;
    BAsyncOper m_oper;
};
