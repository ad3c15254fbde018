// Whoever adds a text writes it in all nine languages.
#include <filesystem>

#include "Support.h"
#include "engine/Files.h"
#include "engine/Pattern.h"
#include "tools/packer/Csv.h"

namespace {

// Sorted, for languages order them in their own way.
std::vector<std::string> Places(const std::string& text) {
    // Matches a single digit in braces, such as {0}.
    static const engine::Pattern place(R"(\{\d\})");
    std::vector<std::string> places;
    std::size_t from = 0;
    while (auto found = place.Find(text, from)) {
        places.emplace_back(found->front());
        // The match is a view into the text, so the distance between the pointers is its offset.
        // In "a{0}b" it starts at 1 and is 3 long, and the search goes on from 4.
        from = static_cast<std::size_t>(found->front().data() - text.data()) + found->front().size();
    }
    std::ranges::sort(places);
    return places;
}

TEST(Translations, EveryTextIsWrittenInNineLanguages) {
    // The server's file lies outside assets, so it is named here. All paths are relative: the test
    // has to run from the folder that holds both.
    std::vector<std::string> files{"server/texts.csv"};
    for (const auto& entry : std::filesystem::recursive_directory_iterator("assets")) {
        const std::string name = entry.path().filename().string();
        if (name.ends_with("texts.csv") || name == "words.csv") files.push_back(entry.path().string());
    }
    // If the search found nothing, the loop below would check nothing and still pass.
    EXPECT_GT(files.size(), 10u);
    for (const std::string& file : files) {
        const packer::SourceFile source{.path = file, .text = engine::ReadFile(file).value_or("")};
        const packer::Csv table(source);
        for (const packer::Csv::Row& row : table.Rows())
            for (const char* language : {"zh", "cht", "kr", "jp", "Indo", "Thai", "Rus", "vn"}) {
                // English is the ninth language and the measure for the other eight.
                EXPECT_NE(row[language], "") << file << ": \"" << row["en"] << "\" lacks " << language;
                // An empty text has already been reported above. For the others the sorted places
                // must be equal: "{1} of {0}" agrees with "{0}: {1}", but a text that lacks {1} or
                // repeats it does not.
                if (!row[language].empty()) EXPECT_EQ(Places(row[language]), Places(row["en"])) << file << ": " << row[language];
            }
    }
}

}  // namespace
