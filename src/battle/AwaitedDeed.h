// Something that the player did and the server has not answered yet. Over a slow line one presses again, and means the
// same: that is not sent.
//
//     if (m_strike.Begin()) BattleClient::Instance().SendCSMsg(…);
//     m_strike.End();   // the answer is there, or the player is back after a loss
#pragma once
#include "core/GameTime.h"

class AwaitedDeed {
public:
    bool Begin() {
        constexpr float kLongest = 5;  // an answer may get lost with the connection
        if (IsAwaited()) return false;
        m_until = GameTime::unscaledTime + kLongest;
        return true;
    }
    void End() { m_until = 0; }
    bool IsAwaited() const { return GameTime::unscaledTime < m_until; }

private:
    float m_until = 0;
};
