// Requests of the activities.
#pragma once
#include "core/DataCenterModule.h"

class ActivityNetMgr : public DataCenterModule<ActivityNetMgr> {};
