// Zip archives by handle, as the start-up walks through downloaded packs. A handle above 0 is an open archive.
#pragma once
#include <cstdint>
#include <string>

class ZipUtil {
public:
    static std::int32_t OpenMiniZlib(const std::string& path);
    static void CloseMiniZlib(std::int32_t handle);
    static std::int32_t GetMiniZlibEntryNum(std::int32_t handle);
    // Empty when there is no such entry, or its name is longer than 255 bytes.
    static std::string GetMiniZlibEntryName(std::int32_t handle, std::int32_t index);
    static std::int64_t GetMiniZlibEntrySize(std::int32_t handle, std::int32_t index);

    // An archive has one current entry. 0: selected.
    static std::int32_t SetMiniZlibCurrEntry(std::int32_t handle, std::int32_t index);
    // Bytes read, 0 at the end, below 0 for an error.
    static std::int32_t ReadMiniZlibCurrEntry(std::int32_t handle, char* buffer, std::int32_t length);
    static void CloseMiniZlibCurrEntry(std::int32_t handle);
};
