/*
 * Connects the resource service, the file systems for the bundles and the engine's hooks for
 * assets and sprites. Register comes first and lets the hooks find built-in assets; OpenBundles
 * then adds what lies in bundles. Calling Register again afterwards would set the sprite hook back
 * to built-in sprites alone.
 */
#include "ResourceStart.h"

#include "AssetBundleFileMgr.h"
#include "AssetBundleUtil.h"
#include "DResources.h"
#include "ResourcesImp.h"
#include "VfsLocalFsDriver.h"
#include "XResource.h"
#include "ZipVfsDriver.h"
#include "core/BLogger.h"
#include "engine/Builtin.h"
#include "engine/Paths.h"
#include "platform/ServiceKeys.h"
#include "ui/DSpriteHelper.h"

void ResourceStart::Register() {
    DResources::RegistImp(std::make_shared<ResourcesImp>());
    AssetBundleUtil::m_abHashMd5 = false;
    AssetBundleUtil::SetExternAssetBundleDir(engine::Paths::Data() + "/StreamingAssets/ab/");
    // The two paths are looked up inside the function, so they are those of the moment when the
    // file system is made.
    AssetBundleFileMgr::Instance().RegCustomCreateVfs([] {
        const std::string folder = AssetBundleUtil::GetExternAssetBundleDir(), package = engine::Paths::Package();
        auto vfs = std::make_unique<VfsSystem>();
        BLogger::Info("Init local fs driver: {0}", folder);
        vfs->AddVfsDriver(std::make_unique<VfsLocalFsDriver>(folder));
        BLogger::Info("Init driver zipPath: {0}", package);
        vfs->AddVfsDriver(std::make_unique<ZipVfsDriver>(package));
        return vfs;
    });
    // What an asset names lies in the bundles, or beside it among the built-in ones.
    engine::Assets() = [](std::string_view path, const engine::AssetType& type) {
        // A built-in asset wins over one of the same path in a bundle.
        engine::AssetRef builtin = engine::LoadBuiltin(path, type);
        LoadFromType source;
        // The flag is read at each load, so this hook starts to look into bundles once OpenBundles
        // has set it, without being replaced.
        return builtin || !GameCoreConfig::UseAssetBundle ? builtin : XResource::LoadAsset(std::string(path), type, source, true);
    };
    engine::Sprites() = engine::FindBuiltinSprite;
}

bool ResourceStart::OpenBundles() {
    GameCoreConfig::UseAssetBundle = true;
    AssetBundleUtil::SetEncodeKeyText(ServiceKeys::Instance().Get("BundleKey"));
    if (!AssetBundleLoader::Instance()->Init(true)) return false;
    // Replaced only after Init has succeeded; until then sprites are looked for among the built-in
    // ones alone.
    engine::Sprites() = [](std::string_view name) {
        engine::SpriteRef builtin = engine::FindBuiltinSprite(name);
        return builtin ? builtin : DSpriteHelper::GetSprite(name);
    };
    return true;
}
