// What the shops offer, and the windows that sell it.
#include "economy/ShopBuyGoodsUI.h"
#include "economy/ShopDataHelper.h"
#include "economy/ShopListViewPage.h"
#include "economy/ShopNetMsgMgr.h"
#include "match/InLobby.h"
#include "server/PublicCard.h"

using namespace net;

namespace {

// Feeds ShopSys and the purchase window with offers made up on the spot, while purchases
// themselves go through the test server.
struct Shops : test::InLobby {
    ShopSys& shops = ShopSys::Instance();

    void Receive(CSQueryGoodsInfoRes goods) { shops.UpdateData(std::make_shared<CSQueryGoodsInfoRes>(goods)); }
    // Opens the window before filling it, as InitUI needs an existing window. The reference is to
    // a window the UI system holds, not the caller.
    ShopBuyGoodsUI& Ask(const CSOneShopItemData& offer) {
        auto window = UISys::Mgr().ShowWindow<ShopBuyGoodsUI>();
        window->InitUI(std::make_shared<CSOneShopItemData>(offer));
        return *window;
    }
    // Clicks a button the given number of times and returns the number then displayed. No time
    // runs in between, so the label has to follow each click at once.
    std::string Chosen(const char* button, int times = 1) {
        for (int i = 0; i < times; ++i) test::Click(std::string("ShopBuyGoodsUI/Content/m_goCount/") + button);
        return test::TextOf("ShopBuyGoodsUI/Content/m_goCount/m_textBuyNum");
    }
};

TEST(ShopList, PutsHotOffersIntoRowsOfTheirKind) {
    // Turns a list of types into offers, arranges them and returns the types again. A 0 in the
    // result is a filler; it is a real offer without a type, not a null pointer, since its
    // GoodsType is read here.
    const auto arranged = [](std::vector<std::uint32_t> types) {
        ShopSys::Offers offers;
        for (std::uint32_t type : types) offers.push_back(std::make_shared<CSOneShopItemData>(CSOneShopItemData{.ShopID = 1, .GoodsType = type}));
        std::vector<std::uint32_t> result;
        for (const auto& offer : ShopListViewPage::DealListForUI(offers)) result.push_back(offer->GoodsType);
        return result;
    };
    using List = std::vector<std::uint32_t>;
    // Rows hold three offers of one kind. The 9 stands alone and gets two fillers, the two 10s get
    // one, and the 11 gets two.
    EXPECT_EQ(arranged({9, 10, 10, 11}), (List{9, 0, 0, 10, 10, 0, 11, 0, 0}));
    // Three of a kind fill their row exactly and get no filler. The kinds stay in the order they
    // came in and aren't sorted by number.
    EXPECT_EQ(arranged({11, 11, 11, 10}), (List{11, 11, 11, 10, 0, 0}));
    EXPECT_EQ(arranged({10, 11}), (List{10, 0, 0, 11, 0, 0}));
    EXPECT_EQ(arranged({10, 9}), (List{10, 0, 0, 9, 0, 0}));
    EXPECT_EQ(arranged({}), List{});
}

TEST_F(Shops, TakeChangesAndForgetThemAtTheLogout) {
    // IsAll replaces the goods, and a message without it adds to them. Goods 7 with SortID 3 goes
    // before goods 5 with SortID 9, so the 60 diamonds are found at index 1. Goods 6 is of the
    // other kind and is returned as the VIP goods.
    Receive({.IsAll = 1, .GoodsCount = 2, .GoodsList = {{{.GoodsID = 5, .SortID = 9, .GoodType = 1, .Param1 = 60}, {.GoodsID = 6, .GoodType = 2}}}});
    Receive({.GoodsCount = 1, .GoodsList = {{{.GoodsID = 7, .SortID = 3, .GoodType = 1}}}});
    ASSERT_EQ(shops.GetCurDiamondGoodsDatas().size(), 2u);
    EXPECT_EQ(shops.GetCurDiamondGoodsDatas()[1].DiamondNum, 60);
    EXPECT_EQ(shops.GetVipGoodsInfo()->GoodsID, 6u);
    // A full list with nothing in it empties the store.
    Receive({.IsAll = 1});
    EXPECT_FALSE(shops.GetGoodInfo(7));

    shops.UpdateShopItem();
    Run(0.5);
    EXPECT_TRUE(shops.ShopIsCanGetFree());
    // This pointer keeps the item as it was before the purchase. The purchase puts a new item into
    // the store, so the current state has to be fetched by its ID again.
    const auto box = shops.GetCsOneShopItemsByType(SHOP_TYPE_ITEM, true)[1];
    EXPECT_TRUE(ShopDataHelper::CanGetFreeItem(*box));
    ShopNetMsgMgr::Instance().BuyShopItemReq(box->ShopID, 1);
    Run(0.5);
    EXPECT_FALSE(shops.ShopIsCanGetFree());
    EXPECT_TRUE(ShopDataHelper::IsSoldOut(*shops.GetShopItemDataByGoodsId(box->GoodsType, box->ShopID)));
    EXPECT_FALSE(ShopDataHelper::IsSoldOut(*box));  // as it was
    EXPECT_EQ(DataCenterSys::Instance().CurPlayerData()->GetItemNum(1004), 1u);
    shops.OnRoleLogout();
    EXPECT_TRUE(shops.GetCsOneShopItemsByType(SHOP_TYPE_ITEM, true).empty());
}

TEST_F(Shops, SellAsManyAsThereAre) {
    // Gold is set on the server first; the client learns of it only through TellRole and the run
    // after it.
    server::RoleOf(*me).Gold = 250;
    server::TellRole(*me);
    Run(0.1);
    // Of 10 pieces 7 are bought already, so 3 are left. Four more clicks from 1 stop at 3,
    // although the limit per purchase is 5 and the gold would pay for 25.
    Ask({.ShopID = 1, .ItemID = 1002, .ItemCount = 10, .BuyCount = 7, .CurrencyType = 2, .CurrencyNum = 10, .BuyMaxItemCnt = 5});
    EXPECT_EQ(Chosen("m_btnSubtract"), "1");
    EXPECT_EQ(Chosen("m_btnAdd", 4), "3");
    // No stock limit here. 250 gold pays for two at 100, so the maximum button stops at 2. Adding
    // by hand may go on to 3, and the price of 300 then appears in the other text, for too little
    // gold.
    Ask({.ShopID = 1, .ItemID = 1002, .CurrencyType = 2, .CurrencyNum = 100, .BuyMaxItemCnt = 99});
    EXPECT_EQ(Chosen("m_btnMax"), "2");
    EXPECT_EQ(test::TextOf("ShopBuyGoodsUI/Content/m_rectMoney/m_textMoney"), Text(20010060, 200));
    EXPECT_EQ(Chosen("m_btnAdd"), "3");
    EXPECT_EQ(test::TextOf("ShopBuyGoodsUI/Content/m_rectMoney/m_textMoney"), Text(20010061, 300));
    // The gold would pay for 250, but BuyMaxItemCnt caps the number at 99.
    Ask({.ShopID = 1, .ItemID = 1002, .CurrencyType = 2, .CurrencyNum = 1, .BuyMaxItemCnt = 99});
    EXPECT_EQ(Chosen("m_btnMax"), "99") << "more the server sells never";
    // Nothing may be bought at all.
    Ask({.ShopID = 1, .ItemID = 1002, .ItemCount = 10, .CurrencyType = 2, .CurrencyNum = 1});
    // With BuyMaxItemCnt at 0 the click must buy nothing: the window stays and the server still
    // has all 250 gold.
    test::Click("ShopBuyGoodsUI/Content/m_btnBuy");
    Run(0.2);
    EXPECT_TRUE(test::Shown("ShopBuyGoodsUI"));
    EXPECT_EQ(server::RoleOf(*me).Gold, 250u);
}

TEST_F(Shops, GiveWhatWasPaidForHoweverLateTheAnswer) {
    constexpr std::uint32_t kDaisies = 14;
    // Only the answer to a purchase is held back, by 6 seconds. After 5.5 there is no reward yet,
    // and after 6.5 it has to be there, so the client must not give up waiting before that.
    server.switches = {.only = CSBuyShopItemReq::kCmd, .late = 6};
    ShopNetMsgMgr::Instance().BuyShopItemReq(kDaisies, 1);
    Run(5.5);
    EXPECT_FALSE(test::Shown("GetRewardUI"));
    Run(1);
    EXPECT_EQ(test::TextOf("GetRewardUI/m_rectBg/m_imgTitle/m_textTitle"), "It's yours!");
    EXPECT_EQ(DataCenterSys::Instance().CurPlayerData()->GetItemNum(2001), 1u);
}

TEST_F(Shops, PaymentsNeedAnOrderForKnownGoods) {
    // There are no goods 99, so this ends with a tip of its own and without a payment.
    shops.Charge().StartCharge(99);
    Run(0.3);
    EXPECT_EQ(Tip(), Text(20030003, 1));
    Run(5);
    shops.Charge().StartCharge(1);
    Run(0.3);
    EXPECT_EQ(Tip(), Text(20030005, 1));
    // The result of the payment comes later than its tip: not yet after 0.3 seconds, but within
    // 1.8. It uses up the first purchase of goods 1 and leaves that of goods 2 alone.
    EXPECT_FALSE(shops.m_chargeReturn);
    Run(1.5);
    EXPECT_TRUE(shops.m_chargeReturn);
    EXPECT_FALSE(shops.IsFirstBuy(1));
    EXPECT_TRUE(shops.IsFirstBuy(2));
}

}  // namespace
