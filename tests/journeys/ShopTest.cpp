/*
 * Buys in the shop with a purse of known size and checks what becomes of the money and the goods.
 * Enter sets gold and diamonds in the server's world before the game opens, and Purse reads what
 * the shop page shows of them. One test can pay and follows the outfit through the bag onto the
 * figure in the lobby. The other has too little of both currencies and is led to the page that
 * offers diamonds.
 */
#include "Game.h"
#include "engine/Image.h"
#include "engine/SpriteRenderer.h"
#include "journeys/Journey.h"
#include "server/PublicCard.h"

namespace {

struct Shopping : test::Journey {
    static constexpr const char* kBuy = "ShopUI/Content/m_rectPageNode/ShopPage/m_itemGoodInfoWeight/m_hlayBtn/m_btnBuy";
    // Ends with a slash because the name of a currency block is added to it, by Purse as well as
    // by the press that opens the diamond page.
    static constexpr const char* kPurse = "ShopUI/Content/OtherPanel/m_tfCurrency/CurrencyDisplayBlock/top/layout/";

    void Enter(std::uint32_t gold, std::uint32_t diamonds) {
        server::Player& player = *server->world.SignIn("ann", "hush");
        server::GiveRole(player, "Annabel", 1);
        server::RoleOf(player).Level = 5;  // new players are shown how to play first
        server::RoleOf(player).Gold = gold;
        server::RoleOf(player).Diamond = diamonds;
        Open();
        Type("MainLoginUI/SwitchActFrame/m_inputUser", "ann");
        Type("MainLoginUI/SwitchActFrame/m_inputPwd", "hush");
        Press("MainLoginUI/SwitchActFrame/m_btnLogin");
        See("GameMainUI");
        Miss("LoadingUI");
    }
    // What the player's own figure in the lobby wears on its head.
    static std::string Hat() {
        const auto figure = test::Shown("GameMainUI/m_tfPlayer/m_tfPlayerNode/slot1");
        // Takes the first part named "hat" that has a sprite. The name of the sprite tells which
        // outfit is worn, and a figure without such a part gives an empty text.
        for (const auto& part : figure->GetAllInChildren<engine::SpriteRenderer>())
            if (part->Owner().Name() == "hat" && part->Sprite()) return part->Sprite()->name;
        return "";
    }
    std::string Purse(const char* currency) { return test::TextOf(std::string(kPurse) + currency + "/m_textVal"); }
    void LookForTheOutfit() {
        PressWords("Shop");
        Read("Night watch");
        See(kBuy);
    }
};

TEST_F(Shopping, BuysAnOutfitAndWearsIt) {
    Enter(1000, 50);
    EXPECT_EQ(Hat(), "villager_man/hat");
    LookForTheOutfit();
    Press(kBuy);
    Press("ShopBuyGoodsUI/Content/m_btnBuy");
    See("GetRewardUI/m_rectBg/m_rectRoot1/m_itemReward");
    EXPECT_TRUE(IsRead("Night watch</color>"));
    Wait(0.5);
    test::Click({20, 20});
    Miss("GetRewardUI");
    // The outfit costs 600, which leaves 400 of the 1000.
    EXPECT_EQ(Purse("GoldDisplayBlockItem"), "400");
    Press(std::string(kPurse) + "DiamondDisplayBlockItem");  // a touch leads to more
    Press("ShopDiamondUI/Content/m_btnClose");
    Miss("ShopDiamondUI");

    Press("ShopUI/Content/OtherPanel/m_btnHome");
    Press("GameMainUI/m_btnBag");
    See("BagMainUI");
    PressWords("Night watch");
    Press("BagMainUI/m_rectPageNode/BagMainUIFashionPage/m_tfItemDetail/m_goBtn/m_btnUse");
    Read("Now in use");
    See("BagMainUI/m_rectPageNode/BagMainUIFashionPage/m_tfItemDetail/m_textCurUse");
    PressWords("Pets");
    Read("Hen");
    Press("BagMainUI/m_btnHome");
    See("GameMainUI");
    Wait(0.5);
    // The bag only says that the outfit is in use. The sprite shows that the figure in the lobby
    // was dressed anew, too.
    EXPECT_EQ(Hat(), "villager_man_watch/hat");
}

TEST_F(Shopping, OffersDiamondsToWhoHasTooFew) {
    // 500 coins are fewer than the 600 for the outfit, and 20 diamonds fewer than the 180 for the
    // pet, so both purchases must fail.
    Enter(500, 20);
    LookForTheOutfit();
    Press(kBuy);
    Press("ShopBuyGoodsUI/Content/m_btnBuy");
    Read("You do not have enough coins");
    // A refused purchase must not take anything.
    EXPECT_EQ(Purse("GoldDisplayBlockItem"), "500");
    Press("ShopBuyGoodsUI/bkg/m_btnClose");

    PressWords("Pets");
    PressWords("180");
    Read("Carries an apple, always.");
    Press(kBuy);
    Press("ShopBuyGoodsUI/Content/m_btnBuy");
    // Too few diamonds bring a question that leads on to the diamond page, while too few coins
    // brought just a message.
    Read("Get more?");
    Press("ConfirmUI/m_rectBg/m_btnComfirm");
    See("ShopDiamondUI");
    PressWords("$4.99");
    Read("no money is taken");
    Press("ConfirmUI/m_rectBg/m_btnComfirm");
    // The 20 diamonds from the start and 450 from the offer.
    Read("470");
}

}  // namespace
