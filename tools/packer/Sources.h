// The folder of sources, read once.
#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace packer {

struct SourceFile {
    std::string path;    // as complaints show it
    std::string folder;  // below the folder of sources: "ui/sprites"
    std::string name;    // without extension
    std::string text;

    std::string_view Extension() const { return std::string_view(path).substr(path.rfind('.') + 1); }
    // The folder below "…/<kind>/", or "" for the files directly in it. None: it is of another kind.
    // A kind is a folder inside a subsystem's: "sprites", "ui".
    bool IsKind(std::string_view kind, std::string* below = nullptr) const;
    // Where a text of the kind "config" is found.
    std::string ConfigPath() const;
    std::string Subsystem() const { return folder.substr(0, folder.find('/')); }
};

class Sources {
public:
    explicit Sources(const std::string& folder);
    const std::vector<SourceFile>& Files() const { return m_files; }  // by path
    const std::vector<std::string>& Folders() const { return m_folders; }

private:
    std::vector<SourceFile> m_files;
    std::vector<std::string> m_folders;
};

}  // namespace packer
