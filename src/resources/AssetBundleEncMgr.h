// Which bundle files are enciphered, and which are compressed. Read once.
#pragma once
#include <set>
#include <string>

#include "core/Singleton.h"

class AssetBundleEncMgr : public BSingleton<AssetBundleEncMgr> {
public:
    // File names, with ".ab".
    bool IsAbFileEncrypt(const std::string& fileName) const { return m_encAbMap.contains(fileName); }
    bool IsAbCompressType(const std::string& fileName) const { return m_cabAbMap.contains(fileName); }

private:
    friend BSingleton<AssetBundleEncMgr>;
    AssetBundleEncMgr();
    static std::set<std::string> LoadStringMapList(const std::string& file);
    std::set<std::string> m_cabAbMap, m_encAbMap;
};
