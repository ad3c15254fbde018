/*
 * Reads a folder with all below it into memory and tells files apart by where they lie. The
 * constructor collects files and folders; IsKind and ConfigPath then interpret each file's folder,
 * relative to the root.
 */
#include "Sources.h"

#include <algorithm>
#include <filesystem>

#include "engine/Files.h"

namespace packer {

bool SourceFile::IsKind(std::string_view kind, std::string* below) const {
    std::size_t start = folder.find('/');
    if (start == folder.npos) return false;
    // Skips the first folder: for "village/config/a" the kind "config" matches and below becomes
    // "a".
    std::string_view rest = std::string_view(folder).substr(start + 1);
    if (rest != kind && !rest.starts_with(std::string(kind) + "/")) return false;
    if (below) *below = rest == kind ? "" : rest.substr(kind.size() + 1);
    return true;
}

std::string SourceFile::ConfigPath() const {
    std::string below;
    IsKind("config", &below);
    return "Config/" + (below.empty() ? "" : below + "/") + name;
}

Sources::Sources(const std::string& folder) {
    namespace fs = std::filesystem;
    m_folders.push_back(folder);
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.is_directory()) {
            m_folders.push_back(entry.path());
        } else if (entry.path().filename().string().front() != '.') {
            const fs::path& path = entry.path();
            // A file that cannot be read counts as empty.
            m_files.push_back({path, fs::relative(path.parent_path(), folder), path.stem(), engine::ReadFile(path).value_or("")});
        }
    }
    // Directories are iterated in no specified order; sorting makes the result the same
    // everywhere.
    std::ranges::sort(m_files, {}, &SourceFile::path);
    std::ranges::sort(m_folders);
}

}  // namespace packer
