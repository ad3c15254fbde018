/*
 * Turns a bundle's name into a file name, asks the file system where that file lies and opens it.
 * The immediate and the deferred load both end in Open, which handles plain and enciphered files.
 * Init must follow AssetBundleFileMgr's own Init, because it copies the pointer to the file
 * system; without one, loads find no location.
 */
#include "AssetBundleFileLoader.h"

#include "AssetBundleEncMgr.h"
#include "AssetBundleFileMgr.h"
#include "AssetBundleUtil.h"

void AssetBundleFileLoader::Init() { m_vfsSystem = AssetBundleFileMgr::Instance().GetVfsSystem(); }

AssetBundle AssetBundleFileLoader::StartSyncLoad(const std::string& bundle) {
    std::string file = AssetBundleUtil::GetAssetBundleFileName(bundle);
    std::string location = m_vfsSystem ? m_vfsSystem->GetWWWPath(file) : "";
    if (AssetBundleUtil::traceAssetBundleDebug) BLogger::Info("load bundle {0} from [{1}]", bundle, location);
    return location.empty() ? nullptr : Open(file, location);
}

engine::Later<AssetBundle> AssetBundleFileLoader::StartAsyncLoad(const std::string& bundle, std::string& location) {
    std::string file = AssetBundleUtil::GetAssetBundleFileName(bundle);
    location = m_vfsSystem ? m_vfsSystem->GetWWWPath(file) : "";
    if (location.empty()) return {};
    // The names are captured by value, since the job can outlast this call.
    return engine::Later<AssetBundle>([file, location] { return Open(file, location); });
}

AssetBundle AssetBundleFileLoader::Open(const std::string& file, const std::string& location) {
    AssetBundle bundle = AssetBundleEncMgr::Instance().IsAbFileEncrypt(file) ? LoadEncAssetBudnle(file) : engine::Bundle::OpenAt(location);
    if (bundle || !AssetBundleFileMgr::Instance().DropDownload(file)) return bundle;
    // The old location pointed at the dropped download, so the file system is asked again.
    const std::string packaged = AssetBundleFileMgr::Instance().GetVfsSystem()->GetWWWPath(file);
    return packaged.empty() ? nullptr : Open(file, packaged);
}

AssetBundle AssetBundleFileLoader::LoadEncAssetBudnle(const std::string& file) {
    std::string errInfo;
    std::optional<std::string> bytes = AssetBundleFileMgr::Instance().ReadNormalFile(file, errInfo);
    if (!bytes || bytes->empty()) {
        BLogger::Error("read assetbundle file content failed: {0}", file);
        return nullptr;
    }
    // Decoding changes the bytes in place, so it must come before they are moved into the bundle.
    AssetBundleUtil::DecodeAb(*bytes);
    return engine::Bundle::Open(std::move(*bytes), file);
}
