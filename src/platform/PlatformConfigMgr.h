// The addresses of the web services, and the key of the game connections, for the platform that this build runs as.
#pragma once
#include <cstdint>
#include <map>
#include <string>

#include "core/Singleton.h"

struct PlatformInfo {
    std::string DirChannelName, AuthPath, NoticePath, PayPath, PayAppId, CreateOrderPath, StopReasonPath, DirPath, FeedBackPath, DownloadMusicPath,
        UploadImageUrlPath, DownloadImageUrlPath, CheckCommentPath, UserPrivacyPath, JPLawRulePath, CosUploadImageUrlPath, CosDownloadImageUrlPath,
        EnCosUploadImageUrlPath, EnCosDownloadImageUrlPath;
};

enum class PhotoUploadType : std::int32_t { Own, Cos };

// Every address is empty while no entry fits the platform. Without the packaged file each use throws.
class PlatformConfigMgr : public Singleton<PlatformConfigMgr> {
public:
    PlatformConfigMgr() { Load(); }
    std::string AuthUrl() const { return Get(&PlatformInfo::AuthPath); }
    std::string DirUrlPath() const { return Get(&PlatformInfo::DirPath); }
    std::string DirChannelName() const { return Get(&PlatformInfo::DirChannelName); }
    std::string NoticeUrl() const { return Get(&PlatformInfo::NoticePath); }
    std::string CreateOrderUrl() const { return Get(&PlatformInfo::CreateOrderPath); }
    std::string PayUrl() const { return Get(&PlatformInfo::PayPath); }
    std::string PayAppId() const { return Get(&PlatformInfo::PayAppId); }  // for web pages that take payments
    std::string FeedBackUrl() const { return Get(&PlatformInfo::FeedBackPath); }
    std::string StopReasonPath() const { return Get(&PlatformInfo::StopReasonPath); }
    std::string CheckCommentPath() const { return Get(&PlatformInfo::CheckCommentPath); }
    std::string UserPrivacyPath() const { return Get(&PlatformInfo::UserPrivacyPath); }
    std::string JPLawRulePath() const { return Get(&PlatformInfo::JPLawRulePath); }
    std::string UploadImageUrlPath() const { return Get(&PlatformInfo::UploadImageUrlPath); }
    std::string CosUploadImageUrlPath() const;
    std::string CosDownloadImageUrlPath() const;
    const std::string& EncryptKey() const { return m_encKey; }

    // Below this address the players' pictures stand.
    std::string GetDownloadImagePath(PhotoUploadType uploadType) const;

private:
    void Load();
    std::string Get(std::string PlatformInfo::*field) const { return m_currPlatInfo ? m_currPlatInfo->*field : ""; }
    std::map<std::string, PlatformInfo> m_allPlatform;
    std::string m_encKey;
    const PlatformInfo* m_currPlatInfo = nullptr;
};
