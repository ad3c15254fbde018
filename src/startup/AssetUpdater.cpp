/*
 * Fetches the version service's answer and turns it into an AssetVerInfo. CheckUpdate ends in one
 * of two ways: m_svrVerInfo is filled, or it is empty and AssetVersionMgr has been given a text
 * for the player. ParseVerInfo does the reading and touches no state, so it can be used by itself.
 */
#include "AssetUpdater.h"

#include "AssetVersionMgr.h"
#include "DownloadTrouble.h"
#include "StartupTextConfigMgr.h"
#include "net/WebLoaderEx.h"
#include "platform/DPlatform.h"
#include "resources/AssetBundleUtil.h"

engine::Routine AssetUpdater::CheckUpdate(bool repairClient, engine::Ref<StartupUI> startUI) {
    constexpr float kTimeOut = 15;
    constexpr std::int32_t kTries = 3;
    const StartupTextConfigMgr& texts = StartupTextConfigMgr::Instance();
    AssetVersionMgr& versions = AssetVersionMgr::Instance();
    // An empty result is the sign of failure, so the answer of an earlier check must not outlive
    // this one.
    m_svrVerInfo.reset();
    const std::string url = DPlatform::GetCheckVersionUrl(repairClient);
    WebLoaderEx loader(kTimeOut, kTries);
    co_await loader.Request(url);
    // The timeout has a text of its own and is dealt with before the result is looked at.
    if (loader.isTimeOut) {
        BLogger::Warning("url reueqest timeout: {0}", url);
        versions.SetError(texts.GetText(ID_STARTUP_CHECK_UPDATE_TIMEOUT));
        co_return;
    }
    if (const std::string& error = loader.result->Error(); !error.empty()) {
        BLogger::Error("check version update error: {0}", error);
        const std::string trouble = DownloadTrouble::OfNetwork(*loader.result);
        // When OfNetwork only hands back the raw error, that is wrapped in the general text; any
        // other wording is shown as it is.
        versions.SetError(trouble == error ? texts.GetText(ID_STARTUP_CHECK_UPDATE_WWW_ERROR, error) : trouble);
        co_return;
    }
    if (startUI) startUI->ShowText(texts.GetText(ID_STARTUP_GAME_ETNERING));
    m_svrVerInfo = ParseVerInfo(loader.result->Text());
    if (m_svrVerInfo) co_return;
    BLogger::Error("parse version json data error: {0}", loader.result->Text());
    versions.SetError(texts.GetText(ID_STARTUP_CHECK_UPDATE_JSON_ERROR, 1));
}

std::optional<AssetVerInfo> AssetUpdater::ParseVerInfo(std::string_view text) {
    const std::optional<engine::Json> json = engine::Json::Parse(text);
    // "[]", "{}" and broken text all give none. An object with at least one key passes, whichever
    // key that is.
    if (!json || !json->Is(engine::Json::Kind::Object) || json->Size() == 0) return std::nullopt;
    auto number = [&](const char* key) { return AssetBundleUtil::ReadJsonKey<std::int32_t>(*json, key); };
    auto words = [&](const char* key) { return AssetBundleUtil::ReadJsonKey<std::string>(*json, key); };
    AssetVerInfo info;
    info.m_name = words("name");
    info.m_assetUrl = words("asseturl");
    info.m_version = words("version");
    info.m_area = number("area");
    info.m_updateType = static_cast<AssetUpdateType>(number("update"));
    const bool isProgram = info.m_updateType == AssetUpdateType::UPDATE_PROGRAME;
    // The explanation is read for a program update and for an error, the prog_ keys for a program
    // update only. For other types these fields keep their defaults.
    if (isProgram || info.m_updateType == AssetUpdateType::UPDATE_ERROR) info.m_err = words("err");
    if (isProgram) {
        info.m_progSize = number("prog_size");
        info.m_progUrl = words("prog_url");
        info.m_help = words("prog_help");
    }
    return info;
}
