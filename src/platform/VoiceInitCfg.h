// How the voice services are started.
#pragma once
#include <cstdint>
#include <string>

// Numbered from 0 for China to 10 for Ireland. VoiceTalkImp::Init passes that number on, so
// inserting or moving a name changes the zone the native service receives.
enum class ServerZone : std::int32_t {
    China,
    Singapore,
    America,
    HongKong,
    Korea,
    Australia,
    Deutschland,
    Brazil,
    India,
    Japan,
    Ireland,
    ServerZone_Unknow = 9999
};
enum class SpeechLanguage : std::int32_t {
    SPEECHLANG_MANDARIN,
    SPEECHLANG_YUEYU,
    SPEECHLANG_SICHUAN,
    SPEECHLANG_HENAN,
    SPEECHLANG_ENGLISH,
    SPEECHLANG_TRADITIONAL
};

struct VoiceInitCfg {
    std::string key, secret;
    ServerZone serverZone = ServerZone::China;
    SpeechLanguage speechLanguage = SpeechLanguage::SPEECHLANG_MANDARIN;
};
