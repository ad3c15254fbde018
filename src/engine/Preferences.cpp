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
    std::string path;
    std::map<std::string, Json, std::less<>> values;

    explicit Store(std::string file) : path(std::move(file)) { Read(); }
    // Another client of this home may have written since.
    void Read() {
        if (!FileExists(path)) return;
        std::string error;
        std::optional<std::string> text = ReadFile(path, &error, 16 << 20);
        std::optional<Json> read = text ? Json::Parse(*text, &error) : std::nullopt;
        if (read && read->Is(Json::Kind::Object))
            for (const auto& [key, value] : read->AsObject()) values[key] = value;
        else LogWarning("damaged settings, using the defaults: " + path + (error.empty() ? "" : ": " + error));
    }
    const Json* Find(std::string_view key, Json::Kind kind) const {
        auto found = values.find(key);
        return found != values.end() && found->second.Is(kind) ? &found->second : nullptr;
    }
    void Save() const {
        Json all{Json::Members()};
        for (const auto& [key, value] : values) all.Set(key, value);
        SaveFile(path, all.Write());
    }
};

Store& Settings() {
    static std::optional<Store> store;
    std::string path = Paths::Persistent() + "/preferences.json";
    if (!store || store->path != path) store.emplace(path);
    return *store;
}

void Set(std::string_view key, Json value) {
    Settings().Read();
    Json& stored = Settings().values[std::string(key)];
    if (stored == value) return;
    stored = std::move(value);
    Settings().Save();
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
    if (Settings().values.erase(std::string(key))) Settings().Save();
}

}  // namespace engine
