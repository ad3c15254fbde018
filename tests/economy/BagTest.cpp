// The bag's pages, with goods from the server.
#include "core/TimeUtil.h"
#include "economy/BagMainUI.h"
#include "events/IBagUI.h"
#include "match/InLobby.h"
#include "resources/ItemConfigMgr.h"
#include "resources/Items.h"
#include "server/Belongings.h"
#include "server/Rooms.h"
#include "ui/UICommonCfg.h"

namespace {

// Opens the bag at one of its pages, picks things by the name on their label and reads the detail
// panel. Tests give the goods on the server side first and let time run, so that the client knows
// of them before the page opens.
struct Bag : test::InLobby {
    // The later paths are built from kPages, so it has to stay first in this declaration. Each
    // ends with a slash, ready for the name of a node.
    static inline const std::string kPages = "BagMainUI/m_rectPageNode/", kItems = kPages + "BagItemPage/", kOutfits = kPages + "BagMainUIFashionPage/";

    // The tab is the index of a child in the tab row: 1 for outfits, 2 for decorations and 3 for
    // goods.
    void OpenPage(int tab) {
        GameEvent::Get<IBagUI>()->ShowBagMainUI();
        Run(0.3);
        test::Click(test::ScreenPoint(*test::Shown("BagMainUI/TabNode/m_tftabroot")->Child(tab)));
        Run(0.3);
    }
    // The names of the things in the list, row by row.
    static std::vector<std::string> Things(const std::string& page) {
        // Only active labels named m_textName count, so hidden cells and other texts in the list
        // add no names.
        std::vector<std::string> names;
        for (const auto& label : test::Shown(page + "m_scrollView")->GetAllInChildren<engine::Label>())
            if (label->Owner().Name() == "m_textName" && label->Owner().ActiveInHierarchy()) names.push_back(label->Text());
        return names;
    }
    // Clicks the parent of the visible label with exactly this text. A name that isn't in the list
    // clicks nothing and fails nothing here; the mistake only shows in a later check of the detail
    // panel.
    void Choose(const std::string& page, const std::string& name) {
        for (const auto& label : test::Shown(page + "m_scrollView")->GetAllInChildren<engine::Label>())
            if (label->Text() == name && label->Owner().ActiveInHierarchy()) test::Click(test::ScreenPoint(*label->Owner().Parent()));
        Run(0.3);
    }
    // The name in the detail panel, which tells what is chosen at the moment.
    static std::string Name(const std::string& page) { return test::TextOf(page + "m_tfItemDetail/m_hlayTime/m_textName"); }
};

TEST_F(Bag, UsesGoodsUpAndChoosesOthersThen) {
    // Given in another order than the page must show them: the Mirror card of 1003 comes first in
    // the list and is chosen from the start.
    server::GiveGoods(*me, 1101, 3);
    server::GiveGoods(*me, 1004, 3);
    server::GiveGoods(*me, 1003, 1);
    server::GiveGoods(*me, 2001, 5);
    Run(0.2);
    OpenPage(3);
    EXPECT_EQ(Things(kItems), (std::vector<std::string>{"Mirror card", "Small box", "Cloth", "Daisy"}));
    EXPECT_EQ(Name(kItems), "Mirror card");

    // Using up the single card removes it from the list, and the choice must move on to the next
    // thing, the Small box.
    test::Click(kItems + "m_tfItemDetail/m_goBtn/m_btnUse");  // the only one: no number is asked
    Run(0.3);
    test::Click("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
    Run(0.5);
    EXPECT_EQ(Name(kItems), "Small box");
    test::Click(kItems + "m_tfItemDetail/m_goBtn/m_btnUse");
    Run(0.3);
    EXPECT_EQ(test::TextOf("UseGoodsUI/Content/goUse/m_textBuyNum"), "3");
    // All three boxes are preselected, so adding one more only brings a tip. Subtracting gives 2,
    // and after their use one box is left, which is why Small box is still chosen below.
    test::Click("UseGoodsUI/Content/goUse/m_dbtnAdd");
    EXPECT_EQ(Tip(), Text(20550009));
    test::Click("UseGoodsUI/Content/goUse/m_dbtnSubtract");
    test::Click("UseGoodsUI/Content/m_btnUse");
    Run(0.5);
    EXPECT_FALSE(test::Shown("UseGoodsUI"));
    EXPECT_TRUE(test::Shown("GetRewardUI"));
    EXPECT_EQ(DataCenterSys::Instance().CurPlayerData()->Gold, 1400u);
    EXPECT_EQ(Name(kItems), "Small box");
    UISys::Mgr().CloseWindow("GetRewardUI");

    // Changes the loaded table entry itself, before Cloth is chosen and its details are read. A
    // thing valid for the day shows the rest of today as its remaining time and offers no use
    // button.
    const_cast<ResDef::GoodsConfig&>(*ItemConfigMgr::Instance().GetGoodsConfig(1101)).ValidType = ResDef::VALID_TYPE_DAY;
    Choose(kItems, "Cloth");
    EXPECT_EQ(test::TextOf(kItems + "m_tfItemDetail/m_hlayTime/m_textRemainTime"),
              TimeUtil::GetFormatTimeAuto(static_cast<float>(TimeUtil::GetTodayRemainSeconds())));
    EXPECT_FALSE(test::Shown(kItems + "m_tfItemDetail/m_goBtn/m_btnUse"));
    EXPECT_FALSE(DataCenterSys::Instance().CurPlayerData()->BagData().CheckEquipIsNew(1, BagMainUITabType::Item));
}

TEST_F(Bag, UnlocksAndWearsOutfits) {
    UICommonCfg::ShowsComingSoon = true;
    const auto player = DataCenterSys::Instance().CurPlayerData();
    // Puts the player into a room first, since the test later reads the outfit from the player's
    // entry there as well as from the player's own data.
    server.world.Of<server::Rooms>().Open(server::PublicCard(*me), net::MatchTypeMatch);
    OpenPage(1);
    Choose(kOutfits, "Harvest");
    // Harvest is paid for in Cloth, and this player has none. Confirming therefore unlocks nothing
    // but leads to the shop, opened at Cloth.
    test::Click(kOutfits + "m_tfItemDetail/m_goBtn/m_btnActive");
    Run(0.3);
    EXPECT_EQ(test::TextOf("ConfirmUI/m_rectBg/m_contentBg/m_textContent"), Text(20901340, "Cloth", 0, 10));
    test::Click("ConfirmUI/m_rectBg/m_btnComfirm");  // the shop has it
    Run(0.5);
    EXPECT_EQ(test::TextOf("ShopUI/Content/m_rectPageNode/ShopPage/m_itemGoodInfoWeight/tfName/m_textName"), "Cloth");
    // The shop has to go before the next click, which is meant for the bag page.
    UISys::Mgr().CloseWindow("ShopUI");
    // Night watch costs gold, so confirming unlocks it at once. Wearing it is a second step with a
    // button of its own.
    Choose(kOutfits, "Night watch");
    test::Click(kOutfits + "m_tfItemDetail/m_goBtn/m_btnActive");
    Run(0.3);
    test::Click("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
    Run(0.5);
    EXPECT_EQ(player->Gold, 400u);
    test::Click(kOutfits + "m_tfItemDetail/m_goBtn/m_btnUse");
    Run(0.5);
    EXPECT_EQ(player->FashionData().GetCurWearFashionId(), 102u);
    EXPECT_EQ(MatchSys::Instance().GetSelfEntry()->PlayerBaseData.FashionID, 102);  // the party sees it
    EXPECT_TRUE(test::Shown(kOutfits + "m_tfItemDetail/m_textCurUse"));

    // A drag turns the figure.
    const auto model = test::Shown(kOutfits + "m_tfItemDetail/m_rectModelNode/UIModelRoot/Model");
    // Noted before the drag, as the expected direction is worked out from it.
    const engine::Vec3 before = model->Forward();
    const engine::Vec2 at = test::ScreenPoint(*test::Shown(kOutfits + "m_tfItemDetail"));
    test::Press(at);
    // Moving 30 to the right must turn the figure by -30 degrees about the y axis, one degree for
    // each unit dragged.
    test::Move({at.x + 30, at.y});
    test::Release();
    EXPECT_NEAR(model->Forward().x, (engine::Quat::Euler({0, -30, 0}) * before).x, 0.01);
}

TEST_F(Bag, WearsDecorations) {
    const std::string page = kPages + "BagDecoratePage/";
    server::GiveDecoration(*me, 2001);
    Run(0.2);
    OpenPage(2);
    // Finds the tab's red note again for each check. It is on because of the decoration just given
    // and must go off once Gold frame is chosen.
    const auto isAnyNew = [] { return test::Shown("BagMainUI/TabNode/m_tftabroot")->Child(2)->Find("m_goRedNote")->Active(); };
    EXPECT_TRUE(isAnyNew());
    Choose(page, "Gold frame");
    EXPECT_FALSE(isAnyNew());
    Choose(page, "Plain frame");
    EXPECT_EQ(Name(page), "Plain frame");
    // Nothing was put on in this test, so Plain frame is what the player wears from the start.
    EXPECT_TRUE(test::Shown(page + "m_tfItemDetail/m_goCurUse"));
    Choose(page, "Ivy frame");
    EXPECT_EQ(test::TextOf(page + "m_tfItemDetail/m_goActiveCost/m_textCostActive"), "400");
    // Ivy frame has to be bought before it can be worn: the first button asks for confirmation of
    // the 400, the second puts it on.
    test::Click(page + "m_tfItemDetail/m_goBtn/m_btnActive");
    Run(0.3);
    test::Click("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
    Run(0.5);
    test::Click(page + "m_tfItemDetail/m_goBtn/m_btnUse");
    Run(0.5);
    EXPECT_TRUE(test::Shown(page + "m_tfItemDetail/m_goCurUse"));
    // The decoration in use moves to the head of the list.
    EXPECT_EQ(Things(page).front(), "Ivy frame");
}

}  // namespace
