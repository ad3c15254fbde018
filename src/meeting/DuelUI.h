// A scene of two figures: one strikes, then the other falls. It starts when both are dressed.
#pragma once
#include "battle/AnimatorParamDefine.h"
#include "core/GameTimer.h"
#include "ui/UISys.h"

class GameActor;
class UIActorWidget;
class UIEffectSortingLayer;

class DuelUI : public UIWindow {
public:
    void PlayCloseAudio() override {}  // it goes by itself

protected:
    void BindMemberProperty() override;
    void OnDestroy() override;

    // Degrees about the upright axis, and when the scene is over.
    void StartDuel(float killerTurn, float dieTurn, float seconds);
    virtual void PlayAnim() = 0;
    virtual void PlayDie() = 0;
    virtual void PlayAnimOver() { Close(); }

    static void Dress(UIActorWidget& figure, const Ref<GameActor>& actor);
    static void Pose(UIActorWidget& figure, ActorUIShow pose);
    Ref<Node> ShowEffect(std::uint32_t effectId);

    Ref<Node> m_goScene, m_tfDie, m_tfEffect;
    Ref<UIActorWidget> m_killerModelWidget, m_dieModelWidget;
    Ref<UIEffectSortingLayer> m_effectSortingLayer;

private:
    Ref<GameTimer> m_playAnimTimer, m_playDieTimer, m_closeTimer;
};
