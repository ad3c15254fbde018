// Unpacking of archives that come from outside, and 7z archives as the game downloads them.
#pragma once
#include <map>
#include <string>
#include <string_view>

namespace engine {

// Whether an entry of this name stays inside the folder it is unpacked to.
bool IsSafeEntryName(std::string_view name);

struct UnpackOptions {
    bool fullPaths = true;  // false: all files directly in the folder
    std::string entry;      // when not empty, only the entry of this name
};

// Unpacks a 7z or zip archive. Never writes outside the folder: entries that would are skipped and logged. False, with
// a warning, when the archive or the entry that was asked for is missing or damaged.
bool Unpack(const std::string& archive, const std::string& folder, const UnpackOptions& options = {});

bool WriteSevenZip(const std::string& path, const std::map<std::string, std::string>& files);

}  // namespace engine
