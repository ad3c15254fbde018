/*
 * Feeds arbitrary bytes to the readers of packaged content: bundles, asset lists and zip archives.
 * Each target turns the bytes into a string or a file and also uses what was read, because damage
 * often shows only when a scene is built or a texture is read. Results are compared with nothing;
 * a run counts as good when it ends normally.
 */
#include <unistd.h>

#include <algorithm>

#include "Fuzz.h"
#include "engine/Bundle.h"
#include "engine/Files.h"
#include "engine/NodeTemplate.h"
#include "engine/SpriteSet.h"
#include "resources/AssetBundleUtil.h"
#include "resources/XMiniZipFile.h"
#include "resources/ZipUtil.h"

namespace {

std::string Text(std::span<const std::uint8_t> bytes) { return {reinterpret_cast<const char*>(bytes.data()), bytes.size()}; }

const test::FuzzTarget bundles{"bundles", [](std::span<const std::uint8_t> bytes) {
                                   std::shared_ptr<engine::Bundle> bundle = engine::Bundle::Open(Text(bytes), "fuzz.ab");
                                   if (!bundle) return;
                                   for (const auto& [name, type] : engine::AssetType::All())
                                       for (const engine::AssetRef& asset : bundle->LoadAll(*type)) {
                                           if (auto scene = std::dynamic_pointer_cast<engine::SceneAsset>(asset)) scene->Build();
                                           if (auto sprites = std::dynamic_pointer_cast<engine::SpriteSet>(asset))
                                               for (const engine::SpriteRef& sprite : sprites->Sprites()) sprite->texture->Read();
                                       }
                                   // No engine frame ends here, so what was retired while building
                                   // scenes is released by hand and does not pile up from input to
                                   // input.
                                   engine::Retire::EndOfFrame();
                               }};

const test::FuzzTarget lists{"asset-lists", [](std::span<const std::uint8_t> bytes) {
                                 std::string error;
                                 AssetBundleUtil::ParseAssetMd5List("fuzz", Text(bytes), error);
                                 AssetBundleUtil::ParseRootMeta(Text(bytes));
                             }};

const test::FuzzTarget entries{"zip-entries", [](std::span<const std::uint8_t> bytes) {
                                   // The archive is opened by its path, so the bytes need a file.
                                   // The process id keeps parallel runs apart.
                                   std::string path = "/dev/shm/fuzz" + std::to_string(getpid()) + ".zip";
                                   engine::WriteFile(path, Text(bytes));
                                   std::int32_t handle = ZipUtil::OpenMiniZlib(path);
                                   // The number of entries comes from the input and may be huge,
                                   // so at most 100 are read. A count of zero or less reads none.
                                   for (std::int32_t i = 0; i < std::min(ZipUtil::GetMiniZlibEntryNum(handle), 100); ++i) XMiniZipEntry(handle, i).Read();
                                   ZipUtil::CloseMiniZlib(handle);
                                   engine::DeleteFile(path);
                               }};

}  // namespace
