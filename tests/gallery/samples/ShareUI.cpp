/*
 * Shows the share window for several occasions, and the window that shares a screenshot.
 * AllowSharing first supplies the lobby, the season, the share settings and two medals, and Open
 * then picks the occasion. The screenshot sample needs none of that: it takes a real picture of
 * the screen and hands over the file's path.
 */
#include "social/ShareUI.h"

#include <gtest/gtest.h>

#include "engine/Cameras.h"
#include "engine/Files.h"
#include "engine/Paths.h"
#include "engine/Picture.h"
#include "gallery/Sample.h"
#include "gallery/samples/Lobby.h"
#include "progression/MedalDataMgr.h"
#include "progression/SampleSeason.h"
#include "protocol/Adverts.h"
#include "social/ScreenShotShareUI.h"
#include "social/ShareDataMgr.h"

namespace {

void AllowSharing() {
    sample::FillLobby();
    sample::StartSeason();
    auto all = std::make_shared<net::CSNotifyShareConfigData>();
    // Covers both ends of the range and counts on the share types being consecutive numbers. A
    // type added outside these two bounds would get no entry here.
    for (std::int32_t type = net::SHARE_TYPE_DIVISION_UP; type <= net::SHARE_TYPE_MEDAL; ++type)
        all->ShareTypeConfigDataList[static_cast<std::size_t>(all->SharedTypeCount++)] = {.ShareType = type, .IsShowQRCode = 1};
    ShareDataMgr::Instance().HandleNotifyShareConfigData(CSMsgResult::NoError, all);
    auto medals = std::make_shared<net::CSMedalDataRes>();
    medals->MedalNum = 2;
    medals->MedalList[0].MedalID = 1;
    medals->MedalList[1].MedalID = 2;
    MedalDataMgr::Instance().CheckSvrMedalData(medals);
}

// Type and parameter are template arguments, so each combination becomes a plain function that
// fits the sample table without a lambda.
template <std::int32_t kType, std::int32_t kParam = 0> void Open(ShareUI& window) { window.Init(kType, kParam); }

const gallery::Sample<ShareUI> share({
    {"", Open<net::SHARE_TYPE_GAME_MAIN>, AllowSharing},
    {"division", Open<net::SHARE_TYPE_DIVISION_UP, 8>, AllowSharing},
    {"top", Open<net::SHARE_TYPE_DIVISION_UP, 16>, AllowSharing},
    {"outfit", Open<net::SHARE_TYPE_FASHION, 102>, AllowSharing},
    {"medals", Open<net::SHARE_TYPE_MEDAL>, AllowSharing},
    {"result", Open<net::SHARE_TYPE_BATTLE_RESULT>, AllowSharing},
});

const gallery::Sample<ScreenShotShareUI> screenshot({{"", [](ScreenShotShareUI& window) {
                                                          const std::string file = engine::Paths::Persistent() + "/screenshot.png";
                                                          // The window hides while the screen is read, to stay
                                                          // out of its own picture. If writing fails,
                                                          // ASSERT_TRUE leaves the lambda at once, so Init
                                                          // isn't given a file that was never written.
                                                          window.node()->SetActive(false);
                                                          ASSERT_TRUE(engine::WriteFile(file, engine::EncodePng(engine::Cameras::Instance().ReadScreen())));
                                                          window.node()->SetActive(true);
                                                          window.Init(file);
                                                      }}});

}  // namespace
