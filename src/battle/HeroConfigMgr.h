// The characters that players wear, pets among them.
#pragma once
#include "core/Singleton.h"
#include "resources/Models.h"
#include "resources/ParamConfigMgr.h"
#include "resources/ResDictionary.h"

// Looks up hero rows by HeroId and derives model, colour and default hero from them. The lookups
// by id go through GetHeroConfig, so an unknown id logs one error and gives null, which the
// helpers turn into 0.
class HeroConfigMgr : public Singleton<HeroConfigMgr> {
public:
    using Hero = engine::Ref<const ResDef::HeroBaseConfig>;

    HeroConfigMgr() {
        m_dictHeroBaseCfg.Init([](const ResDef::HeroBaseConfig& row) { return row.HeroId; });
    }

    // None, and an error, for an unknown hero; what is asked of it then is 0.
    Hero GetHeroConfig(std::int32_t heroId) {
        const Hero hero = m_dictHeroBaseCfg.Get(heroId, true);
        if (!hero) DLogger::Error("get hero config failed, id {0}", heroId);
        return hero;
    }
    std::int32_t GetHeroModelID(std::int32_t heroID, std::int32_t sexType) { return GetHeroModelIDByCfg(GetHeroConfig(heroID), sexType); }
    // Static, so that a caller who holds a config, as GamePlayer does, needs no second lookup. Any
    // sex but 2 gets ModelId.
    static std::int32_t GetHeroModelIDByCfg(const Hero& cfg, std::int32_t sexType) { return !cfg ? 0 : sexType == kWoman ? cfg->WomenModelId : cfg->ModelId; }
    std::int32_t GetHeroDefaultColor(std::int32_t heroID) {
        const Hero hero = GetHeroConfig(heroID);
        return hero ? hero->DefaultColorID : 0;
    }

    // What everybody starts with.
    static std::int32_t GetDefaultHeroID(std::int32_t sex) {
        // Only the low byte counts here: 258 is 0x102, its low byte is 2, and so it gives the
        // female default.
        return ParamConfigMgr::Instance().GetIntParam((sex & 0xFF) == kWoman ? FuncIdDef::FemaleDefaultResID : FuncIdDef::PlayerDefaultResID);
    }
    static std::int32_t GetDefaultFemaleHeroID() { return GetDefaultHeroID(kWoman); }

    void Clear() { m_dictHeroBaseCfg.Clear(); }

private:
    // Compared with the whole value in GetHeroModelIDByCfg, but with the low byte in
    // GetDefaultHeroID.
    static constexpr std::int32_t kWoman = 2;
    ResDictionary<std::int32_t, ResDef::HeroBaseConfig> m_dictHeroBaseCfg;
};
