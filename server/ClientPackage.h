// A package of the client, as those who update to it fetch its files.
#pragma once
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "engine/Zip.h"

namespace server {

class ClientPackage {
public:
    explicit ClientPackage(const std::string& path);  // throws when it is none; the pack of a small one lies beside it

    const std::string& Program() const { return m_program; }  // "1.0.0"
    std::string Version() const { return m_program + "." + m_content; }
    const std::string& Path() const { return m_path; }

    // The lists as they stand, every other file in an archive of its own. None without such a file.
    std::optional<std::string> File(const std::string& name) const;

private:
    std::optional<std::string> Read(const std::string& entry) const;

    std::string m_path, m_program, m_content;
    std::vector<std::unique_ptr<engine::ZipReader>> m_archives;
    std::set<std::string> m_lists{"root.bytes"};
};

}  // namespace server
