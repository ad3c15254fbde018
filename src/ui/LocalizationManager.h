// The player's language.
#pragma once
#include "core/BaseConfigInfo.h"
#include "core/Singleton.h"
#include "platform/VoiceInitCfg.h"
#include "resources/Texts.h"

class LocalizationManager : public Singleton<LocalizationManager> {
public:
    bool IsMulitLanguage() const { return BaseConfigInfo::LocalAreaType == LocalAreaType::Mulit; }
    ResDef::ResLanguageType CurrentLanguageType() const {
        return IsMulitLanguage() ? ResDef::RES_LANGUAGE_TYPE_EN : ResDef::RES_LANGUAGE_TYPE_CH;
    }
    // Key and secret are settings of the build; without them there is no service.
    VoiceInitCfg GetVoiceInitCfg() const {
        if (IsMulitLanguage()) return {"", "", ServerZone::America, SpeechLanguage::SPEECHLANG_ENGLISH};
        return {};
    }
};
