// What the package says of itself: channel, version, where to ask for updates.
#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>

enum class LocalAreaType : std::int32_t { CN, TW, US, INDO, KR, JP, VN, Mulit };
constexpr std::array<std::string_view, 8> EnumNames(LocalAreaType) { return {"CN", "TW", "US", "INDO", "KR", "JP", "VN", "Mulit"}; }

class BaseConfigInfo {
public:
    static inline std::string PlatformName;
    static inline std::string VerCheckUrl;
    static inline std::string AppVer;
    static inline std::string AbVersion;  // of the assets; the start-up sets it
    static inline std::int32_t CltStage = 0;
    static inline std::string CrashReportAppID;
    static inline bool CrashReportDebug = false;
    static inline bool CrashReportDisable = false;
    static inline bool showFps = false;
    static inline std::int32_t obbVer = 0;
    static inline std::int32_t obbSize = 0;
    static inline ::LocalAreaType LocalAreaType = ::LocalAreaType::CN;
    static inline std::string cdnUrl;
    static inline std::string cdnVer;
    static inline std::int32_t cdnSize = 0;
    static inline std::uint32_t cdnCrc = 0;
    static inline bool IsAssetScript = false;  // the start-up sets it
    static inline std::int32_t Area = 0;       // from the version check's answer

    static std::string Version() { return AbVersion.empty() ? AppVer : AppVer + "." + AbVersion; }
    static std::string DisplayVersion();
    static bool enableObbSplitMode() { return obbVer > 0; }
    static bool enableCdnSplitMode() { return cdnSize > 0; }

    // False, with a message, for a text that is no configuration. A value of the wrong kind throws.
    static bool Init(std::string_view platformName, std::string_view jsonText, std::string& errorInfo);
};
