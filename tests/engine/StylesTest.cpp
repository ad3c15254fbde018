/*
 * Tries out each style of the real style sheet on a small template made for it. Sprites() is
 * replaced by a lookup that knows just the names of the .svg files under assets, so a style naming
 * another picture makes the reader throw. The paths are relative, so the test must run where
 * assets lies.
 */
#include <filesystem>
#include <fstream>
#include <set>

#include "Support.h"
#include "engine/TemplateReader.h"
#include "engine/Texture.h"

using namespace engine;

namespace {

std::string Text(const std::filesystem::path& file) {
    std::ifstream in(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
}

}  // namespace

// Whatever a style names must be there, although no window may wear it yet.
TEST(Styles, EachFindsItsFieldsAndSprites) {
    std::set<std::string, std::less<>> known;
    for (const auto& file : std::filesystem::recursive_directory_iterator("assets"))
        if (file.path().extension() == ".svg") known.insert(file.path().stem());
    Sprites() = [&](std::string_view name) -> SpriteRef {
        if (!known.contains(name)) return nullptr;
        Sprite sprite;
        sprite.name = name;
        return std::make_shared<Sprite>(sprite);
    };
    std::string xml = Text("assets/ui/styles.xml");
    TemplateStyles styles(xml, "styles.xml");
    int count = 0;
    for (std::size_t at = 0; (at = xml.find("<style name=\"", at)) != xml.npos; ++count) {
        // The length of the text searched for, so that at stands on the first letter of the name.
        at += 13;
        std::string name = xml.substr(at, xml.find('"', at) - at), above;
        // "button>done" is meant for a node inside another: the outer one wears "button", the
        // inner one "done".
        if (std::size_t inside = name.find('>'); inside != name.npos) above = name.substr(0, inside), name = name.substr(inside + 1);
        // "button.green" applies to a node wearing both, and a node lists its styles with spaces.
        for (char& c : name)
            if (c == '.') c = ' ';
        std::string element = name.starts_with("from-") ? "HorizontalGroup" : "Node";
        std::string window = "<Node style=\"" + above + "\"><" + element + " style=\"" + name + "\"/></Node>";
        EXPECT_NO_THROW(ReadTemplate(window, name, styles)) << name;
    }
    // Had the search found nothing, the loop would have passed without testing a style.
    EXPECT_GT(count, 80);
}
