// Files and folders of the disk. Bytes are kept in strings. What fails is a result, never an exception; a failed write
// is also logged.
#pragma once
#include <cstdint>
#include <cstdio>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

bool FileExists(const std::string& path);
bool FolderExists(const std::string& path);
std::int64_t FileSize(const std::string& path);  // 0 when missing
std::string FileName(std::string_view path);     // what stands behind the last "/"
std::string FolderOf(std::string_view path);     // what stands before it

// The whole file, none when it cannot be read or is larger than `limit`.
std::optional<std::string> ReadFile(const std::string& path, std::string* error = nullptr, std::int64_t limit = 1 << 30);
// The file holds either all the bytes or what it held before. Missing folders are made.
bool WriteFile(const std::string& path, std::string_view bytes);
// The same for what nobody can get again: it outlives a power cut, and only this user may read it.
bool SaveFile(const std::string& path, std::string_view bytes);

// Takes the place of what stands there. Without a word when it is impossible, as between two disks.
bool MoveFile(const std::string& from, const std::string& to);

bool MakeFolder(const std::string& path);                                      // with its parents; true when it exists already
bool DeleteFile(const std::string& path);                                      // true when it is gone
bool DeleteFolder(const std::string& path);                                    // with all its content
void DeleteFilesIn(const std::string& folder);                                 // only those directly in it
std::optional<std::vector<std::string>> ListFiles(const std::string& folder);  // full paths, by name; none without folder

namespace detail {
struct CloseFile {
    void operator()(std::FILE* file) const { std::fclose(file); }
};
}  // namespace detail

// Reads a file piece by piece.
class FileReader {
public:
    explicit FileReader(const std::string& path) : m_file(std::fopen(path.c_str(), "rbe")) {}
    explicit operator bool() const { return m_file != nullptr; }
    // Fewer bytes than `most`: the end.
    std::string Read(std::size_t most = 2 << 20);
    bool HasFailed() const { return m_file && std::ferror(m_file.get()); }

private:
    std::unique_ptr<std::FILE, detail::CloseFile> m_file;
};

// Writes at the end of a file while others read it. Each MiB reaches the disk at once.
class FileAppender {
public:
    explicit FileAppender(const std::string& path);
    explicit operator bool() const { return m_file != nullptr; }
    bool Write(std::string_view bytes);
    bool Flush();

private:
    std::unique_ptr<std::FILE, detail::CloseFile> m_file;
    std::size_t m_waiting = 0;
};

}  // namespace engine
