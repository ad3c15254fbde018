/*
 * Decides which languages this build offers and which one is current, and passes the choice on to
 * the table folders, the font and the web requests. `OnInit` sets the base language and the
 * supported list, then picks the saved or default language; later changes take the same way
 * through `SetCurrentLanguageType`. The rest answers what depends on region or language: voice
 * settings, price text and the translation of chat.
 */
#include "LocalizationManager.h"

#include <algorithm>
#include <array>

#include "LanguageConfigMgr.h"
#include "LocalizationHelper.h"
#include "core/BLogger.h"
#include "core/DFileUtil.h"
#include "core/TextConfigMgr.h"
#include "core/VyxPlatform.h"
#include "engine/Font.h"
#include "engine/Http.h"
#include "engine/Json.h"
#include "engine/Phone.h"
#include "engine/Preferences.h"
#include "engine/Random.h"
#include "platform/DVyxLib.h"
#include "platform/ServiceKeys.h"

using namespace ResDef;
using engine::Json;

namespace {

constexpr const char* kTestModeKey = "testMulitLanguage";

// Empty unless the answer is [{"translations":[{"text":…}, …]}, …].
std::string TranslationIn(const Json& answer) { return answer[0]["translations"][0].Text("text"); }

// What the player reads. Whoever reads English may do so because the game lacks the phone's own language: that one, then.
std::string LanguageForChat() {
    // Ordered by the value of `ResLanguageType`, as is the list in `UpdateCurrentLanguage`; a new
    // language needs an entry in both.
    constexpr std::array kCodes{"zh", "zh-Hant", "en", "ko", "ja", "id", "th", "ru", "vi"};
    const std::size_t current = LocalizationManager::Instance().CurrentLanguageType();
    if (current != RES_LANGUAGE_TYPE_EN && current < kCodes.size()) return kCodes[current];
    const std::string locale = DVyxLib::GetLocaleLanguage();
    // "de-DE" becomes "de". A locale without a dash is kept whole.
    return locale.substr(0, locale.find('-'));
}

}  // namespace

bool LocalizationManager::OnInit() {
    // Switched off before the language table is read below, so that the lookup does not start in
    // the folder of an earlier language.
    LocalizationHelper::NeedTranslate = false;
    LocalizationHelper::DefaultResPath = "ResBin";
    m_testMode = IsTestMode();
    const bool isMulitLanguage = IsMulitLanguage();
    BLogger::Info("MulitLanguageMode is {0}.", isMulitLanguage ? "open" : "close");

    // The base language is the one whose tables need no translation. It and the list must be ready
    // before `SetCurrentLanguageType`, which checks against both.
    m_baseLanguage = isMulitLanguage ? RES_LANGUAGE_TYPE_CH : GetLocalAreaBaseLanguage();
    m_supportLanguageList.clear();
    if (isMulitLanguage) {
        for (const auto& row : LanguageConfigMgr::Instance().GetSupportLanguageList()) m_supportLanguageList.push_back(static_cast<ResLanguageType>(row->ID));
    } else {
        // With a single entry, whatever was saved or asked for ends as the base language.
        m_supportLanguageList.push_back(m_baseLanguage);
    }

    const std::int32_t saved = LoadLanguageFromDir();
    BLogger::Info("LoadLanguageFromDir:{0}", saved);
    if (saved == -1) {
        SetCurrentLanguageType(isMulitLanguage ? GetSystemLanguage() : m_baseLanguage);
        BLogger::Info("no cache language data. load default language.");
    } else {
        // The number from the file may name a language that this build lacks; the call replaces it
        // with a supported one.
        SetCurrentLanguageType(static_cast<ResLanguageType>(saved));
    }
    BLogger::Info("cur LanguageType:{0}, cur Language:{1}", static_cast<int>(m_currentLanguageType), m_currentLanguageName);
    return true;
}

// ---- the current language

void LocalizationManager::SetCurrentLanguageType(ResLanguageType languageType) {
    // From here on only the supported replacement counts, so that is also what gets saved.
    languageType = GetSupportLanguageName(languageType);
    // Choosing the current language again writes no file and updates nothing.
    if (languageType == m_currentLanguageType) return;
    m_currentLanguageType = languageType;
    SaveLanguageToDir(languageType);
    // Reads `m_currentLanguageType`, so it has to follow the assignment.
    UpdateCurrentLanguage();
}

void LocalizationManager::UpdateCurrentLanguage() {
    // In a build for many languages the base is Chinese, so Korean sets the flag and Chinese
    // clears it.
    SetNeedTranslate(m_currentLanguageType != m_baseLanguage);
    m_currentLanguageName = LanguageConfigMgr::Instance().GetLanguageSignName(m_currentLanguageType);
    LocalizationHelper::CurLanguageName = m_currentLanguageName;
    // A sign name "en" makes the folder "ResBin_en".
    LocalizationHelper::CurLangResPath = "ResBin_" + m_currentLanguageName;
    engine::Font::Instance().SetJapanese(m_currentLanguageType == RES_LANGUAGE_TYPE_JP);
    constexpr std::array<std::string_view, 9> kCodes{"zh", "zh-Hant", "en", "ko", "ja", "id", "th", "ru", "vi"};
    // A type beyond the list leaves the request language as it was. A negative one turns into a
    // huge number in the cast and is kept out too.
    if (static_cast<std::size_t>(m_currentLanguageType) < kCodes.size())
        engine::HttpRequest::SetLanguage(kCodes[static_cast<std::size_t>(m_currentLanguageType)]);
}

// Keeps the manager's own flag and the one that the table readers see in step.
void LocalizationManager::SetNeedTranslate(bool needTranslate) { LocalizationHelper::NeedTranslate = m_needTranslate = needTranslate; }

ResLanguageType LocalizationManager::GetSupportLanguageName(ResLanguageType languageType) const {
    auto isSupported = [this](ResLanguageType type) {
        return std::find(m_supportLanguageList.begin(), m_supportLanguageList.end(), type) != m_supportLanguageList.end();
    };
    if (isSupported(languageType)) return languageType;
    // If Thai is asked for but not supported, a build for many languages takes English, or its
    // base language if English is missing too. A build for one region takes its base language.
    return IsMulitLanguage() && isSupported(RES_LANGUAGE_TYPE_EN) ? RES_LANGUAGE_TYPE_EN : m_baseLanguage;
}

std::string LocalizationManager::GetLanguageDisplayName(ResLanguageType languageType) const {
    const std::uint32_t textId = LanguageConfigMgr::Instance().GetLanguageTextID(languageType);
    // Id 0 stands for a language without a row, so no text is looked up for it.
    return textId ? TextConfigMgr::Instance().GetText(static_cast<std::int32_t>(textId)) : "";
}

std::string LocalizationManager::GetResTransPath(const std::string& path) const {
    auto translated = m_localeResourceDict.find(path);
    // A path without a translated counterpart comes back unchanged, so callers can pass any path.
    return translated == m_localeResourceDict.end() ? path : translated->second;
}

// ---- where it comes from

void LocalizationManager::SaveLanguageToDir(ResLanguageType languageType) {
    // Writes the bare number, because the loader refuses a text with anything after the digits.
    DFileUtil::WriteToFile(LocalizationHelper::SaveLanguageFile(), std::to_string(languageType));
}

std::int32_t LocalizationManager::LoadLanguageFromDir() const { return LocalizationHelper::LoadLanguageFromDir(); }

ResLanguageType LocalizationManager::GetSystemLanguage() const { return LocalizationHelper::GetSystemLanguage(); }

ResLanguageType LocalizationManager::GetLocalAreaBaseLanguage() const {
    switch (BaseConfigInfo::LocalAreaType) {
        case LocalAreaType::TW: return RES_LANGUAGE_TYPE_TW;
        case LocalAreaType::US:
        case LocalAreaType::INDO: return RES_LANGUAGE_TYPE_EN;
        case LocalAreaType::KR: return RES_LANGUAGE_TYPE_KR;
        case LocalAreaType::JP: return RES_LANGUAGE_TYPE_JP;
        case LocalAreaType::VN: return RES_LANGUAGE_TYPE_VN;
        default: return RES_LANGUAGE_TYPE_CH;
    }
}

// Only a stored 1 turns the mode on; a missing entry reads as -1. SDK versions ignore the entry.
bool LocalizationManager::IsTestMode() const { return !VyxPlatform::IsSDKVersion() && engine::Preferences::Integer(kTestModeKey, -1) == 1; }

void LocalizationManager::SetTestMode(bool isTestMode) {
    // Stores 1 or 0. `m_testMode` is not touched, as `OnInit` is what reads the entry into it.
    if (!VyxPlatform::IsSDKVersion()) engine::Preferences::SetInteger(kTestModeKey, isTestMode);
}

// ---- what depends on it

VoiceInitCfg LocalizationManager::GetVoiceInitCfg() const {
    const ServiceKeys& keys = ServiceKeys::Instance();
    // Keys, server zone and speech language change together, as one set for each kind of build.
    if (IsMulitLanguage()) return {keys.Get("VoiceKeyMulit"), keys.Get("VoiceSecretMulit"), ServerZone::America, SpeechLanguage::SPEECHLANG_ENGLISH};
    return {keys.Get("VoiceKey"), keys.Get("VoiceSecret"), ServerZone::China, SpeechLanguage::SPEECHLANG_MANDARIN};
}

void LocalizationManager::GetMoneyShowText(std::string& showText, const std::string& showPrice1, const std::string&) const {
    // In other builds the caller's text stays as it is.
    if (IsMulitLanguage()) showText = showPrice1;
}

std::string LocalizationManager::GetTranslateKey() const {
    // Goes by the region alone, so the test mode does not change the key.
    return ServiceKeys::Instance().Get(BaseConfigInfo::LocalAreaType == LocalAreaType::Mulit ? "TranslateKeyMulit" : "TranslateKey");
}

// A coroutine that waits for the answer, so it takes the text and the callback by value. The
// callback runs only with a translation that is not empty; on a missing key, a failed request or
// an unreadable answer it is never called, so a caller must not wait for it.
engine::Routine LocalizationManager::Translate(std::string text, engine::Handler<std::string> callback) {
    const std::string key = Instance().GetTranslateKey(), service = ServiceKeys::Instance().Get("TranslateUrl");
    if (key.empty() || service.empty()) co_return;

    // The address in `TranslateUrl` has to contain its question mark already, since the language
    // is added with "&". Korean adds "&to=ko".
    const std::string url = engine::Format("{0}&to={1}", service, engine::EscapeUrl(LanguageForChat()));
    Json body;
    body.Set("Text", std::move(text));
    // The service takes a list of texts, so the one object is put in brackets: "hi" is sent as
    // [{"Text":"hi"}].
    engine::HttpHandle request =
        engine::HttpRequest::Post(url, engine::HttpBody{.bytes = engine::Format("[{0}]", body.Write()),
                                                        .contentType = "application/json",
                                                        .headers = {{"Ocp-Apim-Subscription-Key", key}, {"X-ClientTraceId", engine::NewGuid()}}});
    // The copy in the lambda keeps the handle at hand while the routine is suspended.
    co_await engine::Until([=] { return request->IsDone(); });
    if (!request->Error().empty()) co_return;
    const std::optional<Json> answer = Json::Parse(request->Text());
    if (!answer) co_return;
    const std::string translated = TranslationIn(*answer);
    if (!translated.empty()) callback(translated);
}
