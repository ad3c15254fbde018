/*
 * Gathers assets into bundles and writes them, with the lists the client reads, as one zip
 * archive. BundleOf picks an asset's bundle by its place and keeps the keys distinct. Named hands
 * out references and notes the shared ones in m_justNamed; the next asset added takes these over
 * as its needs, so references must be fetched just before the asset that uses them. Write finishes
 * the bundles, derives the lists from the slots and then builds the index files, each step relying
 * on the one before.
 */
#include "Package.h"

#include <algorithm>

#include "core/Crc32.h"
#include "engine/Builtin.h"
#include "engine/Json.h"
#include "engine/Material.h"
#include "engine/Md5.h"
#include "engine/Zip.h"
#include "resources/AssetBundleUtil.h"

namespace packer {

using engine::Json;

Package::Package(Rules rules) : m_rules(std::move(rules)) {
    AssetBundleUtil::m_abHashMd5 = false;  // as the client's start does
}

engine::BundleWriter* Package::BundleOf(const std::string& path, const std::string& place, std::string_view file) {
    const std::string key = AssetBundleUtil::GetPathHash(path);
    const auto [known, isNew] = m_keys.try_emplace(key, Source{path, std::string(file)});
    // Taken out before the check below, so that a refused asset does not leave its names to the
    // next one.
    const std::set<std::string> named = std::exchange(m_justNamed, {});
    // The same path may come again, as with two classes of asset at one path; a different path
    // under this key is refused, since the key is all that tells them apart.
    if (known->second.path != path) {
        Complain(file, path + " falls together with " + known->second.path + " of " + known->second.file);
        return nullptr;
    }
    Slot& slot = m_bundles[AssetBundleUtil::GetPathHash(place)];
    slot.place = place;
    slot.assets[key] = path;
    slot.needed.insert(named.begin(), named.end());
    return &slot.bundle;
}

void Package::AddScene(engine::SceneAsset& scene, std::string_view file) {
    const std::string path = AssetBundleUtil::NormalScenePath(scene.name);  // the client looks for a bundle of this name
    engine::BundleWriter* bundle = BundleOf(path, path, file);
    if (bundle && !bundle->Add(scene)) Complain(file, "there is another scene " + scene.name);
}

void Package::AddShader(const std::string& name, std::string_view file) {
    engine::Shader shader;
    shader.name = name.substr(name.rfind('/') + 1);
    // Keyed by the part behind the last slash: "A/Glow" and "B/Glow" collide, while the same whole
    // name given again changes nothing.
    auto [known, isNew] = m_shaders.emplace(shader.name, name);
    if (isNew) {
        const std::string bundle = AssetBundleUtil::GetShaderBundlePath();
        // Goes first, while the shader still has its short name: AddBuiltin puts the whole name
        // into the same object.
        BundleOf(bundle, bundle, file)->Add(shader);
        AddBuiltin(name, shader, file);  // there materials find it by its whole name
    } else if (known->second != name) Complain(file, "shader " + name + " falls together with " + known->second);
}

bool Package::Has(const std::string& path) const { return m_keys.contains(AssetBundleUtil::GetPathHash(path)); }
engine::AssetRef Package::Named(std::string_view path, const engine::AssetType& type) {
    const auto found = m_named.find({std::string(path), type.name});
    if (found == m_named.end()) return nullptr;
    if (m_rules.IsShared(found->first.first)) m_justNamed.insert(found->first.first);
    return found->second;
}
bool Package::HasScene(const std::string& name) const { return Has(AssetBundleUtil::NormalScenePath(name)); }

// What the client has to know of the bundles. An asset that no list names has one of its own.
void Package::WriteMaps(const std::string& folder) {
    Json resources = Json::Members(), needed = Json::Members(), listed = Json::Members(), shaders = Json::Members();
    std::string neverExpire = AssetBundleUtil::GetShaderBundlePath() + "\n";
    for (const auto& [name, slot] : m_bundles) {
        Json::Items keys, names;
        for (const auto& [key, path] : slot.assets) {
            // An asset whose place is its own path has the bundle's name as its key, so it gets no
            // entry.
            if (key != name) keys.emplace_back(key);
            names.emplace_back(path.substr(path.rfind('/') + 1));
        }
        std::set<std::string> others;
        for (const std::string& asset : slot.needed) others.insert(AssetBundleUtil::GetPathHash(m_rules.Place(asset)));
        // An asset may lie in the same bundle as what it names, and a bundle must not need itself.
        others.erase(name);
        if (!keys.empty()) resources.Set(name, std::move(keys));
        if (!others.empty()) needed.Set(name, Json::Items(others.begin(), others.end()));
        if (m_rules.IsListed(slot.place)) listed.Set(name, std::move(names));
        if (std::ranges::any_of(slot.assets, [&](const auto& asset) { return m_rules.NeverExpires(asset.second); })) neverExpire += name + "\n";
    }
    for (const auto& [asset, shader] : m_shaders) shaders.Set(asset, shader);
    m_files[folder + "resources.bytes"] = resources.Write();
    m_files[folder + "deps.bytes"] = needed.Write();
    m_files[folder + "resources_dir.bytes"] = listed.Write();
    m_files[folder + "never_expire.bytes"] = neverExpire;
    m_files[folder + "shader_path_info.bytes"] = shaders.Write();
    m_files[folder + "enc_list.bytes"] = "[]";
    m_files[folder + "cab_list.bytes"] = "[]";
}

bool Package::Write(const std::string& file) {
    const std::string folder = "assets/ab/";
    for (const auto& [name, slot] : m_bundles) m_files[folder + AssetBundleUtil::GetAssetBundleFileName(name)] = slot.bundle.Finish();
    WriteMaps(folder);

    Json::Items list;
    auto entry = [](const std::string& path, const std::string& bytes) {
        Json json;
        json.Set("path", path);
        json.Set("md5", engine::Md5(bytes));
        json.Set("md5_ex", "");
        json.Set("size", bytes.size());
        json.Set("crc", Crc32().ComputeChecksum({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()}));
        json.Set("com", 0);
        json.Set("down", 0);
        return json;
    };
    // Runs once bundles and lists are in m_files; files.bytes, root.bytes and asset_time.bytes
    // come later and so are not in this list.
    for (const auto& [path, bytes] : m_files)
        if (path.starts_with(folder)) list.push_back(entry(path.substr(folder.size()), bytes));
    Json index;
    index.Set("list", std::move(list));
    // The reference stays good while more entries are added, as a std::map does not move its
    // elements.
    std::string& files = m_files[folder + "files.bytes"] = index.Write();

    // The first four hex digits of the sum as a decimal number, so 0 to 65535: "00ff" gives "255".
    std::string version = std::to_string(std::stoul(engine::Md5(files).substr(0, 4), nullptr, 16));
    Json root;
    root.Set("ver", version);
    root.Set("plat", "android");
    root.Set("lua", 0);
    // Names files.bytes with its size and sums, and that in turn names the rest of the folder.
    root.Set("list", Json::Items{entry("files.bytes", files)});
    m_files[folder + "root.bytes"] = root.Write();
    m_files["assets/" + std::string(engine::kBuiltinFile)] = m_builtin.Finish();

    // Changes with the content: then the client prepares its folders anew.
    std::string content = files;
    // The sums of the folder's bundles and lists are already in files, so entries outside it are
    // added here, each with its path. The built-in file must be in m_files by now.
    for (const auto& [path, bytes] : m_files)
        if (!path.starts_with(folder)) content += path + engine::Md5(bytes);
    m_files[folder + "asset_time.bytes"] = engine::Md5(content);

    engine::ZipWriter archive;
    for (const auto& [path, bytes] : m_files)
        if (!archive.Add(path, bytes, false)) return false;
    return archive.Write(file);
}

}  // namespace packer
