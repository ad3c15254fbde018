/*
 * Checks the engine's storage and platform helpers on a real disk: file access, zip packages,
 * unpacking, JSON, preferences, phone options, web links and pictures. Most tests tell one story
 * from top to bottom, so later lines depend on the files and values that earlier ones left behind.
 * Failure is expected as a value, such as an empty optional, false or a null pointer, in places
 * with an error text or a log line beside it. Asking a JSON value for the wrong kind is the one
 * case here that throws.
 */
#include <filesystem>

#include "Support.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Paths.h"
#include "engine/Phone.h"
#include "engine/Picture.h"
#include "engine/Preferences.h"
#include "engine/Unpack.h"
#include "engine/Zip.h"

using namespace engine;

static const std::string kWolf = "狼.txt";

TEST(Files, ReplacesAsAWholeAndAnswersFailures) {
    std::string folder = Paths::Cache() + "/a/b";
    // The folder does not exist yet, so reading and listing answer nullopt, and the first write
    // below has to create the folders itself.
    EXPECT_EQ(ReadFile(folder + "/x"), std::nullopt);
    EXPECT_EQ(ListFiles(folder), std::nullopt);
    EXPECT_TRUE(WriteFile(folder + "/x", "one"));
    // The detour through "//../b" leads back to the same x, so this write replaces "one".
    EXPECT_TRUE(WriteFile(folder + "//../b/x", "two"));
    EXPECT_EQ(ReadFile(folder + "/x"), "two");
    EXPECT_TRUE(SaveFile(folder + "/own", "mine"));
    EXPECT_EQ(ReadFile(folder + "/own"), "mine");
    // The comparison is exact: one more permission bit for the group or for others would fail it.
    EXPECT_EQ(std::filesystem::status(folder + "/own").permissions(), std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
    EXPECT_TRUE(DeleteFile(folder + "/own"));
    // With a limit of 2 bytes the 3 bytes of "two" are refused as a whole, not cut.
    EXPECT_EQ(ReadFile(folder + "/x", nullptr, 2), std::nullopt);
    EXPECT_EQ(ReadFile(folder), std::nullopt);
    MakeFolder(folder + "/c");
    // Folder c is left out of the list, and x comes with its full path.
    EXPECT_EQ(ListFiles(folder), std::vector{folder + "/x"});
    EXPECT_FALSE(WriteFile(folder + "/c", "a folder stands here"));
    EXPECT_FALSE(WriteFile(folder + "/x/y", "a file stands in the way"));
    {
        // The inner block ends the appender's life before the file is read back below.
        FileAppender log(folder + "/log");
        log.Write(std::string(1 << 20, 'x'));
        EXPECT_EQ(FileSize(folder + "/log"), 1 << 20) << "a full MiB is there while the file is still open";
    }
    FileReader pieces(folder + "/log");
    // 1 MiB is 1048576 bytes, so after a piece of 1000000 the next call gets the 48576 that
    // remain.
    EXPECT_EQ(pieces.Read(1000000).size(), 1000000u);
    EXPECT_EQ(pieces.Read(1000000).size(), 48576u);
    // This takes the files and leaves subfolders standing. It also removes x, so DeleteFile below
    // meets a missing file and must still answer true.
    DeleteFilesIn(folder);
    EXPECT_TRUE(FolderExists(folder + "/c"));
    EXPECT_TRUE(DeleteFile(folder + "/x")) << "it is gone already";
    EXPECT_TRUE(DeleteFolder(folder));
    EXPECT_FALSE(FolderExists(folder));
}

// One archive is read in two ways: by asset name through the package set in Paths, where
// "Config.bytes" means the entry "assets/Config.bytes", and entry by entry through ZipReader.
TEST(Zip, ServesThePackage) {
    std::string path = Paths::Cache() + "/package.apk";
    ZipWriter writer;
    std::string large(3 << 20, 'a');
    writer.Add("assets/Config.bytes", "{}");
    writer.Add("assets/ab/" + kWolf, large, false);
    writer.Add("secret", "not an asset");
    ASSERT_TRUE(writer.Write(path));

    Paths::SetPackage(path);
    EXPECT_EQ(ReadPackaged("Config.bytes"), "{}");
    EXPECT_EQ(ReadAnywhere(Paths::Streaming() + "/ab/" + kWolf), large);
    EXPECT_EQ(ReadPackaged("nothing"), std::nullopt);
    // A bare name is not looked up in the package here; ReadAnywhere found the asset above by its
    // full path under Paths::Streaming().
    EXPECT_EQ(ReadAnywhere("Config.bytes"), std::nullopt);

    auto reader = ZipReader::Open(path);
    int entry = reader->Find("assets/ab/" + kWolf);
    EXPECT_EQ(reader->Name(entry), "assets/ab/" + kWolf);
    // The entry holds 3 MiB, so a limit of 1000 bytes gives nullopt instead of a first part.
    EXPECT_EQ(reader->Read(entry, 1000), std::nullopt);
    // Select must come before ReadPiece, which goes on where the last call stopped: 3 MiB through
    // a 2 MiB buffer arrive as 2 MiB and then 1 MiB.
    ASSERT_TRUE(reader->Select(entry));
    std::string buffer(2 << 20, '\0');
    EXPECT_EQ(reader->ReadPiece(buffer.data(), 2 << 20), 2 << 20);
    EXPECT_EQ(reader->ReadPiece(buffer.data(), 2 << 20), 1 << 20);
    EXPECT_FALSE(reader->Select(99));

    WriteFile(path, "no archive");
    EXPECT_EQ(ZipReader::Open(path), nullptr);
}

// Entries that would leave the target folder are skipped without failing the archive: Unpack still
// answers true and the good files arrive. Both archive formats have to keep this rule.
TEST(Unpack, StaysInsideItsFolder) {
    std::string folder = Paths::Cache() + "/deep/target";
    std::string outside = Paths::Cache() + "/elsewhere";
    MakeFolder(folder);
    MakeFolder(outside);
    // The entry "link/up" has no ".." in its name, yet following this link would put it into the
    // outside folder, so checking names alone is not enough.
    std::filesystem::create_symlink(outside, folder + "/link");
    std::map<std::string, std::string> files{{"good/" + kWolf, "x"}, {"../up", "x"},   {"/tmp/duskwick-rooted", "x"},
                                             {"a/../../up", "x"},    {"link/up", "x"}, {"empty", ""}};

    ZipWriter zip;
    for (auto& [name, bytes] : files) zip.Add(name, bytes);
    ASSERT_TRUE(zip.Write(Paths::Cache() + "/x.zip"));
    ASSERT_TRUE(WriteSevenZip(Paths::Cache() + "/x.7z", files));
    for (std::string archive : {"/x.zip", "/x.7z"}) {
        EXPECT_TRUE(Unpack(Paths::Cache() + archive, folder)) << archive;
        EXPECT_EQ(ReadFile(folder + "/good/" + kWolf), "x") << archive;
        EXPECT_EQ(ReadFile(folder + "/empty"), "") << archive;
        // Without this the file from the zip would still be there and the 7z round would prove
        // nothing about it.
        DeleteFolder(folder + "/good");
    }
    // From deep/target, both "../up" and "a/../../up" would land at deep/up.
    EXPECT_FALSE(FileExists(Paths::Cache() + "/deep/up"));
    EXPECT_FALSE(FileExists(Paths::Cache() + "/up"));
    EXPECT_FALSE(FileExists(outside + "/up"));
    EXPECT_FALSE(FileExists("/tmp/duskwick-rooted"));

    // Without full paths the folder part of the entry is dropped, so "good/" does not appear again
    // in the target.
    EXPECT_TRUE(Unpack(Paths::Cache() + "/x.7z", folder, {.fullPaths = false, .entry = "good/" + kWolf}));
    EXPECT_EQ(ReadFile(folder + "/" + kWolf), "x");
    EXPECT_FALSE(Unpack(Paths::Cache() + "/x.7z", folder, {.entry = "missing"}));
    std::string bytes = *ReadFile(Paths::Cache() + "/x.7z");
    // One flipped bit leaves the length as it was, so the damage shows in the content alone; the
    // halved file below covers the other case.
    bytes[33] ^= 1;
    WriteFile(Paths::Cache() + "/x.7z", bytes);
    EXPECT_FALSE(Unpack(Paths::Cache() + "/x.7z", folder)) << "damaged";
    WriteFile(Paths::Cache() + "/x.7z", bytes.substr(0, bytes.size() / 2));
    EXPECT_FALSE(Unpack(Paths::Cache() + "/x.7z", folder));
}

// Members keep the order of the text and numbers keep their kind: 1.0 is written back as 1.0 and
// does not count as an integer.
TEST(Json, KeepsOrderAndKinds) {
    std::string text = R"({"b":1,"a":1.0,"c":[null,true,"x\n狼"],"d":{}})";
    Json json = Json::Parse(text).value();
    EXPECT_EQ(json.Write(), text);
    EXPECT_EQ(json["b"].AsInteger(), 1);
    EXPECT_EQ(json["c"][2].AsText(), "x\n狼");
    // Index 7 is past the three elements and gives a None value, which can be indexed again, so a
    // long path needs no check at each step.
    EXPECT_TRUE(json["c"][7]["no"].Is(Json::Kind::None));
    // The two ways of asking differ: AsInteger throws on a decimal, while Integer with a fallback
    // returns the fallback and logs the mismatch.
    EXPECT_THROW(json["a"].AsInteger(), JsonKindError);
    EXPECT_EQ(json.Integer("a", -1), -1);
    EXPECT_THAT(test::Logged(), testing::Contains(testing::HasSubstr("\"a\" holds decimal where integer")));
    EXPECT_EQ(json.Text("zz", "y"), "y");
    // A known member changes its value in place, a new one goes to the end. 4294967295 is the
    // largest 32-bit unsigned value and must not turn negative.
    json.Set("b", "new");
    json.Set("e", std::uint32_t{4294967295});
    EXPECT_EQ(json.Write(), R"({"b":"new","a":1.0,"c":[null,true,"x\n狼"],"d":{},"e":4294967295})");
    // For a name given twice the last value wins, but it keeps the place of the first.
    EXPECT_EQ(Json::Parse(R"({"a":1,"b":2,"a":3})")->Write(), R"({"a":3,"b":2})");
}

TEST(Json, RefusesWhatIsBroken) {
    // Depth 64 is the deepest that is accepted, and 65 fails. The million open brackets below show
    // that the limit must stop the parser on its way down, not after it.
    auto nested = [](std::size_t depth) { return std::string(depth, '[') + std::string(depth, ']'); };
    EXPECT_TRUE(Json::Parse(nested(64)));
    for (std::string text : {std::string(), std::string("{"), std::string("[1,]"), std::string("{\"a\":1}x"), std::string("\"\xFF\""), std::string("1e999"),
                             nested(65), std::string(1 << 20, '[')}) {
        std::string error;
        EXPECT_FALSE(Json::Parse(text, &error)) << text.substr(0, 20);
        EXPECT_FALSE(error.empty());
    }
    // A byte that is not UTF-8 is written as the replacement character U+FFFD, so the output stays
    // valid JSON.
    EXPECT_EQ(Json("\xFF").Write(), "\"\xEF\xBF\xBD\"");
}

TEST(Preferences, OutliveTheProgramAndItsDamage) {
    EXPECT_EQ(Preferences::Integer("n", -1), -1);
    Preferences::SetInteger("n", 4);
    Preferences::SetText("t", "狼");
    Preferences::SetInteger("n", 5);
    std::string path = Paths::Persistent() + "/preferences.json";
    EXPECT_EQ(ReadFile(path), R"({"n":5,"t":"狼"})");
    WriteFile(path, R"({"n":6,"t":"狼"})");  // by another client of this home
    // Setting u has to pick up the file as it is now; writing from values held in memory would
    // bring n back to 5.
    Preferences::SetText("u", "x");
    EXPECT_EQ(ReadFile(path), R"({"n":6,"t":"狼","u":"x"})");

    std::string home = Paths::Cache() + "/second";
    // The text breaks off after the colon. It must lie there before SetHome, so that the new home
    // is damaged when it is first read.
    WriteFile(home + "/files/preferences.json", "{\"n\":");
    Paths::SetHome(home);
    EXPECT_EQ(Preferences::Integer("n"), 0);
    EXPECT_THAT(test::Logged(), testing::ElementsAre(testing::HasSubstr(home + "/files/preferences.json")));
    Preferences::SetText("t", "x");
    EXPECT_EQ(Preferences::Text("t"), "x");
    EXPECT_EQ(ReadFile(home + "/files/preferences.json.damaged"), "{\"n\":") << "somebody may mend it";
}

// A file that cannot be read is not the same as an empty or damaged one. If the failed read
// counted as "no preferences", the later SetText would write t alone and n would be lost.
TEST(Preferences, OneFailedReadLosesNothing) {
    const std::string path = Paths::Persistent() + "/preferences.json", elsewhere = Paths::Persistent() + "/elsewhere";
    WriteFile(elsewhere, R"({"n":5,"t":"x"})");
    WriteFile(path, "");
    std::filesystem::resize_file(path, 17 << 20);  // more than is ever read: an error, as a disk may give one
    EXPECT_EQ(Preferences::Integer("n"), 0);
    ASSERT_TRUE(MoveFile(elsewhere, path));
    Preferences::SetText("t", "y");
    EXPECT_EQ(ReadFile(path), R"({"n":5,"t":"y"})");
}

TEST(Phone, TakesItsOptionsAndLeavesTheOthers) {
    Phone phone;
    std::string error;
    // Values may follow as the next argument or after "=". What TakeOptions understands it removes
    // from the list, and the rest stays in order.
    std::vector<std::string> arguments{"--screen", "2436x1125", "--other", "7", "--language=thai", "--notch"};
    ASSERT_TRUE(phone.TakeOptions(arguments, error)) << error;
    EXPECT_EQ(arguments, (std::vector<std::string>{"--other", "7"}));
    EXPECT_EQ(phone.screenWidth, 2436);
    EXPECT_EQ(phone.language, Language::Thai);
    EXPECT_TRUE(phone.notch);
    for (std::string bad : {"--screen=0x5", "--screen", "--notch=1", "--network=x", "--package=/nowhere"}) {
        std::vector<std::string> one{bad};
        EXPECT_FALSE(phone.TakeOptions(one, error)) << bad;
        // The error must name the option: the part before "=", or the whole argument where there
        // is none, since substr with npos takes everything.
        EXPECT_THAT(error, testing::HasSubstr(bad.substr(0, bad.find('='))));
    }
    EXPECT_EQ(Phone().DeviceId(), Phone().DeviceId());
}

TEST(Phone, OpensWebPagesOnly) {
    EXPECT_TRUE(OpenInBrowser("https://example.org/a?b=c"));
    // Other schemes, something that looks like a command line option, an empty text, an address
    // with a space and a bare word without "://" are all refused.
    for (std::string bad : {"file:///etc/passwd", "javascript:1", "--help", "", "http://a b", "HTTP"}) EXPECT_FALSE(OpenInBrowser(bad)) << bad;
}

TEST(Picture, ReadsWhatItWroteAndRefusesTheRest) {
    // The third pixel has alpha 0 and still keeps its blue through the round trip with alpha;
    // without the flag its alpha, byte 11, comes back as 255.
    Pixels pixels{3, 2, {255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 0, 9, 9, 9, 9, 0, 0, 0, 255, 255, 255, 255, 255}};
    std::string png = EncodePng(pixels, true);
    EXPECT_EQ(DecodePicture(png)->bytes, pixels.bytes);
    EXPECT_EQ(DecodePicture(EncodePng(pixels))->bytes[11], 255);

    Pixels grey{40, 30, std::vector<std::uint8_t>(4800, 128)};
    std::string jpeg = EncodeJpeg(grey);
    auto read = DecodePicture(jpeg);
    ASSERT_TRUE(read);
    EXPECT_EQ(read->width, 40);
    // JPEG is lossy, hence the tolerance. It has no alpha either, so the 128 given above reads
    // back as 255.
    EXPECT_NEAR(read->bytes[100], 128, 2);
    EXPECT_EQ(PictureTexture(jpeg)->Read().bytes[3], 255);

    // A PNG holds its width in bytes 16 to 19, highest byte first, so the 3 becomes 0x10000003.
    std::string huge = png;
    huge[16] = 0x10;  // claims a width of 268 million
    for (std::string bad :
         {std::string(), std::string("GIF89a"), png.substr(0, 20), png.substr(0, 50), huge, jpeg.substr(0, 30), png + std::string(kLargestPicture, '\0')}) {
        std::string error;
        EXPECT_FALSE(DecodePicture(bad, &error)) << bad.size();
        EXPECT_FALSE(error.empty());
    }
}

TEST(Picture, ADamagedOneGivesAPlainSurfaceAndOneLine) {
    const std::string whole = EncodePng(Pixels{40, 30, std::vector<std::uint8_t>(40 * 30 * 4, 200)});
    // The first 60 bytes still contain the header, so the size of 40 by 30 is known although the
    // pixels are not.
    const std::shared_ptr<Texture> texture = PictureTexture(whole.substr(0, 60));
    ASSERT_TRUE(texture);
    for (int round = 0; round < 2; ++round) {  // it is decoded each time that it comes into sight
        const Pixels pixels = texture->Read();
        ASSERT_EQ(pixels.bytes.size(), 40u * 30 * 4);
        EXPECT_EQ(pixels.bytes[3], 255);
        // The first and last pixel are compared as a sign that the surface has one colour.
        EXPECT_EQ(std::string(pixels.bytes.begin(), pixels.bytes.begin() + 4), std::string(pixels.bytes.end() - 4, pixels.bytes.end()));
    }
    EXPECT_EQ(std::ranges::count_if(test::Logged(), [](const std::string& line) { return line.find("damaged picture") != line.npos; }), 1);
}
