// What players look like.
#pragma once
#include "core/Singleton.h"
#include "resources/ParamConfigMgr.h"

class HeroConfigMgr : public Singleton<HeroConfigMgr> {
public:
    std::int32_t GetDefaultHeroID(std::int32_t sex) const {
        constexpr std::int32_t kWoman = 2;
        return ParamConfigMgr::Instance().GetIntParam((sex & 0xFF) == kWoman ? FuncIdDef::FemaleDefaultResID : FuncIdDef::PlayerDefaultResID);
    }
};
