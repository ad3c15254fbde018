/*
 * Reads zip archives from disk and builds new ones in memory. A reader takes an entry whole with
 * Read, or in pieces with Select followed by ReadPiece, which share one open entry. A writer
 * collects entries with Add; Write then makes the archive in a memory buffer and saves it as a
 * file. After a successful Write the writer is used up, and further calls return false.
 */
#include "Zip.h"

#include <zip.h>

#include <algorithm>
#include <cstdlib>

#include "Files.h"
#include "Log.h"

namespace engine {

std::unique_ptr<ZipReader> ZipReader::Open(const std::string& path) {
    if (!FileExists(path)) return nullptr;
    int error = 0;
    zip_t* archive = zip_open(path.c_str(), ZIP_RDONLY, &error);
    return archive ? std::unique_ptr<ZipReader>(new ZipReader(archive)) : nullptr;
}

ZipReader::~ZipReader() {
    CloseEntry();
    // Closes the archive without writing. The open entry belongs to it and is closed first.
    zip_discard(m_archive);
}

int ZipReader::Count() const { return static_cast<int>(zip_get_num_entries(m_archive, 0)); }

std::string ZipReader::Name(int entry) const {
    const char* name = entry < 0 ? nullptr : zip_get_name(m_archive, static_cast<zip_uint64_t>(entry), ZIP_FL_ENC_GUESS);
    return name ? name : "";
}

std::int64_t ZipReader::Size(int entry) const {
    zip_stat_t stat;
    // The size counts only when the library marks it as valid; an unknown one is given as 0.
    bool known = entry >= 0 && zip_stat_index(m_archive, static_cast<zip_uint64_t>(entry), 0, &stat) == 0 && (stat.valid & ZIP_STAT_SIZE);
    return known ? static_cast<std::int64_t>(stat.size) : 0;
}

// A missing name gives -1, which the other methods accept: Size returns 0, Read nothing and Select
// false.
int ZipReader::Find(const std::string& name) const { return static_cast<int>(zip_name_locate(m_archive, name.c_str(), ZIP_FL_ENC_GUESS)); }

std::optional<std::string> ZipReader::Read(int entry, std::int64_t limit) const {
    std::int64_t size = Size(entry);
    // A huge unsigned size turns negative in the cast and is refused here.
    if (entry < 0 || size < 0 || size > limit) return std::nullopt;
    zip_file_t* file = zip_fopen_index(m_archive, static_cast<zip_uint64_t>(entry), 0);
    if (!file) return std::nullopt;
    // The size is the archive's claim: memory is taken as the bytes come.
    std::string bytes;
    zip_int64_t read = 0;
    do {
        std::size_t at = bytes.size();
        // At least one byte is asked for even when the claimed size is reached. With a size of 3,
        // the first round asks for 3 bytes and the second for 1: reading 0 confirms the end, while
        // one more byte makes 4 and the entry is refused.
        bytes.resize(at + static_cast<std::size_t>(std::clamp<std::int64_t>(size - static_cast<std::int64_t>(at), 1, 1 << 20)));
        read = zip_fread(file, bytes.data() + at, bytes.size() - at);
        bytes.resize(at + static_cast<std::size_t>(std::max<zip_int64_t>(read, 0)));
    } while (read > 0 && static_cast<std::int64_t>(bytes.size()) <= size);
    zip_fclose(file);
    if (read < 0 || static_cast<std::int64_t>(bytes.size()) != size) return std::nullopt;
    return bytes;
}

bool ZipReader::Select(int entry) {
    // Only one entry is open at a time, and the former one is closed even if the new one cannot be
    // opened.
    CloseEntry();
    m_entry = entry < 0 ? nullptr : zip_fopen_index(m_archive, static_cast<zip_uint64_t>(entry), 0);
    return m_entry != nullptr;
}

std::int64_t ZipReader::ReadPiece(char* buffer, std::int64_t size) {
    std::int64_t total = 0;
    // One read may bring less than asked, so this goes on until the buffer is full or the entry
    // ends. A total below `size` thus means the end, and -1 an error or no selected entry.
    while (m_entry && total < size) {
        zip_int64_t read = zip_fread(m_entry, buffer + total, static_cast<zip_uint64_t>(size - total));
        if (read < 0) return -1;
        if (read == 0) break;
        total += read;
    }
    return m_entry ? total : -1;
}

void ZipReader::CloseEntry() {
    if (m_entry) zip_fclose(m_entry);
    m_entry = nullptr;
}

ZipWriter::ZipWriter() {
    zip_error_t error;
    zip_error_init(&error);
    m_source = zip_source_buffer_create(nullptr, 0, 0, &error);
    // The archive takes over one reference to the buffer and drops it on closing. This second one
    // keeps the bytes for Write, and the destructor releases it.
    zip_source_keep(m_source);
    m_archive = zip_open_from_source(m_source, ZIP_TRUNCATE, &error);
}

ZipWriter::~ZipWriter() {
    if (m_archive) zip_discard(m_archive);
    zip_source_free(m_source);
}

bool ZipWriter::Add(const std::string& name, std::string_view bytes, bool compress) {
    if (!m_archive) return false;
    // The library reads the bytes only when the archive is closed, so they need a copy. The last
    // argument of 1 below makes the library release it with free, hence malloc.
    char* copy = bytes.empty() ? nullptr : static_cast<char*>(std::malloc(bytes.size()));
    std::copy(bytes.begin(), bytes.end(), copy);
    zip_source_t* source = zip_source_buffer(m_archive, copy, bytes.size(), 1);
    zip_int64_t entry = zip_file_add(m_archive, name.c_str(), source, ZIP_FL_OVERWRITE | ZIP_FL_ENC_UTF_8);
    // The archive owns the source only once it has been added; after a failure it must be freed
    // here.
    if (entry < 0) return zip_source_free(source), false;
    auto index = static_cast<zip_uint64_t>(entry);
    zip_file_set_mtime(m_archive, index, 315532800, 0);  // 1980: equal content gives an equal archive
    return zip_set_file_compression(m_archive, index, compress ? ZIP_CM_DEFLATE : ZIP_CM_STORE, 0) == 0;
}

bool ZipWriter::Write(const std::string& path) {
    if (!m_archive) return false;
    // This is where the entries are compressed and put into the buffer. Success frees the archive,
    // so the pointer is cleared below; after a failure it stays for the destructor to discard.
    if (zip_close(m_archive) != 0) {
        LogError("cannot make archive " + path + ": " + zip_strerror(m_archive));
        return false;
    }
    m_archive = nullptr;
    zip_stat_t stat;
    if (zip_source_stat(m_source, &stat) != 0 || zip_source_open(m_source) != 0) return false;
    std::string bytes(static_cast<std::size_t>(stat.size), '\0');
    zip_int64_t read = zip_source_read(m_source, bytes.data(), bytes.size());
    zip_source_close(m_source);
    // A short read counts as failure, and then no file is written.
    return read == static_cast<zip_int64_t>(bytes.size()) && WriteFile(path, bytes);
}

}  // namespace engine
