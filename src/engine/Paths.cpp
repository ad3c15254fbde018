/*
 * Keeps the package path, the home folder and one open package reader for the whole program, and
 * reads files from that package or from the disk. The three values are function-local statics,
 * made on first use and handed out by reference so that the setters can replace them. The reader
 * belongs to the path: SetPackage drops it, and the next ReadPackaged opens the new archive.
 */
#include "Paths.h"

#include <cstdlib>
#include <filesystem>
#include <memory>

#include "Files.h"
#include "Zip.h"

namespace engine {
namespace {

std::string& PackagePath() {
    static std::string path = [] {
        std::error_code error;
        return std::filesystem::read_symlink("/proc/self/exe", error).replace_filename("package.apk").string();
    }();
    return path;
}

std::string& HomePath() {
    static std::string path = [] {
        const char* data = std::getenv("XDG_DATA_HOME");
        const char* home = std::getenv("HOME");
        // XDG_DATA_HOME counts only as an absolute path; with neither variable set this is
        // /tmp/.local/share/duskwick.
        return (data && *data == '/' ? std::string(data) : std::string(home ? home : "/tmp") + "/.local/share") + "/duskwick";
    }();
    return path;
}

std::unique_ptr<ZipReader>& PackageReader() {
    static std::unique_ptr<ZipReader> reader;
    return reader;
}

}  // namespace

const std::string& Paths::Package() { return PackagePath(); }
const std::string& Paths::Home() { return HomePath(); }
void Paths::SetHome(std::string folder) { HomePath() = std::move(folder); }
void Paths::SetPackage(std::string path) {
    PackagePath() = std::move(path);
    PackageReader() = nullptr;
}

std::optional<std::string> ReadPackaged(std::string_view name) {
    std::string streaming = Paths::Streaming();
    // The address "<Streaming()>/a/b.txt" and the plain name "a/b.txt" both lead to the entry
    // "assets/a/b.txt".
    if (name.starts_with(streaming)) name.remove_prefix(streaming.size());
    while (name.starts_with('/')) name.remove_prefix(1);

    std::unique_ptr<ZipReader>& package = PackageReader();
    // A failed opening leaves null, so the next call tries again.
    if (!package) package = ZipReader::Open(Paths::Package());
    if (!package) return std::nullopt;
    int entry = package->Find("assets/" + std::string(name));
    return entry < 0 ? std::nullopt : package->Read(entry);
}

std::optional<std::string> ReadAnywhere(const std::string& path) { return path.find("://") == path.npos ? ReadFile(path) : ReadPackaged(path); }

}  // namespace engine
