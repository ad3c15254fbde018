// Shows its child images in turn, such as the waves of a voice that plays. At rest it shows the last one.
#pragma once
#include "UIWindowWidget.h"
#include "core/GameTimer.h"

class XUISpriteSwitchLoop : public UIWindowWidget {
public:
    float m_switchTime = 0.15f;  // seconds an image
    bool state = false;          // whether they change

    void Init();

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    void SwitchSprite();
    void ShowOnly(std::int32_t index);
    std::int32_t m_curIndex = -1;  // the next one
    Ref<GameTimer> m_timerTick;
    float m_curTime = 0;
};
