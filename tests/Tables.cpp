/*
 * Serves tables from memory in place of the package. ServeTable turns cells into bytes with the
 * game's own compiler and passes them to ServeTableFile, which stores them in one service kept for
 * the whole run, so a served table stays for later tests.
 */
#include "Tables.h"

#include <gtest/gtest.h>

#include <map>

#include "resources/DResources.h"
#include "resources/ResourcesImp.h"
#include "resources/TableCompiler.h"

namespace {

struct TableService : ResourcesImp {
    std::map<std::string, std::string> files;
    engine::AssetRef LoadResourceAsset(const std::string& path, const engine::AssetType*, bool) override {
        auto file = files.find(path);
        // A path that was not served gives null; the package is not asked.
        return file == files.end() ? nullptr : std::make_shared<engine::TextAsset>(path, file->second);
    }
    void UnloadBinResource(const std::string&) override {}
};

}  // namespace

void test::ServeTableFile(const std::string& name, std::string bytes, const std::string& folder) {
    static const auto service = std::make_shared<TableService>();
    // Registered on each call, as another loader may have taken its place since.
    DResources::RegistImp(service);
    service->files["Config/" + folder + "/" + name] = std::move(bytes);
}

void test::ServeTable(const std::string& name, const Cells& columns, const std::vector<Cells>& rows, const std::string& folder) {
    ServeTableFile(name, TableFile(name, columns, rows), folder);
}

std::string test::TableFile(const std::string& name, const Cells& columns, const std::vector<Cells>& rows) {
    TableSource source{name, columns, {}};
    // Rows are numbered from 1: the list is still empty when the first is added, giving 0 + 1.
    for (const Cells& row : rows) source.rows.push_back({static_cast<int>(source.rows.size()) + 1, row});
    std::vector<TableError> errors;
    const ProtoBase::Record* type = FindTable(name);
    if (!type) throw std::invalid_argument("no such table: " + name);
    std::string bytes = CompileTable(*type, {&source, 1}, errors);
    for (const TableError& error : errors) ADD_FAILURE() << name << " row " << error.line << ": " << error.column << " " << error.text;
    return bytes;
}
