// Somebody is kicked out of the village.
#pragma once
#include "KickDuelUI.h"

class KickUI : public KickDuelUI {
public:
    void UpdateModel();

protected:
    void PlayAnim() override;
};
