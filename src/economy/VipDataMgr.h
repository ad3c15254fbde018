// The own privileges.
#pragma once
#include "core/DataCenterModule.h"

class VipDataMgr : public DataCenterModule<VipDataMgr> {
public:
    bool HaveActiveVip() const { return false; }
    bool CheckVipRed() const { return false; }  // something can be taken
};
