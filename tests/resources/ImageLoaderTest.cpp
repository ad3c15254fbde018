/*
 * Runs the image loader against a small local HTTP server and checks which pictures reach a
 * receiver, which paths were requested and what stays on disk. Ask queues one path with the album
 * as receiver, Wait moves server and engine forward in turn, and the outcome is read from two
 * logs: the album's widths and the server's asked paths. The loader is one shared instance, so a
 * test calls ClearData when it wants the next request to go past the loader's memory to the disk.
 */
#include "resources/ImageLoaderMgr.h"

#include "Support.h"
#include "core/ClientSaveData.h"
#include "core/DFileUtil.h"
#include "core/SystemSaveData.h"
#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Paths.h"
#include "engine/Picture.h"
#include "platform/FileUtilImp.h"
#include "server/HttpServer.h"

namespace {

struct Album : engine::Ending {
    std::vector<float> widths;
    void Show(engine::SpriteRef picture) { widths.push_back(picture->size.x); }
};

struct ImageLoader : testing::Test {
    ImageLoader() { DFileUtil::RegistImp(std::make_shared<FileUtilImp>()); }
    ~ImageLoader() override { engine::DeleteFolder(engine::Paths::Persistent()); }

    auto Ask(const std::string& path) { return loader.AddImagePath({web.Url() + path}, {album.get(), &Album::Show}, true); }
    void Wait() {
        // A response needs both sides to move: the server in Poll, the loader in the frame after
        // it. 60 rounds leave room for several pictures in a row.
        for (int i = 0; i < 60; ++i) {
            web.Poll();
            test::Frames(1);
        }
    }

    // Declared before web because the server's handler writes here, so it is also destroyed after
    // the server.
    std::vector<std::string> asked;
    // "/7" is a picture 7 pixels wide, other names are none.
    server::HttpServer web{
        0, [this](const server::HttpQuestion& question) {
            asked.push_back(question.path);
            // The first character is the slash. "/7" gives 7 and a row of 7 * 4 = 28 bytes,
            // "/none" gives 0 and so the text body.
            int width = std::atoi(question.path.c_str() + 1);
            return server::HttpAnswer{width ? engine::EncodePng({width, 1, std::vector<std::uint8_t>(static_cast<std::size_t>(width) * 4)}) : "no picture"};
        }};
    engine::Own<Album> album = engine::Make<Album>();
    ImageLoaderMgr& loader = ImageLoaderMgr::Instance();
};

}  // namespace

TEST_F(ImageLoader, LoadsOneAfterTheOtherAndEachOnce) {
    for (const char* path : {"/7", "/none", "/7", "/8", "/9", "/3"}) Ask(path);
    Ask("/4")->Dispose();
    Ask("/5")->condition = [](const ImageLoaderCallbackShell&) { return false; };
    Wait();
    // The second "/7" gets its picture without a second request. "/none", the disposed "/4" and
    // "/5" with its false condition add no width, though all three were requested.
    EXPECT_EQ(album->widths, (std::vector<float>{7, 7, 8, 9, 3}));
    EXPECT_EQ(asked, (std::vector<std::string>{"/7", "/none", "/8", "/9", "/3", "/4", "/5"}));

    loader.ClearData();
    asked.clear();
    Ask("/8");
    Ask("/none");
    Wait();
    EXPECT_EQ(album->widths.back(), 8);
    EXPECT_EQ(asked, std::vector<std::string>{"/none"}) << "pictures come from the disk, failures are tried again";
}

TEST_F(ImageLoader, ASilentServerStopsNobodyElsesPictures) {
    server::HttpServer silent{0, {}};
    silent.switches.silent = true;
    loader.AddImagePath({silent.Url() + "/7"}, {album.get(), &Album::Show}, true);
    Ask("/8");
    Wait();
    EXPECT_TRUE(album->widths.empty());
    // The silent request holds up the queue until the loader gives up on it; 30 seconds are enough
    // for that, and then "/8" gets its turn.
    engine::Clock::Advance(30);
    Wait();
    EXPECT_EQ(album->widths, std::vector<float>{8});
}

TEST_F(ImageLoader, ADamagedFileIsDownloadedAgain) {
    Ask("/7");
    Wait();
    engine::WriteFile(engine::ListFiles(ImageLoaderMgr::LocalImagePath())->at(0), "broken");
    loader.ClearData();
    Ask("/7");
    Ask("/7");
    Wait();
    // One width comes from before the damage and one from the two later calls together, at the
    // cost of a single new request.
    EXPECT_EQ(album->widths.size(), 2u);
    EXPECT_EQ(asked.size(), 2u);
}

TEST_F(ImageLoader, TheDiskIsClearedWhenItIsFullButNotWhileLoading) {
    Ask("/7");
    EXPECT_FALSE(loader.ClearCache(false));
    Wait();
    // The stored picture's size lies between the two limits, so 1000 leaves the folder alone and
    // 10 clears it.
    EXPECT_FALSE(loader.CheckCacheFolderSize(1000));
    EXPECT_TRUE(loader.CheckCacheFolderSize(10));
    EXPECT_TRUE(loader.ClearCache(false));
    EXPECT_FALSE(engine::FolderExists(ImageLoaderMgr::LocalImagePath()));
    EXPECT_GT(ClientSaveData::Instance().GetSaveData<SystemSaveData>().m_imageCacheLastClearTime, 0);
}

TEST_F(ImageLoader, NamesOfPictures) {
    // Both kinds of slash end a folder, a path without one has no name, the ending is compared
    // without regard to case, and no ending counts as jpg.
    for (auto [path, name, kind] : {std::tuple("http://a/b/Ab.PNG", "Ab.PNG", "image/png"), {"c:\\d\\e", "e", "image/jpg"}, {"alone", "", "image/jpg"}}) {
        EXPECT_EQ(ImageLoaderMgr::GetFileNameByPath(path), name);
        EXPECT_EQ(ImageLoaderMgr::GetImageMineByPath(path), kind);
    }
    EXPECT_EQ(ImageLoaderMgr::ConvertFinalImagePath("u", 50), "u?imageMogr2/thumbnail/!50p");
}
