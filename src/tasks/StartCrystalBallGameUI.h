// Hold the ball until it wakes: first the hands draw near, then it glows.
#pragma once
#include "Finger.h"
#include "MiniGameBaseUI.h"

// Declares the window of a mini-game that keeps its stage in one enum, beside a pressed flag and a
// press timer, and starts at None with nothing pressed.
enum class StartCrystalBallGameUIPlayType { None, MoveHand, PlayEffect, Over };

class StartCrystalBallGameUI : public MiniGameBaseUI {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnCreate() override;
    void OnInitDataAction() override;
    void OnUpdate() override;

private:
    using PlayType = StartCrystalBallGameUIPlayType;
    void OnPress(engine::PointerData& data);
    void OnRelease(engine::PointerData& data);
    void ResetGameState();
    // Takes a fraction, not seconds, so a time has to be divided by its full length first: 0.5 of
    // 1 second is 0.5.
    void PlaceHands(float part);  // 0: away, 1: at the ball
    void UpdatePlayHand();
    void UpdatePlayEffect();
    void UpdatePlayStateImg();

    Ref<Node> m_tfClickBox, m_imgShuiJingQiu, m_tfEffectNode;
    Ref<Image> m_imgLeftHand, m_imgRightHand;
    Ref<Node> m_playNormalEffect, m_playGrowEffect, m_playOverBreakEffect;
    Hold m_hold;
    bool m_isPress = false;
    // The first three are default durations; only m_pressTime starts at zero.
    float m_handMoveTime = 1, m_effectPlayTime = 3, m_autoCloseTime = 1, m_pressTime = 0;
    PlayType m_playType = PlayType::None;
};
