#include "Builtin.h"

#include "Paths.h"

namespace engine {
namespace {

// Opened anew when the program gets another package.
Bundle* Builtin() {
    static std::shared_ptr<Bundle> bundle;
    static std::string package;
    if (package != Paths::Package()) {
        package = Paths::Package();
        std::optional<std::string> bytes = ReadPackaged(kBuiltinFile);
        bundle = bytes ? Bundle::Open(std::move(*bytes), std::string(kBuiltinFile)) : nullptr;
    }
    return bundle.get();
}

}  // namespace

AssetRef LoadBuiltin(std::string_view path, const AssetType& type) {
    Bundle* bundle = Builtin();
    return bundle ? bundle->Load(path, type) : nullptr;
}

}  // namespace engine
