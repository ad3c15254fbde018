// A duel in which one kicks the other off the screen.
#pragma once
#include "DuelUI.h"

class KickDuelUI : public DuelUI {
protected:
    void BindMemberProperty() override;
    void OnDestroy() override;
    void StartKick(float seconds) { StartDuel(kToTheLeft, kToTheLeft, seconds); }
    void PlayDie() override;  // flies off
    // A last twinkle there.
    void ShowGone(engine::Vec3 place);

    static constexpr float kToTheLeft = 220;
    static constexpr engine::Vec3 m_outPlayerVector3{-340, 110, 0};  // where the kicked one vanishes

private:
    void MoveTrail();

    Ref<Node> m_tfTrail, m_trail, m_followed;
    std::int32_t m_moveTween = -1, m_scaleTween = -1;
};
