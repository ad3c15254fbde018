/*
 * Keeps settings as one JSON object in a file, with a copy in memory. Reading a value loads the
 * file once; a change reads it afresh, edits the copy and writes the whole object back. A file
 * that is not a JSON object is moved aside.
 */
#include "Preferences.h"

#include <map>
#include <optional>

#include "Files.h"
#include "Json.h"
#include "Log.h"
#include "Paths.h"

namespace engine {
namespace {

struct Store {
    const std::string path;
    std::map<std::string, Json, std::less<>> values;
    bool isRead = false;  // else the disk has failed, and may give them the next time

    void Read() {
        // No file counts as read, and the values in memory stay.
        isRead = !FileExists(path);
        if (isRead) return;
        std::string error;
        const std::optional<std::string> text = ReadFile(path, &error, 16 << 20);
        const std::optional<Json> read = text ? Json::Parse(*text, &error) : std::nullopt;
        if (!read || !read->Is(Json::Kind::Object)) {
            LogWarning("the settings cannot be read: " + path + (error.empty() ? "" : ": " + error));
            // Text that does not parse is put aside. If the file gave no text, isRead stays false
            // and the next Find tries again.
            return text ? PutAside() : void();
        }
        isRead = true;
        values.clear();
        for (const auto& [key, value] : read->AsObject()) values[key] = value;
    }
    const Json* Find(std::string_view key, Json::Kind kind) {
        if (!isRead) Read();
        // A value of another kind counts as missing.
        auto found = values.find(key);
        return found != values.end() && found->second.Is(kind) ? &found->second : nullptr;
    }
    // Another client of this home may have written since.
    template <class F> void Change(F change) {
        Read();
        if (!change(values)) return;
        // Still unread, so the file is moved away before SaveFile could overwrite it.
        if (!isRead) PutAside();
        Json all{Json::Members()};
        for (const auto& [key, value] : values) all.Set(key, value);
        SaveFile(path, all.Write());
    }
    // Somebody may get something out of it.
    void PutAside() {
        MoveFile(path, path + ".damaged");
        isRead = true;
    }
};

Store& Settings() {
    static std::optional<Store> store;
    std::string path = Paths::Persistent() + "/preferences.json";
    // A changed home gets a new store, which drops the old values from memory.
    if (!store || store->path != path) store.emplace(Store{std::move(path), {}});
    return *store;
}

void Set(std::string_view key, Json value) {
    Settings().Change([&](auto& values) {
        Json& stored = values[std::string(key)];
        // Storing the same value again writes nothing to disk.
        if (stored == value) return false;
        stored = std::move(value);
        return true;
    });
}

}  // namespace

std::string Preferences::Text(std::string_view key) {
    const Json* value = Settings().Find(key, Json::Kind::Text);
    return value ? value->AsText() : "";
}
std::int32_t Preferences::Integer(std::string_view key, std::int32_t missing) {
    const Json* value = Settings().Find(key, Json::Kind::Integer);
    return value ? static_cast<std::int32_t>(value->AsInteger()) : missing;
}
void Preferences::SetText(std::string_view key, std::string_view value) { Set(key, value); }
void Preferences::SetInteger(std::string_view key, std::int32_t value) { Set(key, value); }
void Preferences::Remove(std::string_view key) {
    // erase gives the number removed, so a key that was not there causes no write.
    Settings().Change([&](auto& values) { return values.erase(std::string(key)) > 0; });
}

}  // namespace engine
