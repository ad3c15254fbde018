#pragma once
#include <string>
#include <string_view>

class CommHelper {
public:
    // A resource path as the packages know it: forward slashes, without what stands before and in "Resources/", and then
    // without extension.
    static std::string FormatResourcePath(std::string_view path);
    static std::string NormalFilePath(std::string_view path) { return FormatResourcePath(path); }
};
