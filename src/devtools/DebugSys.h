// What developers see of the running game.
#pragma once
#include "core/ILogicSys.h"

class DebugSys : public BaseLogicSys<DebugSys> {
public:
    void OpenFpsPannel() {}
};
