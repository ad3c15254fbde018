/*
 * Answers questions about the running program from settings kept elsewhere, and builds the query
 * for the version check.
 */
#include "DPlatform.h"

#include "DVyxLib.h"
#include "core/BaseConfigInfo.h"
#include "core/GameCoreConfig.h"
#include "engine/Format.h"
#include "engine/Http.h"
#include "engine/Phone.h"

bool DPlatform::IsUseAssetBundle() { return GameCoreConfig::UseAssetBundle; }

std::string DPlatform::GetCheckVersionUrl(bool repairClient) {
    using engine::EscapeUrl;
    // Text fields are escaped so that a `&` or `=` within them can't split the query. Flags go as
    // digits: a repair with IsAssetScript off gives `lua=0` and `repairClient=1`. VerCheckUrl must
    // carry no query of its own, as the `?` is added here.
    return engine::Format("{0}?channel={1}&real_channel={2}&ver={3}&lua={4}&stage={5}&repairClient={6}&pid={7}", BaseConfigInfo::VerCheckUrl,
                          EscapeUrl(BaseConfigInfo::PlatformName), EscapeUrl(DVyxLib::GetStatisticsName()), EscapeUrl(BaseConfigInfo::Version()),
                          BaseConfigInfo::IsAssetScript ? 1 : 0, BaseConfigInfo::CltStage, repairClient ? 1 : 0, DVyxLib::GetPackageID());
}

const std::vector<std::string>& DPlatform::GetCommandLineArgs() { return engine::Phone::Instance().commandLine; }
