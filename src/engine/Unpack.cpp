/*
 * Unpacks 7z and zip archives into a folder and writes 7z archives. Unpack walks the entries in
 * order, passes over folders and refused names, and hands each remaining one to WriteEntry, which
 * must read its data before the next header is fetched. In both directions a file is first written
 * under a name ending in ".new" and renamed when complete, so a failure leaves the former file as
 * it was. Utf8Names must live as long as the archive work, since it sets the locale for the
 * thread.
 */
#include "Unpack.h"

#include <archive.h>
#include <archive_entry.h>

#include <clocale>
#include <cstdio>
#include <filesystem>
#include <memory>

#include "Files.h"
#include "Log.h"

namespace engine {
namespace {

struct Free {
    void operator()(archive* a) const { archive_free(a); }
    void operator()(archive_entry* e) const { archive_entry_free(e); }
};
using Archive = std::unique_ptr<archive, Free>;

// The library turns names into the locale's letters, and the program runs in the plain one.
class Utf8Names {
public:
    // If newlocale fails, uselocale gets null, which changes nothing and only returns the current
    // locale.
    Utf8Names() : m_locale(newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr)), m_before(uselocale(m_locale)) {}
    ~Utf8Names() {
        // The former locale comes back first: one that is still in use must not be freed.
        uselocale(m_before);
        if (m_locale) freelocale(m_locale);
    }
    Utf8Names(const Utf8Names&) = delete;
    Utf8Names& operator=(const Utf8Names&) = delete;

private:
    // In this order, as m_before is set by switching to m_locale.
    locale_t m_locale, m_before;
};

// The folders below `folder` that the name passes through are real ones: a link left there leads nowhere.
bool PassesLink(const std::filesystem::path& folder, const std::filesystem::path& name) {
    // For "a/b/c.txt" this tests folder/a and folder/a/b. The last part needs no test, because the
    // rename in WriteEntry replaces a link instead of following it. A folder that does not exist
    // yet is no link.
    std::filesystem::path at = folder;
    for (const auto& step : name.parent_path()) {
        std::error_code error;
        if (std::filesystem::is_symlink(at /= step, error)) return true;
    }
    return false;
}

bool WriteEntry(archive* from, const std::string& path) {
    // A leftover from an earlier try is removed, so the new file starts from nothing.
    std::string aside = path + ".new";
    if (!MakeFolder(FolderOf(path)) || !DeleteFile(aside)) return false;
    bool whole = true;
    {
        // The scope ends the appender before the file is renamed.
        FileAppender file(aside);
        const void* block = nullptr;
        std::size_t size = 0;
        la_int64_t offset = 0;
        int result = ARCHIVE_OK;
        // Only ARCHIVE_EOF means that all data came. After a failed write the result is still
        // ARCHIVE_OK, so that case does not count as whole either.
        while (file && (result = archive_read_data_block(from, &block, &size, &offset)) == ARCHIVE_OK)
            if (!file.Write({static_cast<const char*>(block), size})) break;
        whole = file && result == ARCHIVE_EOF && file.Flush();
    }
    if (whole && std::rename(aside.c_str(), path.c_str()) == 0) return true;
    DeleteFile(aside);
    return false;
}

}  // namespace

bool IsSafeEntryName(std::string_view name) {
    // The length of 2 is given because the second character searched for is a zero byte, which
    // would otherwise end the literal.
    if (name.empty() || name.front() == '/' || name.find_first_of(std::string_view("\\\0", 2)) != name.npos) return false;
    // Refuses names with a drive letter, such as "C:x".
    if (name.size() > 1 && name[1] == ':') return false;
    // Compares whole steps: "a/../b" is refused, "a..b" is allowed.
    for (const auto& step : std::filesystem::path(name))
        if (step == "..") return false;
    return true;
}

bool Unpack(const std::string& path, const std::string& folder, const UnpackOptions& options) {
    Utf8Names names;
    Archive from(archive_read_new());
    archive_read_support_format_7zip(from.get());
    archive_read_support_format_zip(from.get());
    auto fail = [&](const char* why) {
        LogWarning("cannot unpack " + path + ": " + (why ? why : "damaged"));
        return false;
    };
    if (archive_read_open_filename(from.get(), path.c_str(), 1 << 20) != ARCHIVE_OK) return fail(archive_error_string(from.get()));

    // Without a wanted entry there is nothing to miss, so even an archive with no files succeeds.
    bool found = options.entry.empty();
    for (archive_entry* entry = nullptr;;) {
        int result = archive_read_next_header(from.get(), &entry);
        if (result == ARCHIVE_EOF) return found || fail("the entry is missing");
        // After a warning the entry can still be used; other results end the work, and files
        // already unpacked stay.
        if (result != ARCHIVE_OK && result != ARCHIVE_WARN) return fail(archive_error_string(from.get()));
        const char* text = archive_entry_pathname_utf8(entry);
        if (!text) text = archive_entry_pathname(entry);
        std::string name = text ? text : "";
        if (!options.entry.empty() && name != options.entry) continue;
        if (archive_entry_filetype(entry) == AE_IFDIR) continue;  // made with their files
        // Only regular files are written, so links and devices in the archive are never created.
        if (!IsSafeEntryName(name) || archive_entry_filetype(entry) != AE_IFREG || PassesLink(folder, name)) {
            LogWarning("archive " + path + ": skipped the entry \"" + name + "\"");
            continue;
        }
        found = true;
        // Without full paths "a/x" and "b/x" both land on folder/x, and the later one replaces the
        // earlier.
        if (!WriteEntry(from.get(), folder + "/" + (options.fullPaths ? name : FileName(name)))) return fail(archive_error_string(from.get()));
    }
}

bool WriteSevenZip(const std::string& path, const std::map<std::string, std::string>& files) {
    Utf8Names names;
    Archive to(archive_write_new());
    std::string aside = path + ".new";
    bool good = MakeFolder(FolderOf(path)) && archive_write_set_format_7zip(to.get()) == ARCHIVE_OK &&
                archive_write_set_options(to.get(), "compression-level=1") == ARCHIVE_OK &&  // players wait for it
                archive_write_open_filename(to.get(), aside.c_str()) == ARCHIVE_OK;
    for (const auto& [name, bytes] : files) {
        std::unique_ptr<archive_entry, Free> entry(archive_entry_new());
        archive_entry_set_pathname_utf8(entry.get(), name.c_str());
        archive_entry_set_size(entry.get(), static_cast<la_int64_t>(bytes.size()));
        archive_entry_set_filetype(entry.get(), AE_IFREG);
        archive_entry_set_perm(entry.get(), 0644);
        // After the first failure `good` stays false and the remaining files are not written.
        good = good && archive_write_header(to.get(), entry.get()) == ARCHIVE_OK &&
               archive_write_data(to.get(), bytes.data(), bytes.size()) == static_cast<la_ssize_t>(bytes.size());
    }
    // The close comes first in the chain so that it runs even after a failure; it also writes the
    // archive's closing data, so the rename must wait for it.
    good = archive_write_close(to.get()) == ARCHIVE_OK && good && std::rename(aside.c_str(), path.c_str()) == 0;
    if (!good) LogWarning("cannot write archive " + path);
    return good;
}

}  // namespace engine
