/*
 * Wraps stdio and std::filesystem so that failures come back as results. WriteFile and SaveFile
 * share one template that fills a neighbouring file and renames it over the target; they differ in
 * what the filling step does. The filesystem calls take an error_code, which keeps them from
 * throwing on disk errors. FileReader and FileAppender own their open file and close it when they
 * go.
 */
#include "Files.h"

#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <filesystem>

#include "Log.h"

namespace fs = std::filesystem;

namespace engine {
namespace {

bool Failed(const char* what, const std::string& path, const std::string& why) {
    LogWarning(std::string(what) + " " + path + ": " + why);
    return false;
}

// Aside first, so that nobody ever finds half a file.
template <class Fill> bool Write(const std::string& path, Fill fill) {
    if (std::string folder = FolderOf(path); !folder.empty() && !MakeFolder(folder)) return false;
    std::string aside = path + ".new";
    // The "e" in the mode closes the file in programs started from this one.
    std::unique_ptr<std::FILE, detail::CloseFile> file(std::fopen(aside.c_str(), "wbe"));
    if (!file) return Failed("cannot write", path, std::strerror(errno));
    bool written = fill(file.get());
    // Closing writes out what stdio still buffers, so a full disk may show up only here. `&=`
    // closes the file even after a failed fill, and release() keeps the deleter from closing it
    // again.
    written &= std::fclose(file.release()) == 0;
    if (written && std::rename(aside.c_str(), path.c_str()) == 0) return true;
    // Read before the removal, which may change errno.
    std::string why = std::strerror(errno);
    std::remove(aside.c_str());
    return Failed("cannot write", path, why);
}

}  // namespace

bool FileExists(const std::string& path) {
    std::error_code error;
    return fs::is_regular_file(path, error);
}

bool FolderExists(const std::string& path) {
    std::error_code error;
    return fs::is_directory(path, error);
}

std::int64_t FileSize(const std::string& path) {
    std::error_code error;
    auto size = fs::file_size(path, error);
    return error ? 0 : static_cast<std::int64_t>(size);
}

// Without a "/" rfind gives npos, and npos + 1 is 0, so the whole path is the name. "a/" gives an
// empty one.
std::string FileName(std::string_view path) { return std::string(path.substr(path.rfind('/') + 1)); }
std::string FolderOf(std::string_view path) {
    std::size_t end = path.rfind('/');
    // At least one character stays, so "/a" gives "/" and not the empty text that means no folder.
    return end == path.npos ? "" : std::string(path.substr(0, std::max<std::size_t>(end, 1)));
}

std::optional<std::string> ReadFile(const std::string& path, std::string* error, std::int64_t limit) {
    auto fail = [&](const char* why) {
        if (error) *error = why;
        return std::nullopt;
    };
    // Opening a folder for reading can succeed and fail only at the first read, so it is ruled out
    // beforehand.
    if (FolderExists(path)) return fail(std::strerror(EISDIR));
    FileReader file(path);
    if (!file) return fail(std::strerror(errno));
    if (FileSize(path) > limit) return fail(std::strerror(EFBIG));
    // One byte more than the size lets a short read prove the end: for 100 bytes it asks for 101,
    // gets 100 and skips the loop. A file that reports size 0 but has content fills the single
    // byte and is read on in pieces, with the limit checked again for each.
    std::size_t expected = static_cast<std::size_t>(FileSize(path)) + 1;
    std::string bytes = file.Read(expected);
    for (std::string more; bytes.size() >= expected && !(more = file.Read()).empty();) {  // files that know no size
        if (static_cast<std::int64_t>(bytes.size() + more.size()) > limit) return fail(std::strerror(EFBIG));
        bytes += more;
    }
    if (file.HasFailed()) return fail(std::strerror(EIO));
    return bytes;
}

bool WriteFile(const std::string& path, std::string_view bytes) {
    return Write(path, [&](std::FILE* file) { return std::fwrite(bytes.data(), 1, bytes.size(), file) == bytes.size(); });
}

bool SaveFile(const std::string& path, std::string_view bytes) {
    // The rights are narrowed before the first byte is written. fflush must come before fdatasync,
    // which knows nothing of stdio's buffer, and both before the rename in Write, so that the new
    // name does not appear ahead of its bytes.
    return Write(path, [&](std::FILE* file) {
        return fchmod(fileno(file), S_IRUSR | S_IWUSR) == 0 && std::fwrite(bytes.data(), 1, bytes.size(), file) == bytes.size() && std::fflush(file) == 0 &&
               fdatasync(fileno(file)) == 0;
    });
}

bool MoveFile(const std::string& from, const std::string& to) { return MakeFolder(FolderOf(to)) && std::rename(from.c_str(), to.c_str()) == 0; }

bool MakeFolder(const std::string& path) {
    std::error_code error;
    fs::create_directories(path, error);
    // Whether the folder stands decides, not the call's own result, so it does no harm if another
    // process made it first.
    return FolderExists(path) || Failed("cannot make folder", path, error.message());
}

bool DeleteFile(const std::string& path) {
    std::error_code error;
    if (!FolderExists(path)) fs::remove(path, error);
    // A missing file counts as deleted, a folder is left alone and gives false. symlink_status
    // does not follow links, so a link to nowhere still counts as being there.
    return !fs::exists(fs::symlink_status(path, error)) || Failed("cannot delete", path, error.message());
}

bool DeleteFolder(const std::string& path) {
    std::error_code error;
    fs::remove_all(path, error);
    return !error || Failed("cannot delete", path, error.message());
}

void DeleteFilesIn(const std::string& folder) {
    for (const std::string& file : ListFiles(folder).value_or(std::vector<std::string>{})) DeleteFile(file);
}

std::optional<std::vector<std::string>> ListFiles(const std::string& folder) {
    std::error_code error;
    std::vector<std::string> files;
    // An error midway gives no list rather than a partial one. An entry whose kind cannot be told
    // is passed over.
    for (fs::directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error))
        if (std::error_code unknown; entry->is_regular_file(unknown)) files.push_back(entry->path().string());
    if (error) return std::nullopt;
    std::stable_sort(files.begin(), files.end());
    return files;
}

std::string FileReader::Read(std::size_t most) {
    // Without an open file this gives an empty string, just like the end of a file; the bool
    // operator tells them apart.
    std::string bytes(m_file ? most : 0, '\0');
    bytes.resize(bytes.empty() ? 0 : std::fread(bytes.data(), 1, most, m_file.get()));
    return bytes;
}

FileAppender::FileAppender(const std::string& path) {
    if (std::string folder = FolderOf(path); !folder.empty() && !MakeFolder(folder)) return;
    m_file.reset(std::fopen(path.c_str(), "abe"));
    if (!m_file) Failed("cannot write", path, std::strerror(errno));
}

bool FileAppender::Write(std::string_view bytes) {
    if (!m_file || std::fwrite(bytes.data(), 1, bytes.size(), m_file.get()) != bytes.size()) return false;
    m_waiting += bytes.size();
    // True may mean that the bytes are merely buffered. Two writes of 700,000 bytes: the first
    // waits, the second brings the count to 1,400,000, above 1,048,576, and flushes.
    return m_waiting < 1 << 20 || Flush();
}

bool FileAppender::Flush() {
    // The count starts again even when the flush fails. Flushing hands the bytes to the system
    // without waiting for the disk, unlike SaveFile.
    m_waiting = 0;
    return m_file && std::fflush(m_file.get()) == 0;
}

}  // namespace engine
