/*
 * Opens the windows around a player's profile in a running lobby and reads back what they show:
 * texts, visible nodes, tips and the number of requests logged. Windows are opened by events or by
 * name, then Run gives messages and layout time before nodes are looked up by path. Some tests
 * change the server's or the player's data first and then make the window draw again. For photos
 * the web server and the gallery are replaced, so their answers can be chosen by the test.
 */
#include "NativeRecorder.h"
#include "core/DFileUtil.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/InputField.h"
#include "engine/Paths.h"
#include "engine/Picture.h"
#include "engine/ScrollView.h"
#include "events/IChatUI.h"
#include "events/IDivisionUI.h"
#include "events/IPlayerRankUI.h"
#include "login/FuncOpenMgr.h"
#include "match/InLobby.h"
#include "net/DHttpRequest.h"
#include "platform/DGallery.h"
#include "progression/DivisionChangeParam.h"
#include "progression/PhotoUpload.h"
#include "progression/PlayerMainDivideTab.h"
#include "progression/PlayerRankDataMgr.h"
#include "progression/SampleSeason.h"
#include "progression/SettingNetMgr.h"
#include "protocol/Ranking.h"
#include "server/Features.h"
#include "server/Villagers.h"

namespace {

struct ProfileWindows : test::InLobby {
    engine::Ref<PlayerData> player = DataCenterSys::Instance().CurPlayerData();
    // card is built from pages, so pages has to be declared first: members are initialized in the
    // order of their declaration.
    const std::string pages = "PlayerMainUI/m_tfPageNode/PlayerMainPage/m_tfPageNode/", card = pages + "PersonMainPage/";

    void ShowProfile(std::uint64_t role) {
        GameEvent::Get<IChatUI>()->ShowPlayerDetail(role, "");
        Run(0.2);
    }
    // What the player hears when this is typed and sent.
    std::string TipFor(const std::string& input, const std::string& button, const std::string& text) {
        // An earlier tip is closed first, otherwise it could be taken for the answer to this
        // input. An empty result therefore means that nothing was said.
        UISys::Mgr().CloseWindow("TipUI");
        test::Shown(input)->Get<engine::InputField>()->SetText(text);
        test::Shown(button)->Get<engine::Button>()->OnClick().Send();
        Run(0.1);
        return Tip();
    }
    // Counts over the whole log, so expected numbers are totals since logging began and not what
    // the last step added.
    static long Requests(std::string_view name) {
        return std::ranges::count_if(test::Logged(), [&](const std::string& line) { return line.find(name) != std::string::npos; });
    }
};

TEST_F(ProfileWindows, ShowWhoIsAskedFor) {
    const net::CSRoleBaseShowData& other = server::Villagers()[0];
    ShowProfile(me->uin);
    EXPECT_EQ(test::TextOf(card + "Names/m_textName"), "Ann");
    EXPECT_EQ(test::TextOf(card + "m_textSign"), Text(20070024));
    EXPECT_TRUE(test::Shown(card + "m_tfSelfBtn"));
    // Nobody sends a gift to himself, so the button is missing on one's own page and must appear
    // once the villager's profile replaces it.
    GameEvent::Get<IChatUI>()->JumpToPlayerMainCustomPage(PlayerMainDivideTab::GiftPage);
    EXPECT_FALSE(test::Shown(pages + "PersonGiftPage/Today/m_btnSendGift"));

    ShowProfile(other.Uin);  // over one's own
    EXPECT_EQ(test::TextOf(card + "Names/m_textName"), other.RoleName);
    EXPECT_FALSE(test::Shown(card + "m_tfSelfBtn"));
    test::Click(card + "m_tfOtherBtn/m_btnChat");
    EXPECT_EQ(Tip(), Text(20070030));  // no friend
    GameEvent::Get<IChatUI>()->JumpToPlayerMainCustomPage(PlayerMainDivideTab::GiftPage);
    EXPECT_TRUE(test::Shown(pages + "PersonGiftPage/Today/m_btnSendGift"));
}

TEST_F(ProfileWindows, ShowAGiftToWhoSendsIt) {
    // One honey adds 30 charm in these checks, so the two gifts of this test end at 60 above the
    // start.
    constexpr std::uint32_t kHoney = 4, kCharm = 30;
    const std::string gifts = pages + "PersonGiftPage/";
    const std::uint32_t other = server::Villagers()[0].Uin;
    ShowProfile(other);
    GameEvent::Get<IChatUI>()->JumpToPlayerMainCustomPage(PlayerMainDivideTab::GiftPage);
    Run(0.2);
    EXPECT_FALSE(test::Shown(gifts + "m_scrollRecord"));
    // The starting values are taken from the window, which keeps the test independent of the charm
    // the villager begins with.
    const int before = std::stoi(test::TextOf(gifts + "Charm/m_textCharm")), today = std::stoi(test::TextOf(gifts + "Today/m_textTodayCharm"));
    SettingNetMgr::Instance().GiveGiftReq(other, kHoney, 1);
    Run(0.3);
    EXPECT_EQ(std::stoi(test::TextOf(gifts + "Charm/m_textCharm")), before + kCharm);
    EXPECT_EQ(std::stoi(test::TextOf(gifts + "Today/m_textTodayCharm")), today + kCharm);
    EXPECT_TRUE(test::Shown(gifts + "m_scrollRecord"));

    // On another page the news waits, and brings no page to the front.
    GameEvent::Get<IChatUI>()->JumpToPlayerMainCustomPage(PlayerMainDivideTab::MainPage);
    SettingNetMgr::Instance().GiveGiftReq(other, kHoney, 1);
    Run(0.3);
    // The main page's node must still be visible after the gift arrived. Only the jump back to the
    // gift page shows the new sum.
    EXPECT_TRUE(test::Shown(card + "m_tfOtherBtn"));
    GameEvent::Get<IChatUI>()->JumpToPlayerMainCustomPage(PlayerMainDivideTab::GiftPage);
    Run(0.3);
    EXPECT_EQ(std::stoi(test::TextOf(gifts + "Charm/m_textCharm")), before + 2 * kCharm);
}

TEST_F(ProfileWindows, RoundRatesStepByStep) {
    struct {
        std::int32_t won, all;
        // Several results differ from rounding the exact percentage once: 53 of 100 shows 52%, and
        // 59 of 100 shows 58%. 1 of 200 is 0.5 percent and shows 0%, while 1 of 199 is slightly
        // more and shows 1%. 0 of 0 must give 0% and not fail on the division.
        const char* text;
    } const rates[] = {{2, 3, "67%"},  {1, 8, "13%"},  {1, 7, "14%"}, {53, 100, "52%"}, {59, 100, "58%"},
                       {1, 200, "0%"}, {1, 199, "1%"}, {0, 0, "0%"},  {5, 5, "100%"}};
    ShowProfile(me->uin);
    GameEvent::Get<IChatUI>()->JumpToPlayerMainCustomPage(PlayerMainDivideTab::HonorPage);
    for (const auto& rate : rates) {
        // The role is changed on the server, sent, and given time to arrive before the career page
        // is filled again. Filling it earlier would show the rate of the previous round.
        net::CSRoleBaseData& role = server::RoleOf(*me);
        role.MatchTypeCount = 1;
        role.MatchTypeData[0] = {.MatchType = 2, .BattleNum = rate.all, .BattleWinNum = rate.won};
        server::TellRole(*me);
        Run(0.1);
        GameEvent::Get<IChatUI>()->InitCareerPageBySelf();
        EXPECT_EQ(test::TextOf(pages + "PersonHonorPage/m_tfPageNode/PersonCareerPage/Ranked/Values/MasterRate/m_textMasterRate"), rate.text)
            << rate.won << " of " << rate.all;
    }
}

TEST_F(ProfileWindows, RefuseWhatIsTypedWrong) {
    const std::string sign = "RirudUdSignUI/m_rectBg/", code = "ExchangeCodeUI/m_rectBg/", name = "ChangeNameUI/m_rectBg/", feedback = "FeedBackUI/m_rectBg/";
    for (const char* window : {"ChangeNameUI", "RirudUdSignUI", "ExchangeCodeUI", "FeedBackUI"}) UISys::Mgr().ShowWindow(window);
    Run(0.1);
    // The limit is 30 columns: 31 narrow letters are one too many, and 16 wide characters take 32.
    // Exactly 30 letters pass without a tip.
    EXPECT_EQ(TipFor(sign + "m_inputSign", sign + "m_btnOk", std::string(31, 'a')), Text(20200016, 30));
    EXPECT_EQ(TipFor(sign + "m_inputSign", sign + "m_btnOk", "一二三四五六七八九十一二三四五六"), Text(20200016, 30));  // each is two wide
    EXPECT_EQ(TipFor(sign + "m_inputSign", sign + "m_btnOk", std::string(30, 'a')), "");
    EXPECT_EQ(player->Sign, std::string(30, 'a'));
    EXPECT_FALSE(test::Shown("RirudUdSignUI"));
    // The accepted signature closed the window, so it has to be opened again for the next input.
    UISys::Mgr().ShowWindow("RirudUdSignUI");
    Run(0.1);
    EXPECT_EQ(TipFor(sign + "m_inputSign", sign + "m_btnOk", " "), "");  // takes it away
    EXPECT_EQ(player->Sign, "");

    EXPECT_EQ(TipFor(code + "m_inputCode", code + "m_btnConfirm", ""), Text(20200017));
    // Here bytes count and not columns: ten characters of three bytes make 30, over the limit of
    // 29. A code of exactly 29 gets past the client and is turned down by the server.
    EXPECT_EQ(TipFor(code + "m_inputCode", code + "m_btnConfirm", std::string(30, '7')), Text(20200021, 29));
    EXPECT_EQ(TipFor(code + "m_inputCode", code + "m_btnConfirm", "一二三四五六七八九十"), Text(20200021, 29));  // three bytes each
    EXPECT_EQ(TipFor(code + "m_inputCode", code + "m_btnConfirm", std::string(29, '7')), Text(20901437));        // the server's word

    EXPECT_EQ(TipFor(name + "m_inputName", name + "m_btnOk", ""), Text(20020011));
    EXPECT_EQ(test::TextOf(name + "m_btnOk/Words/m_textDisplay"), Text(20330003));  // free for once
    // The free renaming is now used up and there are no diamonds to pay with, so the new name must
    // bring a tip and leave the old one in place.
    player->RoleRenameCount = 1;
    player->Diamond = 0;
    EXPECT_NE(TipFor(name + "m_inputName", name + "m_btnOk", "Rosalind"), "");
    EXPECT_EQ(player->roleName, "Ann");
    TipFor(name + "m_inputName", name + "m_btnOk", "Ann");  // already so called: costs nothing
    // As the count is a total, this covers the empty name and the unpaid one as well: none of the
    // three attempts may reach the server.
    EXPECT_EQ(Requests("CSRoleRenameReq"), 0);
    EXPECT_FALSE(test::Shown("ChangeNameUI"));

    EXPECT_EQ(TipFor(feedback + "m_inputContent", feedback + "m_btnConfirm", ""), Text(20200022));
    // Marks a feedback as just given, so a valid text is held back by the waiting time and not by
    // its content.
    TimeUtil::SetFeedBackTime();
    EXPECT_EQ(TipFor(feedback + "m_inputContent", feedback + "m_btnConfirm", "More hens"), Text(20010079, 60));
}

TEST_F(ProfileWindows, AskForARankingOnce) {
    const std::string page = "PlayerRankUI/m_rectPageNode/", stars = page + "DivisionRankPage/";
    UISys::Mgr().ShowWindow("PlayerRankUI");
    Run(0.2);
    EXPECT_EQ(Requests("CSGetPlayerRankReq"), 2);  // both rankings of today
    EXPECT_TRUE(test::Shown(page + "CharmRankPage/m_rectPage/DisplayRankPage/m_itemPlayerRank"));
    const auto press = [&](const std::string& tabs, int tab) {
        // The first child is not a tab, so tab 0 is the second child.
        test::Shown(tabs)->Child(tab + 1)->Get<engine::Button>()->OnClick().Send();
        Run(0.2);
    };
    press("PlayerRankUI/TabNode/m_tftabroot", 1);
    // The page for divisions opens on a ranking that was already fetched with the window, so no
    // request is added.
    EXPECT_EQ(Requests("CSGetPlayerRankReq"), 2);
    // Of these three presses only the first needs the server. Tab 0 and the second visit to tab 2
    // are served from what is already held, which makes the total 3.
    press(stars + "m_tftabroot", 2);
    press(stars + "m_tftabroot", 0);
    press(stars + "m_tftabroot", 2);
    EXPECT_EQ(Requests("CSGetPlayerRankReq"), 3);
    EXPECT_FALSE(test::Shown(stars + "m_rectPage/DisplayRankPage/m_tfNoData"));

    // An answer without entries is given to the manager directly. The page on show must react to
    // it at once, with no Run in between.
    auto nobody = std::make_shared<net::CSGetPlayerRankRes>();
    nobody->RankTypeID = net::RANKID_PLAYER_STAR;
    nobody->RankSubType = net::RANK_SUBTYPE_WEEK;
    PlayerRankDataMgr::Instance().UpdateRankInfo(nobody);
    EXPECT_TRUE(test::Shown(stars + "m_rectPage/DisplayRankPage/m_tfNoData"));
    // Once the rankings are cleared, showing the window again asks for both of its first ones, so
    // the total goes from 3 to 5. The week's star ranking is not filled again by that.
    PlayerRankDataMgr::Instance().ClearALLRank();
    GameEvent::Get<IPlayerRankUI>()->ShowPlayerRankUI();  // over the old one
    Run(0.2);
    EXPECT_EQ(Requests("CSGetPlayerRankReq"), 5);
    EXPECT_FALSE(PlayerRankDataMgr::Instance().GetSelfInfo(net::RANKID_PLAYER_STAR, net::RANK_SUBTYPE_WEEK));
}

TEST_F(ProfileWindows, TellHowADivisionChanged) {
    // Six divisions of three stars each, so division 6 is the best of this season.
    sample::StartSeason(6);
    struct {
        DivisionChangeParam change;
        std::string line;
    } const changes[] = {{{.DivisionID = 4, .DivisionIdOld = 4, .Star = 3, .StarOld = 2}, Text(20510080) + "+1"},
                         {{.DivisionID = 4, .DivisionIdOld = 4, .Star = 2, .StarOld = 3}, Text(20510080) + "-1"},
                         {{.DivisionID = 4, .DivisionIdOld = 4, .Star = 2, .StarOld = 2}, Text(20510083)},
                         {{.DivisionID = 5, .DivisionIdOld = 4, .Star = 0, .StarOld = 3}, Text(20510072) + "+1"},
                         {{.DivisionID = 4, .DivisionIdOld = 5, .Star = 3, .StarOld = 0}, Text(20510072) + "-1"}};
    for (const auto& [change, line] : changes) {
        GameEvent::Get<IDivisionUI>()->ShowDivisionChangeUI(std::make_shared<DivisionChangeParam>(change));
        EXPECT_EQ(test::TextOf("DivisionChangeUI/node/m_textDivisionChange"), line);
    }
    // The best division shows its stars as a number, and with Star left at 0 that number must
    // still be written.
    GameEvent::Get<IDivisionUI>()->ShowDivisionChangeUI(std::make_shared<DivisionChangeParam>(DivisionChangeParam{.DivisionID = 6, .DivisionIdOld = 5}));
    EXPECT_EQ(test::TextOf("DivisionChangeUI/node/Division/m_tfDvisionStarNode/m_textStarNum"), "×0");
}

TEST_F(ProfileWindows, ScrollToThePlayersDivisionAndCountDown) {
    net::CSNotifySeasonAwardCfg season;
    // The window is closed before the season and the player's division change, so that it opens
    // afresh and scrolls by the new values.
    const auto open = [&](std::int32_t divisions, std::int32_t own) {
        UISys::Mgr().CloseWindow("DivisionMainUI");
        sample::StartSeason(divisions);
        player->DivisionID = own;
        UISys::Mgr().ShowWindow("DivisionMainUI");
        Run(0.1);
        return test::Shown("DivisionMainUI/m_scrollRect")->Get<engine::ScrollView>()->VerticalNormalizedPosition();
    };
    // The position is the share of divisions below the player's own: for 3 of 6 that is 2 / 5 =
    // 0.4, with 1 at the best and 0 at the lowest.
    EXPECT_NEAR(open(6, 3), 0.4, 0.01);
    EXPECT_NEAR(open(6, 6), 1, 0.01);
    EXPECT_NEAR(open(6, 1), 0, 0.01);
    // With a single division that share would be 0 / 0, so this only has to open without trouble
    // and no position is expected.
    open(1, 1);

    // The season ends in 3 seconds: after 1.1 the countdown still runs, after about 4.1 the text
    // for the end must stand there.
    season.EndTime = static_cast<std::uint32_t>(TimeUtil::GetServerSeconds() + 3);
    DivisionDataMgr::Instance().UpdateSeasonConfig(season);
    Run(1.1);
    EXPECT_NE(test::TextOf("DivisionMainUI/m_textCountTime"), Text(20600002));
    Run(3);
    EXPECT_EQ(test::TextOf("DivisionMainUI/m_textCountTime"), Text(20600002));
    season.EndTime += 86400;  // the next season
    DivisionDataMgr::Instance().UpdateSeasonConfig(season);
    // There is no Run before this check, so the new end has to replace the text during the update
    // itself.
    EXPECT_NE(test::TextOf("DivisionMainUI/m_textCountTime"), Text(20600002));
}

// A web server that answers what it is told.
struct Answers : IHttpRequest {
    CSMsgResult result = CSMsgResult::NoError;
    std::string text;
    // Calls back before it returns, so result and text must be set before the upload is sent.
    void Request(const std::string&, std::optional<engine::HttpForm>, HttpCallBack callback, float, bool) override { callback(result, text); }
};

TEST_F(ProfileWindows, UploadPhotosAndTellFailures) {
    const auto web = std::make_shared<Answers>();
    // The test keeps its own pointer to the web server, which lets each case change the answer
    // without registering again.
    DHttpRequest::RegistImp(web);
    const auto tipFor = [&](CSMsgResult result, const std::string& text) {
        UISys::Mgr().CloseWindow("TipUI");
        web->result = result;
        web->text = text;
        PhotoUpload::Instance().Send("photo.png");
        Run(0.2);
        return Tip();
    };
    // Five ways to fail: no connection, an empty answer, one that is not JSON, an error code, and
    // success without a file. None of them may announce a photo to the game server, as the count
    // of 0 below confirms.
    EXPECT_EQ(tipFor(CSMsgResult::NetworkError, ""), Text(20080002, "NetworkError"));
    EXPECT_EQ(tipFor(CSMsgResult::NoError, ""), Text(20080003));
    EXPECT_EQ(tipFor(CSMsgResult::NoError, "<html>"), Text(20080003));
    EXPECT_EQ(tipFor(CSMsgResult::NoError, R"({"ret":5})"), Text(20080002, 5));
    EXPECT_EQ(tipFor(CSMsgResult::NoError, R"({"ret":0,"data":{}})"), Text(20080003));
    EXPECT_EQ(Requests("CSUploadPhotoReq"), 0);
    EXPECT_EQ(tipFor(CSMsgResult::NoError, R"({"ret":0,"data":{"file":"/0123456789abcdef.png"}})"), Text(20080005));
    EXPECT_EQ(Requests("CSUploadPhotoReq"), 1);
}

TEST_F(ProfileWindows, TakePhotosFromTheGallery) {
    // The recorder takes the place of the native gallery, and permission is answered in advance so
    // that the click goes straight on to picking.
    const auto gallery = test::InstallRecorder("engine.Gallery");
    gallery->answers["CheckPermission"] = static_cast<std::int32_t>(GalleryPermission::Granted);
    const std::string album = pages + "PersonAlbumPage/", path = engine::Paths::Persistent() + "/hen.png";
    // Features closed on the server are opened first, then the client asks again, because it goes
    // by the answer it last received.
    server.world.Of<server::Features>().closed.clear();
    FuncOpenMgr::Instance().ReqFuncOpenData();
    // A real picture of 2 by 2 pixels with four bytes each, hence the 16 bytes. It has to be
    // readable, since the page later shows it as a sprite.
    ASSERT_TRUE(DFileUtil::WriteToFile(path, engine::EncodePng({2, 2, std::vector<std::uint8_t>(16, 200)})));
    ShowProfile(me->uin);
    GameEvent::Get<IChatUI>()->JumpToPlayerMainCustomPage(PlayerMainDivideTab::AlbumPage);
    Run(0.2);
    EXPECT_TRUE(test::Shown(album + "m_tfNoIconNode"));
    test::Click(album + "m_tfContent/m_btnUpload");
    ASSERT_FALSE(gallery->objects.empty());
    // Plays the user's choice: the object most recently handed to the native side is told which
    // file was picked.
    gallery->objects.back()->Call("OnPicked", {path});
    Run(1);
    EXPECT_EQ(test::TextOf(album + "m_tfIconNode/m_textNum"), "1/1");
    EXPECT_TRUE(test::Shown(album + "m_tfIconNode/m_imgCurSelect")->Get<engine::Image>()->Sprite());

    test::Click(album + "m_tfIconNode/m_btnDelete");
    Run(0.5);
    // The photo goes only after the confirmation window is answered, and that window needs time to
    // appear first.
    test::Click("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
    Run(0.5);
    EXPECT_TRUE(test::Shown(album + "m_tfNoIconNode"));
}

}  // namespace
