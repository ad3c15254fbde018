// The index files that tell which asset files belong to a version.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

struct AssetRootMetaInfo {
    std::string m_version, m_platform;
    bool m_isLua = false;
};

struct AssetMd5FileInfo {
    std::string m_md5FilePath;  // below the bundle folder
    std::string m_md5Content;
    std::int32_t m_contentSize = 0;
    bool m_compress = false, m_downLoad = false;
    std::uint32_t m_crc = 0;  // 0: unknown
    std::string m_md5ExContent;
};
