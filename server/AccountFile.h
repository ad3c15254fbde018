// What outlives the server: the accounts, and what the answers want to keep with each, in one file.
//
//     static const Lasting shelf("role", [](Player& player) { … return json; }, [](Player& player, const engine::Json& saved) { … });
#pragma once
#include <set>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/Json.h"
#include "protocol/Record.h"
#include "server/World.h"

namespace server {

struct Lasting {
    using SaveFunction = engine::Json (*)(Player& player);
    using LoadFunction = void (*)(Player& player, const engine::Json& saved);
    Lasting(std::string name, SaveFunction save, LoadFunction load);  // `load` throws when it can't read what was saved

    std::string name;
    SaveFunction save;
    LoadFunction load;
    static std::vector<Lasting>& All();
};

// A whole record as one text. Reading throws when the record's fields have changed since.
std::string PackText(const ProtoBase::Record& type, const void* record);
void UnpackText(const ProtoBase::Record& type, void* record, std::string_view text);

// A list of numbers or of whole records.
template <class List> engine::Json SaveList(const List& list) {
    engine::Json saved{engine::Json::Items()};
    for (const auto& entry : list) {
        if constexpr (std::is_integral_v<typename List::value_type>) saved.Add(engine::Json(entry));
        else saved.Add(engine::Json(PackText(entry.kRecord, &entry)));
    }
    return saved;
}
template <class List> void LoadList(const engine::Json& saved, List& list) {
    for (std::size_t i = 0; i < saved.Size(); ++i) {
        typename List::value_type entry{};
        if constexpr (std::is_integral_v<typename List::value_type>) entry = static_cast<typename List::value_type>(saved[i].AsInteger());
        else UnpackText(entry.kRecord, &entry, saved[i].AsText());
        list.insert(list.end(), std::move(entry));
    }
}

class AccountFile {
public:
    // Reads it. A damaged file, or one that holds what can't be read any more, is put aside, and a new one begun.
    AccountFile(World& world, std::string path);
    // When something has changed. The players hear it when that fails.
    void Save();

private:
    void PutAside(const std::string& error);
    void Warn();

    World& m_world;
    std::string m_path, m_saved;
    bool m_isUsable = true;
    std::set<std::uint32_t> m_warned;  // players, by uin, since it was last saved
};

}  // namespace server
