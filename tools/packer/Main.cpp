// Turns the folder of sources into the package that the client is installed with.
#include <cstdio>
#include <filesystem>

#include "Figures.h"
#include "Files.h"
#include "Maps.h"
#include "Split.h"
#include "Tables.h"
#include "Templates.h"
#include "engine/ComponentType.h"
#include "engine/Files.h"
#include "engine/Md5.h"
#include "engine/Text.h"

using namespace packer;

namespace {

// What tables name has to be there.
void CheckNames(const Tables& tables, const Sprites& sprites, const Package& package) {
    tables.ForNames([&](std::string_view field, const std::string& name, const std::string& file, int line) {
        bool isSprite = (field.find("Icon") != field.npos && !field.ends_with("Color")) || field.starts_with("MiniMapImg") || field == "ShareBg";
        if (isSprite && !sprites.setOf.contains(name)) Complain(file, line, "there is no sprite " + name);
        if ((field == "SoundName" || field == "EffectPath" || field == "ModelFile") && !package.Has(name)) Complain(file, line, "there is nothing at " + name);
        if (field == "SceneName" && !package.HasScene(name)) Complain(file, line, "there is no scene " + name);
    });
}

// Tells the build what the package is made of. Folders count too: a file may come or go.
void WriteDependencies(const Sources& sources, const std::string& package, const std::string& file) {
    std::string text = package + ":";
    auto add = [&](const std::string& path) { text += " \\\n  " + engine::ReplaceAll(std::filesystem::absolute(path).string(), " ", "\\ "); };
    for (const SourceFile& source : sources.Files()) add(source.path);
    for (const std::string& folder : sources.Folders()) add(folder);
    engine::WriteFile(file, text + "\n");
}

// What packed templates look like to the program: classes with their fields and default values.
// The content is packed anew when this changes, not whenever the game does. Written only when something differs.
int WriteFormats(const std::string& file) {
    std::string text;
    const auto add = [&](std::string_view word) { text.append(word).append(1, '\n'); };
    for (const auto& [name, type] : engine::ComponentType::All()) {
        add(name);
        for (const std::string& field : type->packed) add(field);
        if (!type->make) continue;
        const engine::Own<engine::Node> node = engine::Node::CreateTemplate("");
        for (const std::string& value : type->write(*node->Add(*type), {})) add(engine::Md5(value));
    }
    return engine::ReadFile(file) == text || engine::WriteFile(file, text) ? 0 : 1;
}

int Refuse() {
    std::fprintf(stderr, "%d faults in the content, no package written\n", Complaints());
    return 1;
}

}  // namespace

int main(int count, char** arguments) {
    if (count == 3 && std::string_view(arguments[1]) == "--formats") return WriteFormats(arguments[2]);
    if (count == 5 && std::string_view(arguments[1]) == "--split") return SplitPackage(arguments[2], arguments[3], arguments[4]) ? 0 : 1;
    if (count != 5) return std::fputs("packer SOURCES CACHE PACKAGE DEPENDENCIES\npacker --formats FILE\npacker --split PACKAGE FOLDER ADDRESS\n", stderr), 2;
    const Sources sources(arguments[1]);
    const Cache cache(arguments[2]);
    Package package{Rules(sources)};

    std::vector<SpriteSource> drawings = FindSprites(sources);
    AddMapSprites(sources, drawings);
    Sprites sprites = PackSprites(drawings, cache);
    Sounds sounds = PackSounds(sources, cache);
    if (Complaints()) return Refuse();  // one bad picture leaves none, and all that names one would be blamed
    PackFiles(sources, cache, package);
    PackSoundClips(sounds, package);
    PackSpriteSets(sprites, package);
    OfferSprites(sprites);
    engine::Assets() = [&](std::string_view path, const engine::AssetType& type) { return package.Named(path, type); };
    PackFigures(sources, sprites, package);
    PackMaps(sources, sprites, package);
    Tables tables(sources, sounds.rows);
    PackTemplates(sources, tables, package);
    tables.Pack(package);
    CheckNames(tables, sprites, package);

    WriteDependencies(sources, arguments[3], arguments[4]);
    if (Complaints() == 0 && !package.Write(arguments[3])) Complain(arguments[3], "cannot be written");
    return Complaints() ? Refuse() : 0;
}
