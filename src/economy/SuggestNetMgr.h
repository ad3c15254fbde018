// Requests for the reward of a review.
#pragma once
#include "core/DataCenterModule.h"

class SuggestNetMgr : public DataCenterModule<SuggestNetMgr> {
public:
    bool CheckPingLunActOpen() const { return false; }
    bool CanGetAward() const { return false; }
};
