#include "Package.h"

#include "core/Crc32.h"
#include "engine/Builtin.h"
#include "engine/Json.h"
#include "engine/Material.h"
#include "engine/Md5.h"
#include "engine/Zip.h"
#include "resources/AssetBundleUtil.h"

namespace packer {

using engine::Json;

Package::Package() {
    AssetBundleUtil::m_abHashMd5 = false;  // as the client's start does
}

engine::BundleWriter* Package::BundleOf(const std::string& path, std::string_view file) {
    auto [slot, isNew] = m_bundles.try_emplace(AssetBundleUtil::GetPathHash(path), Slot{path, std::string(file), {}});
    if (slot->second.path == path) return &slot->second.bundle;
    Complain(file, path + " falls together with " + slot->second.path + " of " + slot->second.file);
    return nullptr;
}

void Package::AddScene(engine::SceneAsset& scene, std::string_view file) {
    engine::BundleWriter* bundle = BundleOf(AssetBundleUtil::NormalScenePath(scene.name), file);
    if (bundle && !bundle->Add(scene)) Complain(file, "there is another scene " + scene.name);
}

void Package::AddShader(const std::string& name, std::string_view file) {
    engine::Shader shader;
    shader.name = name.substr(name.rfind('/') + 1);
    auto [known, isNew] = m_shaders.emplace(shader.name, name);
    if (isNew) {
        BundleOf(AssetBundleUtil::GetShaderBundlePath(), file)->Add(shader);
        AddBuiltin(name, shader, file);  // there materials find it by its whole name
    } else if (known->second != name) Complain(file, "shader " + name + " falls together with " + known->second);
}

bool Package::Has(const std::string& path) const { return m_bundles.contains(AssetBundleUtil::GetPathHash(path)); }
engine::AssetRef Package::Named(std::string_view path, const engine::AssetType& type) const {
    auto found = m_named.find({std::string(path), type.name});
    return found == m_named.end() ? nullptr : found->second;
}
bool Package::HasScene(const std::string& name) const { return Has(AssetBundleUtil::NormalScenePath(name)); }

bool Package::Write(const std::string& file) {
    const std::string folder = "assets/ab/";
    for (const auto& [name, slot] : m_bundles) m_files[folder + AssetBundleUtil::GetAssetBundleFileName(name)] = slot.bundle.Finish();

    // What the client has to know of them. Each asset has a bundle of its own name, and needs no other to be opened.
    std::string shaders = AssetBundleUtil::GetShaderBundlePath();
    m_files[folder + "resources.bytes"] = "{}";
    m_files[folder + "deps.bytes"] = "{}";
    m_files[folder + "resources_dir.bytes"] = "{}";
    m_files[folder + "never_expire.bytes"] = shaders + "\n";
    m_files[folder + "enc_list.bytes"] = "[]";
    m_files[folder + "cab_list.bytes"] = "[]";
    Json names = Json::Members();
    for (const auto& [asset, shader] : m_shaders) names.Set(asset, shader);
    m_files[folder + "shader_path_info.bytes"] = names.Write();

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
    for (const auto& [path, bytes] : m_files)
        if (path.starts_with(folder)) list.push_back(entry(path.substr(folder.size()), bytes));
    Json index;
    index.Set("list", std::move(list));
    std::string& files = m_files[folder + "files.bytes"] = index.Write();

    std::string version = std::to_string(std::stoul(engine::Md5(files).substr(0, 4), nullptr, 16));
    Json root;
    root.Set("ver", version);
    root.Set("plat", "android");
    root.Set("lua", 0);
    root.Set("list", Json::Items{entry("files.bytes", files)});
    m_files[folder + "root.bytes"] = root.Write();
    m_files["assets/" + std::string(engine::kBuiltinFile)] = m_builtin.Finish();

    // Changes with the content: then the client prepares its folders anew.
    std::string content = files;
    for (const auto& [path, bytes] : m_files)
        if (!path.starts_with(folder)) content += path + engine::Md5(bytes);
    m_files[folder + "asset_time.bytes"] = engine::Md5(content);

    engine::ZipWriter archive;
    for (const auto& [path, bytes] : m_files)
        if (!archive.Add(path, bytes, false)) return false;
    return archive.Write(file);
}

}  // namespace packer
