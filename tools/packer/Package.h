// The package that the client is installed with: a zip archive of bundles, the lists that lead to them, and the files
// that are needed before bundles work.
#pragma once
#include <map>
#include <set>
#include <string>
#include <string_view>

#include "Problems.h"
#include "Rules.h"
#include "engine/Bundle.h"
#include "engine/NodeTemplate.h"

namespace packer {

class Package {
public:
    explicit Package(Rules rules);

    // At a resource path, in the bundle that the rules say. `file` is who supplies it, for complaints.
    template <class T> void Add(const std::string& path, T& asset, std::string_view file) {
        if (m_rules.IsLeftOut(path)) return;
        std::string name = path.substr(path.rfind('/') + 1);
        engine::BundleWriter* bundle = BundleOf(path, m_rules.Place(path), file);
        asset.name = std::move(name);
        if (bundle && !bundle->Add(asset)) Complain(file, "there is another " + std::string(engine::ClassName<T>()) + " at " + path);
        auto named = std::make_shared<T>();
        named->name = path;
        m_named[{path, engine::ClassName<T>()}] = std::move(named);
    }
    // Outside the bundles, under its whole path.
    template <class T> void AddBuiltin(const std::string& path, T& asset, std::string_view file) {
        asset.name = path;
        m_justNamed.clear();
        if (!m_builtin.Add(asset)) Complain(file, "there is another built-in " + path);
    }
    void AddScene(engine::SceneAsset& scene, std::string_view file);
    void AddShader(const std::string& name, std::string_view file);
    // Beside the folder of the bundles.
    void AddFile(const std::string& name, std::string bytes) { m_files["assets/" + name] = std::move(bytes); }

    bool Has(const std::string& path) const;
    // An empty one that bears the whole path, for what names it: the next asset that is added. None when there is no such
    // asset there.
    engine::AssetRef Named(std::string_view path, const engine::AssetType& type);
    bool HasScene(const std::string& name) const;

    // False when it cannot be written.
    bool Write(const std::string& file);

private:
    struct Slot {
        std::string place;
        engine::BundleWriter bundle;
        std::map<std::string, std::string> assets;  // paths, by key
        std::set<std::string> needed;               // paths of shared assets
    };
    // None, with a complaint, when another asset is found under the same key.
    engine::BundleWriter* BundleOf(const std::string& path, const std::string& place, std::string_view file);
    void WriteMaps(const std::string& folder);

    Rules m_rules;
    std::map<std::string, Slot> m_bundles;  // by bundle name
    struct Source {
        std::string path, file;
    };
    std::map<std::string, Source> m_keys;  // every asset, as the client asks for it
    std::set<std::string> m_justNamed;
    std::map<std::pair<std::string, std::string_view>, engine::AssetRef> m_named;  // by path and class
    std::map<std::string, std::string> m_shaders;                                  // names, by asset
    engine::BundleWriter m_builtin;
    std::map<std::string, std::string> m_files;  // by entry of the archive
};

}  // namespace packer
