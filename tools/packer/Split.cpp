/*
 * Sorts the entries of a whole package into two zips: bundles, the ".ab" files below "assets/ab/",
 * go into the pack, everything else into the small package. The pack is written first, because its
 * size and checksum belong in the config that the small package carries.
 */
#include "Split.h"

#include "Problems.h"
#include "core/Crc32.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Zip.h"

namespace packer {

using engine::Json;

bool SplitPackage(const std::string& package, const std::string& folder, const std::string& address) {
    constexpr const char *kConfig = "assets/Config.bytes", *kMarker = "assets/ab/asset_time.bytes", *kRoot = "assets/ab/root.bytes";
    const auto whole = engine::ZipReader::Open(package);
    // May only be called once `whole` is known to be there. An entry that cannot be read counts as
    // empty text.
    const auto read = [&](const char* name) { return whole->Read(whole->Find(name)).value_or(""); };
    if (!whole) return Complain(package, "cannot be read"), false;

    engine::ZipWriter small, pack;
    for (int i = 0; i < whole->Count(); ++i) {
        const std::string name = whole->Name(i);
        const std::optional<std::string> bytes = whole->Read(i);
        if (!bytes || !(name.starts_with("assets/ab/") && name.ends_with(".ab") ? pack : small).Add(name, *bytes, false)) return false;
    }
    // The version names the pack, too: "1.2" gives "cdn_ab_1.2.data".
    const std::string version = Json::Parse(read(kRoot)).value_or(nullptr).Text("ver"), packName = folder + "/cdn_ab_" + version + ".data";
    if (!pack.Write(packName)) return false;

    Json config = Json::Parse(read(kConfig)).value_or(nullptr);
    config.Set("cdn_url", address);
    config.Set("cdn_ver", version);
    config.Set("cdn_size", engine::FileSize(packName));
    config.Set("cdn_crc", Crc32().ComputeFileChecksum(packName));
    // Another marker: the folders that the whole package prepared lack the pack's content.
    return small.Add(kConfig, config.Write()) && small.Add(kMarker, read(kMarker) + " without its pack") && small.Write(folder + "/package.apk");
}

}  // namespace packer
