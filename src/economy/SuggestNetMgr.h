// Requests for the reward of a review.
#pragma once
#include "core/DataCenterModule.h"

class SuggestNetMgr : public DataCenterModule<SuggestNetMgr> {};
