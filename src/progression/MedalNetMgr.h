// Requests for medals.
#pragma once
#include "core/DataCenterModule.h"

class MedalNetMgr : public DataCenterModule<MedalNetMgr> {
public:
    void SendMedalReq() {}
};
