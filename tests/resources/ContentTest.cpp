// The packed content, as the client finds it.
#include <unistd.h>

#include <filesystem>
#include <set>

#include "Support.h"
#include "core/BLogger.h"
#include "core/LogHandlers.h"
#include "core/TextConfigMgr.h"
#include "engine/Files.h"
#include "engine/Font.h"
#include "engine/Label.h"
#include "engine/Paths.h"
#include "engine/Pattern.h"
#include "engine/Text.h"
#include "resources/All.h"
#include "resources/DResources.h"
#include "resources/ParamConfigMgr.h"
#include "resources/ResBinUtil.h"
#include "resources/ResourceStart.h"
#include "resources/Sounds.h"
#include "resources/Texts.h"
#include "resources/XResource.h"
#include "ui/DSpriteHelper.h"
#include "ui/LocalizationHelper.h"

namespace {

// Opens the real packed content for a test, with a home folder named after the process so that
// parallel runs do not share one. The home is set before the bundles are opened and deleted at the
// end. The constructor uses EXPECT because googletest's ASSERT macros cannot be used in
// constructors.
struct Content : testing::Test {
    Content() {
        engine::Paths::SetHome(m_home);
        ResourceStart::Register();
        EXPECT_TRUE(ResourceStart::OpenBundles());
    }
    ~Content() override { engine::DeleteFolder(m_home); }
    const std::string m_home = testing::TempDir() + "Content" + std::to_string(getpid());
};

TEST_F(Content, EveryTableCanBeRead) {
    int tables = 0;
    for (const ProtoBase::Record* type : ResDef::AllRecords()) {
        auto bytes = XResource::LoadBin(std::string("Config/ResBin/") + type->name, false);
        // Not every record type is a table with a file of its own, so a missing file is skipped
        // here; the count at the end keeps the test from passing when nothing loads.
        if (!bytes) continue;
        SCOPED_TRACE(type->name);
        ProtoBase::PbReadBuf reader({reinterpret_cast<const std::uint8_t*>(bytes->data()), bytes->size()});
        auto head = ParseTableHead(reader);
        ASSERT_TRUE(head);
        // The rows continue where the head stopped, in the same reader, and resnum says how many
        // to expect.
        EXPECT_EQ(ReadTableRows(*type, head->resnum, reader).error, "");
        // Leftover bytes mean that the record's layout and the packed table disagree, even if each
        // row could be read.
        EXPECT_EQ(reader.getLeftSize(), 0);
        ++tables;
    }
    EXPECT_GT(tables, 10);
    EXPECT_GT(ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::GameClientMsgTimeout), 0);
}

TEST_F(Content, HoldsEveryTextThatCodeNames) {
    // The ids are taken from the source text, so a new id without a row fails by itself. The
    // relative path needs the test to run from the project's root.
    const std::string names = engine::ReadFile("src/core/TextDefine.h").value();
    // Matches entries such as "ID_NAME = 20010001,": numbers that start with 2 and end with a
    // comma.
    const engine::Pattern name("(ID_\\w+) = (2[0-9]+),");
    for (const char* folder : {"ResBin", "ResBin_en"}) {
        // The tables are read from the folder set here, so both languages have to hold every id.
        LocalizationHelper::DefaultResPath = folder;
        VyxDictionary<std::int32_t, engine::Ref<const ResDef::TextConfig>> texts;
        ASSERT_TRUE((ResBinUtil::ReadResBinDict<std::int32_t, ResDef::TextConfig>(texts, [](const ResDef::TextConfig& row) { return row.ID; })));
        int found = 0;
        for (std::size_t from = 0; auto match = name.Find(names, from); ++found) {
            EXPECT_TRUE(texts.ContainsKey(std::stoi(std::string((*match)[2])))) << folder << " lacks " << (*match)[1];
            // The match points into names, so its end minus the start of names is the offset where
            // the next search begins.
            from = static_cast<std::size_t>((*match)[0].data() + (*match)[0].size() - names.data());
        }
        // Guards against the pattern no longer fitting the header, which would leave the loop with
        // nothing to check.
        EXPECT_GT(found, 100);
    }
}

TEST(Texts, HaveALetterForEveryCharacter) {
    std::set<char32_t> characters;
    for (const char* folder : {"assets", "server"})
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
            if (!file.path().filename().string().ends_with("texts.csv") && file.path().filename() != "words.csv") continue;
            const std::string text = engine::ReadFile(file.path()).value();
            // TakeCodePoint shortens rest by the character it returns, which is what ends the
            // loop. The set keeps each character once, so the font is asked about it once per
            // style.
            for (std::string_view rest = text; !rest.empty();) characters.insert(engine::TakeCodePoint(rest));
        }
    EXPECT_GT(characters.size(), 1000u);
    for (bool isJapanese : {false, true}) {
        engine::Font::Instance().SetJapanese(isJapanese);
        for (char32_t character : characters) {
            engine::Font::CharacterInfo info;
            // Characters below the space, such as line breaks, have no picture and are left out;
            // the rest must exist in normal and bold for both settings of the Japanese switch.
            for (bool bold : {false, true})
                if (character >= ' ') EXPECT_TRUE(engine::Font::Instance().GetCharacterInfo(character, 20, bold, info)) << static_cast<int>(character);
        }
    }
}

TEST_F(Content, EachKindIsFoundThroughItsOwnRoad) {
    engine::Ref<engine::Node> window = DResources::AllocNode("UI/TipUI");
    EXPECT_TRUE(window->GetInChildren<engine::Label>());
    engine::SpriteRef sprite = DSpriteHelper::GetSprite("sy_button_blue");
    ASSERT_TRUE(sprite);
    // Four bytes per pixel: a texture of 8 by 4 must give 128 bytes.
    EXPECT_EQ(sprite->texture->Read().bytes.size(), static_cast<std::size_t>(sprite->texture->Width() * sprite->texture->Height()) * 4);
    EXPECT_EQ(TextConfigMgr::Instance().GetText(20010001), "确定");

    auto sounds = ResBinUtil::ReadResBin<ResDef::SoundBaseConfig>();
    ASSERT_TRUE(sounds && !sounds->empty());
    // Sound names in the table are loaded as paths, so a misspelt row or an empty clip shows up
    // here and not in a match.
    for (const auto& row : *sounds) {
        auto clip = DResources::LoadResourceAsset<engine::AudioClip>(row->SoundName);
        ASSERT_TRUE(clip) << row->SoundName;
        EXPECT_GT(clip->Length(), 0);
    }
}

}  // namespace
