#pragma once
#include <cstdint>

// Whether the wait screen may show while this reply is awaited: not for the heartbeat.
struct WaitingCmd {
    static bool IsWaittingCmd(std::int32_t resCmd) { return resCmd != 2010; }
};
