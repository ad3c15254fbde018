// A file of assets, each known by its name and type. The packer writes what the client reads with the same lines.
//
//     BundleWriter writer;                         auto bundle = Bundle::Open(bytes, "ui_loginui.ab");
//     writer.Add(text);                            auto text = bundle->Load<TextAsset>("Welcome");
//     std::string bytes = writer.Finish();
//
// Assets name others by resource path. These are looked for when the asset is loaded, so a bundle opens before those it
// depends on, and what is missing becomes none.
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Asset.h"

namespace engine {

class BundleWriter {
public:
    // False: the bundle already has one of this name and type.
    template <class T> bool Add(const T& asset) { return Add(asset, AssetType::Of<T>()); }
    std::string Finish() const;

private:
    bool Add(const Asset& asset, const AssetType& type);
    struct Item {
        std::string name;
        std::string_view type;
        std::string payload;
    };
    std::vector<Item> m_items;
};

class Bundle {
public:
    ~Bundle();
    Bundle(const Bundle&) = delete;
    Bundle& operator=(const Bundle&) = delete;

    // None and an error line with `file` when the bytes are no bundle.
    static std::shared_ptr<Bundle> Open(std::string bytes, std::string file);
    // By path, or by the address of an entry of the package.
    static std::shared_ptr<Bundle> OpenAt(const std::string& location);

    // None when missing, of another type or damaged. As long as somebody holds an asset, everybody gets the same one. It
    // stays usable when the bundle is gone.
    AssetRef Load(std::string_view name, const AssetType& type);
    template <class T> std::shared_ptr<T> Load(std::string_view name) { return std::static_pointer_cast<T>(Load(name, AssetType::Of<T>())); }
    std::vector<AssetRef> LoadAll(const AssetType& type);

    struct Entry {
        std::string_view name, type, payload;
        std::weak_ptr<Asset> loaded;
    };
    const std::vector<Entry>& Entries() const { return m_entries; }

    // All that are open, the oldest first.
    static const std::vector<Bundle*>& All() { return s_all; }

private:
    explicit Bundle(std::string file);
    static inline std::vector<Bundle*> s_all;
    AssetRef Load(Entry& entry);
    std::string m_file;
    std::shared_ptr<const std::string> m_bytes;
    std::vector<Entry> m_entries;
};

}  // namespace engine
