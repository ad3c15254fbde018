// A bat that flies to and fro. Hit, it falls; then it comes back from the edge, or not.
#pragma once
#include "ui/UIEventItem.h"

namespace engine {
class Animator;
}

class ArrowShotGameUIBatItem : public UIEventItem<ArrowShotGameUIBatItem> {
public:
    bool CanShoot() const { return m_canShoot; }
    // Canvas units a second.
    void InitSpeed(float min, float max) { m_minSpeedVal = min, m_maxSpeedVal = max; }
    void ResetBatState(bool bRandomPosX);
    // Where it will be after these seconds if it does not turn.
    engine::Vec3 GetShootPos(float seconds) const;
    void StartBeShoot(bool isHide);

protected:
    void ScriptGenerator() override;
    void OnUpdate() override;

private:
    void UpdateBatState();
    void ReliveBat();

    Ref<engine::Animator> m_itemAnimator;
    bool m_canShoot = false, m_bDie = false, m_bRightFly = false;
    float m_speedVal = 0, m_minSpeedVal = 0, m_maxSpeedVal = 0;
};
