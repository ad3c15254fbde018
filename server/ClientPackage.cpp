/*
 * Reads a client package and hands out its files for an update. The constructor opens the archive,
 * takes both parts of the version and the names of the lists from it, then opens the pack beside
 * it if the config names one. File uses Read to search these archives.
 */
#include "server/ClientPackage.h"

#include <stdexcept>

#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Paths.h"
#include "engine/Unpack.h"

namespace server {

using engine::Json;

ClientPackage::ClientPackage(const std::string& path) : m_path(path) {
    const auto open = [&](const std::string& file) {
        // An archive that doesn't open is left out silently; for the package itself, the check for
        // empty versions below then throws.
        if (auto archive = engine::ZipReader::Open(file)) m_archives.push_back(std::move(archive));
    };
    open(path);
    const Json config = Json::Parse(Read("assets/Config.bytes").value_or("")).value_or(nullptr);
    const Json root = Json::Parse(Read("assets/ab/root.bytes").value_or("")).value_or(nullptr);
    m_program = config.Text("version");
    m_content = root.Text("ver");
    if (m_program.empty() || m_content.empty()) throw std::runtime_error(path + " is no package of the client");
    const Json& lists = root["list"];
    for (std::size_t i = 0; i < lists.Size(); ++i) m_lists.insert(lists[i].Text("path"));
    if (const std::string pack = config.Text("cdn_ver"); !pack.empty()) open(engine::FolderOf(path) + "/cdn_ab_" + pack + ".data");
}

std::optional<std::string> ClientPackage::Read(const std::string& entry) const {
    // Archives are searched in the order they were opened, so the package wins over the pack.
    for (const auto& archive : m_archives)
        if (const int index = archive->Find(entry); index >= 0) return archive->Read(index);
    return std::nullopt;
}

std::optional<std::string> ClientPackage::File(const std::string& name) const {
    const std::optional<std::string> bytes = Read("assets/ab/" + name);
    if (!bytes || m_lists.contains(name)) return bytes;
    const std::string archive = engine::Paths::Cache() + "/practice-update.7z";
    // The archive is written to one fixed path in the cache, read back and deleted, so two calls
    // must not overlap.
    if (!engine::WriteSevenZip(archive, {{name, *bytes}})) return std::nullopt;
    std::optional<std::string> packed = engine::ReadFile(archive);
    engine::DeleteFile(archive);
    return packed;
}

}  // namespace server
