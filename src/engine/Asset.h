// What packages hold, once loaded: shared by everybody who asked for it.
//
//     class EffectParameters : public engine::Asset {
//     public:
//         float m_speed = 1;
//         static void Fields(auto field) { field("m_speed", &EffectParameters::m_speed); }
//     };
//     static const engine::RegisterAsset<EffectParameters> registered;   // in its .cpp file
#pragma once
#include <functional>
#include <map>

#include "Bytes.h"

namespace engine {

class Asset {
public:
    std::string name;  // the last part of its path, without extension
    virtual ~Asset() = default;
    static void Fields(auto) {}
};
using AssetRef = std::shared_ptr<Asset>;

struct AssetType {
    std::string_view name;
    // A class may bring its own `void Write(ByteWriter&) const` and `bool Read(ByteReader&)` in place of a field list, or
    // a `bool Loaded()` that checks the fields and makes the rest of them.
    void (*write)(const Asset& asset, ByteWriter& out);
    AssetRef (*read)(std::string_view name, ByteReader& in);  // none when the bytes are damaged

    template <class T> static const AssetType& Of();
    static const AssetType& Any() { return Of<Asset>(); }
    static const AssetType* Find(std::string_view name);
    static std::map<std::string_view, const AssetType*>& All();
};

template <class T> const AssetType& AssetType::Of() {
    static const AssetType type{ClassName<T>(),
                                [](const Asset& asset, ByteWriter& out) {
                                    if constexpr (requires(const T& own) { own.Write(out); }) static_cast<const T&>(asset).Write(out);
                                    else out << static_cast<const T&>(asset);
                                },
                                [](std::string_view name, ByteReader& in) -> AssetRef {
                                    auto asset = std::make_shared<T>();
                                    asset->name = name;
                                    if constexpr (requires { asset->Read(in); }) {
                                        if (!asset->Read(in)) return nullptr;
                                    } else {
                                        in >> *asset;
                                        if constexpr (requires { asset->Loaded(); })
                                            if (!asset->Loaded()) return nullptr;
                                    }
                                    return in.Failed() ? nullptr : asset;
                                }};
    return type;
}

template <class T> struct RegisterAsset {
    RegisterAsset() { AssetType::All()[ClassName<T>()] = &AssetType::Of<T>(); }
};

// Where an asset gets the others it names, by their resource paths. Whoever loads packages sets it; sprites have a
// source of their own.
using AssetSource = std::function<AssetRef(std::string_view path, const AssetType& type)>;
inline AssetSource& Assets() {
    static auto* source = new AssetSource([](std::string_view, const AssetType&) { return nullptr; });
    return *source;
}
template <class T>
    requires std::derived_from<T, Asset>
bool ReadValue(std::string_view path, std::shared_ptr<T>& asset) {
    asset = path.empty() ? nullptr : std::dynamic_pointer_cast<T>(Assets()(path, AssetType::Of<std::remove_const_t<T>>()));
    return asset || path.empty();
}

}  // namespace engine
