// Something that the player did and the server has not answered yet. Over a slow line one presses again, and means the
// same: that is not sent.
//
//     if (m_strike.Begin()) BattleClient::Instance().SendCSMsg(…);
//     m_strike.End();   // the answer is there
#pragma once
#include "core/GameTime.h"

class AwaitedDeed {
public:
    bool Begin() {
        constexpr float kLongest = 5;
        if (IsAwaited()) return false;
        m_until = GameTime::unscaledTime + kLongest;
        m_connection = s_connection;
        return true;
    }
    void End() { m_until = 0; }
    bool IsAwaited() const { return m_connection == s_connection && GameTime::unscaledTime < m_until; }

    // With a lost connection go the answers that were still to come.
    static void OnConnected() { ++s_connection; }

private:
    static inline int s_connection = 0;
    int m_connection = 0;
    float m_until = 0;
};
