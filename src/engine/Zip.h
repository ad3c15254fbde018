// Zip archives: the installed package, downloaded packs, and writing them.
#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

struct zip;
struct zip_file;
struct zip_source;

namespace engine {

class ZipReader {
public:
    static std::unique_ptr<ZipReader> Open(const std::string& path);  // none when it is no archive
    ~ZipReader();

    int Count() const;
    std::string Name(int entry) const;  // empty when there is no such entry
    std::int64_t Size(int entry) const;
    int Find(const std::string& name) const;  // -1 when missing

    // The whole entry; none when it is damaged, or larger than `limit`.
    std::optional<std::string> Read(int entry, std::int64_t limit = 256 << 20) const;

    // One entry at a time, piece by piece.
    bool Select(int entry);
    // Fills the buffer; fewer bytes mean the end, below 0 an error.
    std::int64_t ReadPiece(char* buffer, std::int64_t size);
    void CloseEntry();

private:
    explicit ZipReader(zip* archive) : m_archive(archive) {}
    zip* m_archive;
    zip_file* m_entry = nullptr;
};

class ZipWriter {
public:
    ZipWriter();
    ~ZipWriter();
    // A later entry of the same name takes the place of the earlier one. What is compressed already is better stored.
    bool Add(const std::string& name, std::string_view bytes, bool compress = true);
    // Writes the whole archive, or leaves what stood there.
    bool Write(const std::string& path);

private:
    zip* m_archive;
    zip_source* m_source;
};

}  // namespace engine
