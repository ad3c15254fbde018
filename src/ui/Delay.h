// Shows its node some time after it was switched on.
#pragma once
#include "engine/Node.h"

class Delay : public engine::Component {
public:
    float delayTime = 1;  // seconds
    static void Fields(auto field) { field("delayTime", &Delay::delayTime); }

protected:
    void OnEnable() override;

private:
    void DelayFunc();
    bool m_enableMySelf = false;
};
