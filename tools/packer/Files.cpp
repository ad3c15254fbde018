/*
 * Puts into the package what needs no assembling. One pass over the sources adds materials,
 * settings and plain files at once, but only collects the drawings as jobs, which the cache then
 * does together before their results are added. Sounds and sprite sets arrive finished from other
 * steps and are stored under the paths by which they are asked for.
 */
#include "Files.h"

#include <algorithm>

#include "Csv.h"
#include "engine/Json.h"
#include "engine/Material.h"
#include "engine/Picture.h"
#include "engine/TextAsset.h"
#include "ui/ReleaseSpriteLoader.h"

namespace packer {
namespace {

constexpr float kLargestPicture = 2048;
constexpr std::string_view kEarlySet = "ui";  // the pieces of all windows: the start shows some before bundles work

void PackMaterials(const SourceFile& file, Package& package) {
    Csv table(file);
    for (const Csv::Row& row : table.Rows()) {
        package.AddShader(row["shader"], file.path);
        // A row without a path only brings its shader along; one with a path also gets a material,
        // whose shader is no more than a name here.
        if (row["path"].empty()) continue;
        auto shader = std::make_shared<engine::Shader>();
        shader->name = row["shader"];
        engine::Material material(shader);
        package.Add(row["path"], material, file.path);
    }
}

// JSON is checked here: the client finds out too late.
void CheckJson(const SourceFile& file) {
    std::string error;
    if (!engine::Json::Parse(file.text, &error)) Complain(file.path, error);
}

}  // namespace

void PackFiles(const Sources& sources, const Cache& cache, Package& package) {
    // Both lists grow together: the picture at an index belongs to the drawing at the same index.
    std::vector<Job> pictures;
    std::vector<const SourceFile*> drawn;
    for (const SourceFile& file : sources.Files()) {
        if (file.name == "materials" && file.Extension() == "csv") PackMaterials(file, package);
        if (file.IsKind("config")) {
            if (file.Extension() == "json") CheckJson(file);
            engine::TextAsset text("", file.text);
            package.Add(file.ConfigPath(), text, file.path);
        }
        if (!file.IsKind("package")) continue;
        if (file.Extension() != "svg") {
            // Files with any ending are checked if they look like JSON.
            if (file.text.starts_with('{')) CheckJson(file);
            package.AddFile(file.path.substr(file.path.rfind('/') + 1), file.text);
            continue;
        }
        try {
            engine::Rect box = Drawing::Read(file.text).box;
            // The longer side is held to 2048 pixels: a box 4096 wide gets at most 0.5 pixels for
            // each unit.
            Shot shot{file.text, box, box, std::min(ReleaseSpriteLoader::kPixelsPerUnit, kLargestPicture / std::max(box.width, box.height)), ""};
            // The result is an encoded file, so the key differs from the shot's own. The copied
            // shot still only views the file's text, so the sources must outlive the filling of
            // the cache.
            pictures.push_back({shot.Key() + ".file", file.path, [shot] {
                                    engine::Pixels picture = shot.Take();
                                    return EncodePicture(picture, {shot.part.width, shot.part.height});
                                }});
            drawn.push_back(&file);
        } catch (const std::exception& error) {
            // The loop goes on after a complaint, so that one run names all bad drawings.
            Complain(file.path, error.what());
        }
    }
    if (!cache.Fill(pictures)) return;
    for (std::size_t i = 0; i < drawn.size(); ++i) {
        // The ending follows from the bytes, as the encoded picture may be JPEG or not.
        const std::string picture = cache.Read(pictures[i].key);
        package.AddFile(drawn[i]->name + (engine::IsJpeg(picture) ? ".jpg" : ".png"), picture);
    }
}

void PackSoundClips(Sounds& sounds, Package& package) {
    // Clips and rows run in step: the row tells which file to blame for the clip.
    for (std::size_t i = 0; i < sounds.clips.size(); ++i) package.Add(std::string(kClipFolder) + sounds.clips[i].name, sounds.clips[i], sounds.rows[i].file);
    engine::AudioMixer mixer;
    mixer.m_groups = {"Master/Bgm", "Master/VFX"};
    package.Add("Media/AudioMix/AudioMix", mixer, "the packer");
}

void PackSpriteSets(Sprites& sprites, Package& package) {
    // Maps each sprite to the set that holds it.
    engine::Json names = engine::Json::Members();
    for (const auto& [sprite, set] : sprites.setOf) names.Set(sprite, set);
    engine::TextAsset list("", names.Write());
    package.Add("Config/SpriteConfig/SpriteCfg", list, "the packer");
    for (engine::SpriteSet& set : sprites.sets) {
        const std::string path = "Config/SpriteConfig/" + set.name;
        // The early set is stored twice, as a builtin and like all others.
        if (set.name == kEarlySet) package.AddBuiltin(path, set, "the packer");
        package.Add(path, set, "the packer");
    }
}

}  // namespace packer
