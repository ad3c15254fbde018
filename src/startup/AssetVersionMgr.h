// Which version of the content is installed, and the way to the next one. "root.bytes" names the index files, these name
// the asset files; what differs from the server's is fetched one by one, and installed with the root last.
#pragma once
#include <functional>
#include <map>

#include "StartupUI.h"
#include "core/BaseConfigInfo.h"
#include "core/Singleton.h"
#include "engine/Http.h"
#include "engine/Routine.h"
#include "resources/AssetIndex.h"

class AssetVersionMgr : public BSingleton<AssetVersionMgr> {
public:
    // The package's configuration, once.
    bool Init();
    // What is installed: the root, then on demand the index files.
    bool ReadBaseInfo();
    bool LoadLocalAllAssetMd5();

    // In this order. Each leaves its failure as a text for the player in `error`.
    engine::Routine DownloadLatestIndex(std::string urlPath);
    void BeginUpdateIndex();  // decides what to fetch
    engine::Routine BeginUpdateAsset(std::string urlPath, engine::Ref<StartupUI> ui);

    std::int32_t GetUpdateFileCount() const { return static_cast<std::int32_t>(m_downAssetMd5Dict.size()); }
    std::int64_t GetToUpdateSize() const;

    const std::string& error() const { return m_error; }
    void SetError(std::string text) { m_error = std::move(text); }
    bool haveErr() const { return !m_error.empty(); }
    static std::string assetVersion() { return BaseConfigInfo::Version(); }
    bool scriptUpdated() const { return m_scriptUpdate; }  // the program has to start anew

    static bool CheckFileCrc(const std::string& path, std::uint32_t expectCrc);

private:
    using AssetMd5Dict = std::map<std::string, AssetMd5FileInfo>;

    // False, with a log line, for a path that stands there already.
    bool AddLocal(const AssetMd5FileInfo& info);
    bool IsNeedUpdate(const AssetMd5FileInfo& newInfo) const;
    engine::Routine FetchIndex(std::string urlPath, AssetMd5FileInfo index);
    using OnArrived = std::function<void(float part, std::size_t bytes)>;  // the part of the file that is there by now
    engine::Routine FetchAsset(std::string urlPath, AssetMd5FileInfo asset, engine::HttpHandle request, OnArrived onArrived);
    bool IsInstalled(const AssetMd5FileInfo& asset) const;
    // From an earlier try, and as it should be.
    bool IsFetched(const AssetMd5FileInfo& asset) const;
    bool ExtractAndWriteDownFile(const std::string& fileName, const std::string& data);
    engine::Routine Install(engine::Ref<StartupUI> ui);
    bool InstallFile(const std::string& name);

    AssetMd5Dict m_localAssetMd5Dict, m_latestAssetMd5Dict, m_downAssetMd5Dict;
    std::vector<std::string> m_localIndexList, m_downIndexList, m_installList;
    std::string m_error;
    bool m_inited = false, m_loadedAllAssetMd5 = false, m_scriptUpdate = false;
};
