// What outlives the server: the accounts, and what the answers want to keep with each, in one file.
//
//     static const Lasting shelf("role", [](Player& player) { … return json; }, [](Player& player, const engine::Json& saved) { … });
#pragma once
#include <string>
#include <vector>

#include "engine/Json.h"
#include "protocol/Record.h"
#include "server/World.h"

namespace server {

struct Lasting {
    using SaveFunction = engine::Json (*)(Player& player);
    using LoadFunction = void (*)(Player& player, const engine::Json& saved);
    Lasting(std::string name, SaveFunction save, LoadFunction load);

    std::string name;
    SaveFunction save;
    LoadFunction load;
    static std::vector<Lasting>& All();
};

// A whole record as one text. Reading fails when the record's fields have changed since.
std::string PackText(const ProtoBase::Record& type, const void* record);
bool UnpackText(const ProtoBase::Record& type, void* record, std::string_view text);

class AccountFile {
public:
    // Reads it. A damaged file is left alone, and nothing is written.
    AccountFile(World& world, std::string path);
    // When something has changed.
    void Save();

private:
    void PutAside(const std::string& error);
    World& m_world;
    std::string m_path, m_saved;
    bool m_isUsable = true;
};

}  // namespace server
