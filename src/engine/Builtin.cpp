/*
 * Opens the built-in bundle on first demand and again when the package changes, then answers
 * lookups from it. Its sprite sets are loaded at once and held, so searching for a sprite by name
 * decodes nothing.
 */
#include "Builtin.h"

#include "Paths.h"
#include "SpriteSet.h"

namespace engine {
namespace {

struct Builtin {
    std::shared_ptr<Bundle> bundle;
    std::vector<AssetRef> spriteSets;
};

// Opened anew when the program gets another package.
const Builtin& Open() {
    static Builtin builtin;
    static std::string package;
    // The name is stored before reading, so a bundle that cannot be read is not tried again until
    // the package changes.
    if (package != Paths::Package()) {
        package = Paths::Package();
        std::optional<std::string> bytes = ReadPackaged(kBuiltinFile);
        builtin = {bytes ? Bundle::Open(std::move(*bytes), std::string(kBuiltinFile)) : nullptr, {}};
        if (builtin.bundle) builtin.spriteSets = builtin.bundle->LoadAll(AssetType::Of<SpriteSet>());
    }
    return builtin;
}

}  // namespace

AssetRef LoadBuiltin(std::string_view path, const AssetType& type) {
    const std::shared_ptr<Bundle>& bundle = Open().bundle;
    return bundle ? bundle->Load(path, type) : nullptr;
}

SpriteRef FindBuiltinSprite(std::string_view name) {
    // Sets are searched in bundle order; of sprites with equal names the first wins.
    for (const AssetRef& set : Open().spriteSets)
        if (SpriteRef sprite = static_cast<SpriteSet&>(*set).Find(name)) return sprite;
    return nullptr;
}

}  // namespace engine
