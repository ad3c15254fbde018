/*
 * Reads the packaged platform table and serves the addresses of the one entry that matches the
 * build's platform name. Load, called from the constructor, fills the map and then points
 * m_currPlatInfo at the match; the address getters read through that pointer and give an empty
 * text while it is null. Addresses for pictures can also depend on the language setting and the
 * kind of upload.
 */
#include "PlatformConfigMgr.h"

#include "core/BaseConfigInfo.h"
#include "core/DJson.h"
#include "core/DLogger.h"
#include "resources/DResources.h"
#include "ui/LocalizationManager.h"

namespace {

// Pairs a JSON key with the member it fills, so that Load can copy them in one loop. A new address
// needs a member and a row here; without the row it stays empty.
constexpr std::pair<const char*, std::string PlatformInfo::*> kFields[] = {
    {"AuthPath", &PlatformInfo::AuthPath},
    {"DirChannelName", &PlatformInfo::DirChannelName},
    {"NoticePath", &PlatformInfo::NoticePath},
    {"PayPath", &PlatformInfo::PayPath},
    {"PayAppId", &PlatformInfo::PayAppId},
    {"CreateOrderPath", &PlatformInfo::CreateOrderPath},
    {"StopReasonPath", &PlatformInfo::StopReasonPath},
    {"DirPath", &PlatformInfo::DirPath},
    {"FeedBackPath", &PlatformInfo::FeedBackPath},
    {"DownloadMusicPath", &PlatformInfo::DownloadMusicPath},
    {"UploadImageUrlPath", &PlatformInfo::UploadImageUrlPath},
    {"DownloadImageUrlPath", &PlatformInfo::DownloadImageUrlPath},
    {"CheckCommentPath", &PlatformInfo::CheckCommentPath},
    {"UserPrivacyPath", &PlatformInfo::UserPrivacyPath},
    {"JPLawRulePath", &PlatformInfo::JPLawRulePath},
    {"CosUploadImageUrlPath", &PlatformInfo::CosUploadImageUrlPath},
    {"CosDownloadImageUrlPath", &PlatformInfo::CosDownloadImageUrlPath},
    {"EnCosUploadImageUrlPath", &PlatformInfo::EnCosUploadImageUrlPath},
    {"EnCosDownloadImageUrlPath", &PlatformInfo::EnCosDownloadImageUrlPath},
};

}  // namespace

void PlatformConfigMgr::Load() {
    auto asset = DResources::LoadResourceAsset<engine::TextAsset>("Config/PlatformInfo");
    if (!asset) DLogger::Fatal("load platform failed, read Config/PlatformInfo.bytes asset failed!!");
    DJsonData json = asset ? DJson::Deserialize(asset->Text()) : nullptr;
    if (!json) return DLogger::Error("load platform json error!");
    // Read before the list of platforms is checked, so a missing "Platform" still leaves the key
    // set.
    m_encKey = json.GetStringDataByKey("EncKey");
    if (!json.ContainsKey("Platform")) return DLogger::Error("parse platform json error!");
    DJsonData platforms = json.GetJsonDataByKey("Platform");
    if (!platforms) return DLogger::Error("no platform");
    for (std::int32_t i = 0; i < platforms.ArrayCount(); ++i) {
        DJsonData entry = platforms.GetJsonDataByIndex(i);
        PlatformInfo info;
        for (auto [key, field] : kFields) info.*field = entry.GetStringDataByKey(key);
        // When a name occurs twice, the later entry replaces the earlier one.
        m_allPlatform[entry.GetStringDataByKey("Name")] = std::move(info);
    }
    const std::string& name = BaseConfigInfo::PlatformName;
    if (name.empty()) return;
    auto found = m_allPlatform.find(name);
    if (found == m_allPlatform.end()) return DLogger::Fatal("read platform failed, find platform name[{0}] failed", name);
    // A std::map does not move its entries, so the pointer holds as long as this entry is not
    // erased.
    m_currPlatInfo = &found->second;
}

std::string PlatformConfigMgr::CosUploadImageUrlPath() const {
    return Get(LocalizationManager::Instance().IsMulitLanguage() ? &PlatformInfo::EnCosUploadImageUrlPath : &PlatformInfo::CosUploadImageUrlPath);
}
std::string PlatformConfigMgr::CosDownloadImageUrlPath() const {
    return Get(LocalizationManager::Instance().IsMulitLanguage() ? &PlatformInfo::EnCosDownloadImageUrlPath : &PlatformInfo::CosDownloadImageUrlPath);
}

std::string PlatformConfigMgr::GetDownloadImagePath(PhotoUploadType uploadType) const {
    bool cos = uploadType == PhotoUploadType::Cos;
    std::string base = cos ? CosDownloadImageUrlPath() : Get(&PlatformInfo::DownloadImageUrlPath);
    if (base.empty()) base = cos ? CosUploadImageUrlPath() : UploadImageUrlPath();
    // Swaps the last segment for "image": "x/y/upload" becomes "x/y/image". A base without a
    // slash, an empty one included, gives an empty text.
    std::size_t slash = base.rfind('/');
    return slash == base.npos ? "" : base.substr(0, slash) + "/image";
}
