// The player's language.
#pragma once
#include "core/BaseConfigInfo.h"
#include "core/Singleton.h"
#include "platform/VoiceInitCfg.h"

class LocalizationManager : public Singleton<LocalizationManager> {
public:
    bool IsMulitLanguage() const { return BaseConfigInfo::LocalAreaType == LocalAreaType::Mulit; }
    // Key and secret are settings of the build; without them there is no service.
    VoiceInitCfg GetVoiceInitCfg() const {
        if (IsMulitLanguage()) return {"", "", ServerZone::America, SpeechLanguage::SPEECHLANG_ENGLISH};
        return {};
    }
};
