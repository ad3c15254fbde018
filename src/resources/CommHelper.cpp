/*
 * Reduces a resource path to its package form, so "Assets\Resources\UI\Item.prefab" becomes
 * "UI/Item".
 */
#include "CommHelper.h"

#include <algorithm>

std::string CommHelper::FormatResourcePath(std::string_view path) {
    constexpr std::string_view folder = "Resources/";
    std::string normal(path);
    std::replace(normal.begin(), normal.end(), '\\', '/');
    std::size_t at = normal.find(folder);
    // Without the folder the path keeps its extension; just the slashes have changed.
    if (at == normal.npos) return normal;
    normal.erase(0, at + folder.size());
    // Without a dot, rfind gives npos and substr keeps the whole text.
    return normal.substr(0, normal.rfind('.'));
}
