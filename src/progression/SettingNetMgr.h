// Requests of settings and the profile.
#pragma once
#include "core/DataCenterModule.h"

class SettingNetMgr : public DataCenterModule<SettingNetMgr> {};
