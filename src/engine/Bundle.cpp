/*
 * Packs assets into one string of bytes and takes them out again. The bytes hold a mark, a count,
 * then a name, a type and a payload for each asset. Opening only splits them into entries; a
 * payload is decoded when its asset is loaded, by the reader registered under the type's name.
 */
#include "Bundle.h"

#include "Log.h"
#include "Paths.h"

namespace engine {
namespace {
constexpr std::string_view kMark = "ASSETS01";
}

bool BundleWriter::Add(const Asset& asset, const AssetType& type) {
    // The same name may occur again with another type, since lookups compare both.
    for (const Item& item : m_items)
        if (item.name == asset.name && item.type == type.name) return false;
    ByteWriter payload;
    type.write(asset, payload);
    m_items.push_back({asset.name, type.name, std::move(payload.bytes)});
    return true;
}

std::string BundleWriter::Finish() const {
    ByteWriter out;
    out.Raw(kMark.data(), kMark.size());
    out << static_cast<std::uint32_t>(m_items.size());
    for (const Item& item : m_items) out << item.name << item.type << item.payload;
    return out.bytes;
}

// Listed even before its bytes are checked; if opening fails, the destructor takes it out again.
Bundle::Bundle(std::string file) : m_file(std::move(file)) { s_all.push_back(this); }
Bundle::~Bundle() { std::erase(s_all, this); }

std::shared_ptr<Bundle> Bundle::Open(std::string bytes, std::string file) {
    std::shared_ptr<Bundle> bundle(new Bundle(std::move(file)));
    // Entries are views into this string, so it is moved to its final place before the reader
    // starts.
    bundle->m_bytes = std::make_shared<std::string>(std::move(bytes));
    ByteReader in(*bundle->m_bytes);
    bool fits = in.Take(kMark.size()) == kMark;
    // A damaged count cannot keep this running: the first read beyond the end fails and stops it.
    for (auto count = in.Read<std::uint32_t>(); count > 0 && !in.Failed(); --count) {
        Entry& entry = bundle->m_entries.emplace_back();
        in >> entry.name >> entry.type >> entry.payload;
    }
    if (fits && !in.Failed()) return bundle;
    LogError("no bundle, or a damaged one: " + bundle->m_file);
    return nullptr;
}

std::shared_ptr<Bundle> Bundle::OpenAt(const std::string& location) {
    if (std::optional<std::string> bytes = ReadAnywhere(location)) return Open(std::move(*bytes), location);
    LogError("bundle cannot be read: " + location);
    return nullptr;
}

AssetRef Bundle::Load(Entry& entry) {
    // Held weakly: once the last user lets go, the next load decodes the payload anew.
    if (AssetRef loaded = entry.loaded.lock()) return loaded;
    const AssetType* type = AssetType::Find(entry.type);
    // Handing over the file lets shared bytes, such as sound samples, point into it and keep it
    // alive instead of being copied.
    ByteReader in(entry.payload, m_bytes);
    AssetRef asset = type ? type->read(entry.name, in) : nullptr;
    if (!asset) LogError("damaged or unknown asset " + std::string(entry.name) + " (" + std::string(entry.type) + ") in " + m_file);
    entry.loaded = asset;
    return asset;
}

AssetRef Bundle::Load(std::string_view name, const AssetType& type) {
    for (Entry& entry : m_entries)
        if (entry.name == name && (entry.type == type.name || &type == &AssetType::Any())) return Load(entry);
    return nullptr;
}

std::vector<AssetRef> Bundle::LoadAll(const AssetType& type) {
    std::vector<AssetRef> assets;
    // Damaged assets are left out after their error line, so the result may be shorter than the
    // list of entries.
    for (Entry& entry : m_entries)
        if (entry.type == type.name)
            if (AssetRef asset = Load(entry)) assets.push_back(std::move(asset));
    return assets;
}

}  // namespace engine
