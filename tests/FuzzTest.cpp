/*
 * Gives every registered reader the bytes saved under its name. A reader without saved cases ends
 * the test as failed, so that none passes by having nothing to read.
 */
#include "Fuzz.h"

#include "Support.h"
#include "engine/Files.h"

TEST(Fuzz, SavedCasesAreSurvived) {
    test::ExpectLog("");  // many say what is wrong
    for (auto& [name, read] : test::FuzzTarget::All()) {
        auto files = engine::ListFiles("tests/fuzz/" + name);
        ASSERT_TRUE(files && !files->empty()) << "no saved cases of " << name;
        for (const std::string& file : *files) {
            SCOPED_TRACE(file);
            std::string bytes = engine::ReadFile(file).value();
            read({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()});
        }
    }
}
