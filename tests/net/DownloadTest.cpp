/*
 * Downloads files from a web server in the same process and checks what ends up on disk, which
 * error text comes out and how many requests it took. Run starts or resumes the download and steps
 * server, engine loop and status in turn until the state is no longer running or the time is up.
 * Tasks stay in the list between runs, so a second Run continues where the first one stopped.
 */
#include <fstream>

#include "Support.h"
#include "core/BLogger.h"
#include "core/Crc32.h"
#include "engine/Files.h"
#include "engine/Paths.h"
#include "net/HttpRequestDownImp.h"
#include "server/HttpServer.h"
#include "startup/CdnDownMgr.h"
#include "startup/StartupTextConfigMgr.h"

namespace {

using enum HttpDownloadStatus;

struct DownloadTest : testing::Test {
    std::string pack;
    int requests = 0;
    // Reads pack at the time of the question, so a test can change the content after a task was
    // enqueued.
    server::HttpServer web{0, [this](const server::HttpQuestion&) {
                               ++requests;
                               return server::HttpAnswer{pack};
                           }};
    HttpRequestDownImp down;

    explicit DownloadTest(std::size_t size = 20 << 20) : pack(size, ' ') {
        engine::Paths::SetHome(testing::TempDir() + "download" + std::to_string(getpid()));
        // i * 7 repeats after 256 bytes as a char; the two quotients shift it, so a piece written
        // at the wrong offset shows up.
        for (std::size_t i = 0; i < size; ++i) pack[i] = static_cast<char>(i * 7 + i / 251 + i / 70000);
    }
    ~DownloadTest() override { engine::DeleteFolder(engine::FolderOf(engine::Paths::Data())); }

    // Begins with this text; a reason may stand in it.
    static auto Says(std::int32_t id) {
        const std::string text = StartupTextConfigMgr::Instance().GetText(id);
        // Without a brace find gives npos, and substr takes the whole text.
        return testing::StartsWith(text.substr(0, text.find('{')));
    }
    static std::uint32_t Crc(const std::string& bytes) { return Crc32().ComputeChecksum({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()}); }
    void Enqueue(const std::string& name, std::uint32_t crc) { down.EnqueueDownTask("", web.Url() + "/" + name, static_cast<std::int64_t>(pack.size()), crc); }
    std::string Path(const std::string& name) { return CdnDownMgr::GetCdnDownFullDir() + name; }

    const DownloadInfo& Run(double seconds = 20) {
        down.StartDownload("");
        for (double left = seconds; left > 0; left -= 1.0 / 30) {
            web.Poll();
            engine::Loop::Instance().Frame(1.0 / 30);
            down.RefreshDownloadInfo();
            if (down.GetDownloadInfo().Status != STATUS_RUNNING) break;
        }
        return down.GetDownloadInfo();
    }
};

TEST_F(DownloadTest, TwoInterruptionsLeaveTheFileWhole) {
    Enqueue("pack", Crc(pack));
    for (std::int64_t cut : {7'000'001, 6'000'000}) {
        web.switches.closeAfter = cut;
        EXPECT_EQ(Run().Status, STATUS_FAILED);
        EXPECT_THAT(down.GetDownloadInfo().Error, Says(1049));
    }
    // The second try appends 6,000,000 bytes to the 7,000,001 of the first; 7,971,519 are left for
    // the last run.
    EXPECT_EQ(engine::FileSize(Path("pack")), 13'000'001) << "each try goes on where the last one broke off";
    web.switches.closeAfter = -1;
    const DownloadInfo& info = Run();
    EXPECT_EQ(info.Status, STATUS_SUCCESSFUL);
    EXPECT_EQ(info.DownloadedSize, info.TotalSize);
    EXPECT_TRUE(engine::ReadFile(Path("pack")) == pack);
}

struct SmallDownloadTest : DownloadTest {
    SmallDownloadTest() : DownloadTest(3'000'000) {}
};

TEST_F(SmallDownloadTest, BeginsAnewWhenTheServerOrTheFileDoesNotFit) {
    Enqueue("ignored", Crc(pack));
    engine::WriteFile(Path("ignored"), "half of something");
    web.switches.ignoreRanges = true;  // appended to the half it would never be right
    EXPECT_EQ(Run().Status, STATUS_SUCCESSFUL);
    EXPECT_TRUE(engine::ReadFile(Path("ignored")) == pack);

    Enqueue("longer", Crc(pack));
    engine::WriteFile(Path("longer"), pack + "x");
    EXPECT_EQ(Run().Status, STATUS_SUCCESSFUL);
    // One request for each file, so the one that is a byte too long costs no extra question.
    EXPECT_EQ(requests, 2);
}

TEST_F(SmallDownloadTest, TellsWhatWentWrong) {
    Enqueue("damaged", 1);
    EXPECT_THAT(Run().Error, Says(1055));
    EXPECT_TRUE(engine::DeleteFile(Path("damaged")));

    web.switches.silent = true;
    Run(59);
    EXPECT_EQ(down.GetDownloadInfo().Status, STATUS_RUNNING);
    // Run calls StartDownload again, which must not restart the clock of the running transfer: 59
    // + 2 seconds pass the limit of 60.
    EXPECT_THAT(Run(2).Error, Says(1049)) << "60 seconds without a byte";

    Run(1);
    down.StopDownload();
    down.RefreshDownloadInfo();
    EXPECT_THAT(down.GetDownloadInfo().Error, Says(1048));
    EXPECT_EQ(down.GetDownloadInfo().Status, STATUS_FAILED);

    web.switches.silent = false;
    // The server now has 3,000,019 bytes for a task enqueued with 3,000,000; the surplus must not
    // reach the disk.
    pack += "more than announced";
    EXPECT_THAT(Run().Error, Says(1054));
    EXPECT_LE(engine::FileSize(Path("damaged")), 3'000'000);
}

TEST_F(SmallDownloadTest, FetchesOneFileAfterTheOther) {
    Enqueue("a", Crc(pack));
    Enqueue("b", Crc(pack));
    engine::WriteFile(Path("a"), pack);
    EXPECT_EQ(Run().Status, STATUS_SUCCESSFUL);
    // The file a was written after it was enqueued and is still found whole, so just b is fetched.
    // The size at the end counts both.
    EXPECT_EQ(requests, 1);
    EXPECT_EQ(Run().Status, STATUS_SUCCESSFUL);
    EXPECT_EQ(requests, 1);
    EXPECT_EQ(down.GetDownloadInfo().DownloadedSize, 6'000'000);
}

}  // namespace
