/*
 * Walks the source tree, reads the quoted includes of each file and fails when a folder includes
 * from one on a higher floor. The floors are listed in a map: engine lowest, the game's ground
 * above it, and everything unlisted on top as a feature.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <map>
#include <string>

#include "engine/Files.h"

// What many build on knows nothing of them: `engine` knows no game, and the game's ground no feature.
TEST(Ground, KnowsNothingOfWhatStandsOnIt) {
    const std::map<std::string, int> floors{{"engine", 0},    {"core", 1}, {"protocol", 1}, {"net", 1},
                                            {"resources", 1}, {"ui", 1},   {"platform", 1}, {"startup", 1}};
    constexpr int kFeature = 2;
    // A new folder counts as a feature until it is listed, so ground code may not include from it.
    const auto floorOf = [&](const std::string& folder) { return floors.contains(folder) ? floors.at(folder) : kFeature; };
    int read = 0;
    // The path is relative, so the test must run from the directory that holds src.
    for (const auto& file : std::filesystem::recursive_directory_iterator("src")) {
        if (!file.is_regular_file()) continue;
        const std::string path = file.path().string(), folder = file.path().parent_path().filename().string(), text = engine::ReadFile(path).value_or("");
        ++read;
        const std::string mark = "#include \"";
        for (std::size_t at = text.find(mark); at != text.npos; at = text.find(mark, at + 1)) {
            // For #include "core/DJson.h" this cuts out core/DJson.h, whose part before the slash
            // names the floor.
            const std::string name = text.substr(at + mark.size(), text.find('"', at + mark.size()) - at - mark.size());
            const std::size_t slash = name.find('/');
            // Names without a folder are not judged, and events may be included from any floor.
            if (slash == name.npos || name.starts_with("events/")) continue;
            // A core file including engine passes, as 0 <= 1; the reverse fails.
            EXPECT_LE(floorOf(name.substr(0, slash)), floorOf(folder)) << path << " includes " << name;
        }
    }
    // Without this, a nearly empty tree would pass with nothing compared.
    EXPECT_GT(read, 1000);
}
