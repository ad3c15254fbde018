// The medals that the player has won.
#pragma once
#include "core/ILogicSys.h"

class MedalDataMgr : public BaseLogicSys<MedalDataMgr> {
public:
    bool NeedShowGetMedalUI = false;  // there are new ones to present
};
