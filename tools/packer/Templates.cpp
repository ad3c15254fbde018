/*
 * Reads the XML files of windows, widgets and scenes and puts them into the package. Controllers
 * go first, in a pass of their own; then the styles are read, because every template needs them,
 * and then the templates, each by the kind of its folder. On the way the texts that templates name
 * are reported to Tables, so this has to run before the tables are packed.
 */
#include "Templates.h"

#include <algorithm>
#include <charconv>
#include <pugixml.hpp>

#include "engine/AnimatorController.h"
#include "engine/NodeTemplate.h"
#include "engine/TemplateReader.h"

namespace packer {
namespace {

constexpr std::string_view kStyles = "styles";

// The texts that a template's binders name.
void WantTexts(const SourceFile& file, Tables& tables) {
    // The search runs over the plain text of the file, so the attribute has to be written exactly
    // like this.
    constexpr std::string_view mark = "UITextIDBinder.m_textID=\"";
    for (std::size_t at = file.text.find(mark); at != file.text.npos; at = file.text.find(mark, at + 1)) {
        if (at > 0 && std::isalnum(static_cast<unsigned char>(file.text[at - 1]))) continue;  // another class: "StartupUITextIDBinder"
        std::uint32_t id = 0;
        const char* from = file.text.data() + at + mark.size();
        // Reading stops at the closing quote. What is not a number leaves the id at 0, which names
        // no text.
        std::from_chars(from, file.text.data() + file.text.size(), id);
        auto line = std::count(file.text.begin(), file.text.begin() + static_cast<std::ptrdiff_t>(at), '\n') + 1;
        if (id) tables.Want(id, file.path, static_cast<int>(line));
    }
}

// Some files say how things move, not what they are.
bool IsController(const SourceFile& file) {
    // A file that is not well-formed is no controller, so PackTemplates goes on to read it as a
    // template.
    pugi::xml_document document;
    return document.load_string(file.text.c_str()) && std::string_view(document.document_element().name()) == "controller";
}

// "badge" below "shop" gives "shop/badge".
std::string PathOf(const SourceFile& file, const std::string& below) { return (below.empty() ? "" : below + "/") + file.name; }

void PackControllers(const Sources& sources, Package& package) {
    for (const SourceFile& file : sources.Files()) {
        std::string below, error;
        if (file.Extension() != "xml" || !file.IsKind("templates", &below) || !IsController(file)) continue;
        if (auto controller = engine::AnimatorController::FromSource(file.text, error)) package.Add(PathOf(file, below), *controller, file.path);
        else Complain(file.path, error);
    }
}

void PackTemplate(const SourceFile& file, const std::string& path, const engine::TemplateStyles& styles, Package& package) {
    engine::NodeTemplate node(path, engine::ReadTemplate(file.text, file.path, styles));
    package.Add(path, node, file.path);
}

void PackScene(const SourceFile& file, const engine::TemplateStyles& styles, Package& package) {
    // Like PackTemplate, this leaves a TemplateError to PackTemplates, which reports it and goes
    // on with the next file.
    engine::Own<engine::Node> root = engine::ReadTemplate(file.text, file.path, styles);
    engine::SceneAsset scene(file.name, *root);
    // The scenes of the start-up are shown before bundles work.
    if (file.Subsystem() == "startup") package.AddBuiltin(file.name, scene, file.path);
    else package.AddScene(scene, file.path);
}

}  // namespace

void PackTemplates(const Sources& sources, Tables& tables, Package& package) {
    PackControllers(sources, package);
    engine::TemplateStyles styles;
    for (const SourceFile& file : sources.Files())
        if (file.folder == "ui" && file.name == kStyles) styles = engine::TemplateStyles(file.text, file.path);
    for (const SourceFile& file : sources.Files()) {
        // A file named "styles" is passed over in every folder, though only the one in "ui" is
        // read above.
        if (file.Extension() != "xml" || file.name == kStyles || file.folder.starts_with("figures") || IsController(file)) continue;
        std::string below;
        WantTexts(file, tables);
        try {
            // The path leaves out the folder, so windows of the same name in two subsystems would
            // get the same path. Templates keep the folders below their kind.
            if (file.IsKind("ui", &below)) PackTemplate(file, "UI/" + file.name, styles, package);
            else if (file.IsKind("templates", &below)) PackTemplate(file, PathOf(file, below), styles, package);
            else if (file.IsKind("scenes")) PackScene(file, styles, package);
            else Complain(file.path, "a template lies in a folder \"ui\", \"templates\" or \"scenes\"");
        } catch (const engine::TemplateError& error) {
            ComplainLines(error.what());
        }
    }
}

}  // namespace packer
