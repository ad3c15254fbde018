/*
 * Shares a picture of the main screen through a recorded sharing service and checks the file, the
 * reward and the window. The fixture registers the service before it opens the window, so the
 * window finds sharing available. Each test then clicks one target and lets Run cover the saving
 * and the server's answer.
 */
#include "engine/Files.h"
#include "engine/Paths.h"
#include "engine/Picture.h"
#include "match/InLobby.h"
#include "platform/DVyxShareLib.h"
#include "protocol/Adverts.h"
#include "social/ShareDataMgr.h"
#include "social/ShareUI.h"

namespace {

// A phone whose maker's layer can share.
struct ShareService : IVyxShareLib {
    // Kept but never called here, so the reward below comes without any word from the service.
    ShareCallbackInterface* callback = nullptr;
    std::vector<std::string> shared;
    void InitShare(ShareCallbackInterface& who) override { callback = &who; }
    void ShowShare(const std::string& param) override { shared.push_back(param); }
    bool HaveShareLib() override { return true; }
};

struct Sharing : test::InLobby {
    std::shared_ptr<ShareService> service = std::make_shared<ShareService>();
    ShareDataMgr& shares = ShareDataMgr::Instance();
    Sharing() {
        DVyxShareLib::RegistImp(service);
        UISys::Mgr().ShowWindow<ShareUI>()->Init(net::SHARE_TYPE_GAME_MAIN, 0);
        Run(0.1);
    }
};

TEST_F(Sharing, HandsOverThePictureAndBringsARewardOnceADay) {
    ASSERT_TRUE(shares.isShareOpen(net::SHARE_TYPE_GAME_MAIN));
    const std::uint32_t gold = DataCenterSys::Instance().CurPlayerData()->Gold;
    test::Click("ShareUI/m_goShare/Targets/m_btnShareFb");
    Run(0.5);
    const std::string file = engine::Paths::Persistent() + "/share.png";
    // The text is compared as a whole, so the order of its keys and the missing spaces count as
    // well.
    EXPECT_EQ(service->shared, std::vector<std::string>{R"({"ShareType":"FB","ImgPath":")" + file + "\"}"});
    EXPECT_EQ(engine::ReadPictureSize(engine::ReadFile(file).value_or(""))->width, UISys::ScreenWidth);
    EXPECT_EQ(DataCenterSys::Instance().CurPlayerData()->Gold, gold + 100);
    EXPECT_FALSE(test::Shown("ShareUI"));
    EXPECT_EQ(shares.GetShareCfg(net::SHARE_TYPE_GAME_MAIN)->IsAwardToday, 1);
}

TEST_F(Sharing, APictureThatCannotBeSavedLeavesTheButtons) {
    const std::string folder = engine::Paths::Persistent();
    // A file takes the place of the folder, so no picture can be written beneath it.
    engine::DeleteFolder(folder);
    ASSERT_TRUE(engine::WriteFile(folder, "in the way"));
    test::Click("ShareUI/m_goShare/Targets/m_btnSaveLocal");
    Run(0.5);
    // The window stays with its buttons for another try, while a successful sharing closes it.
    EXPECT_TRUE(test::Shown("ShareUI/m_goShare/Targets/m_btnSaveLocal"));
}

}  // namespace
