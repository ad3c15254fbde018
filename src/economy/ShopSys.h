// What the shops offer.
#pragma once
#include "core/ILogicSys.h"

class ShopSys : public BaseLogicSys<ShopSys> {
public:
    bool ShopIsCanGetFree() const { return false; }  // something costs nothing today
};
