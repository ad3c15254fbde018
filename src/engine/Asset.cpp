/*
 * Keeps one table from class names to asset types; registrations fill it and bundles search it.
 */
#include "Asset.h"

namespace engine {

std::map<std::string_view, const AssetType*>& AssetType::All() {
    // Made on first use, so registrations during static initialization may come in any order.
    static auto* all = new std::map<std::string_view, const AssetType*>;
    return *all;
}

const AssetType* AssetType::Find(std::string_view name) {
    auto found = All().find(name);
    return found == All().end() ? nullptr : found->second;
}

}  // namespace engine
