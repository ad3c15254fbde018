// Requests of settings and the profile.
#pragma once
#include <cstdint>

#include "core/DataCenterModule.h"

class SettingNetMgr : public DataCenterModule<SettingNetMgr> {
public:
    void ReqChangeLanguage(std::int32_t /*LanguageId*/) {}
};
