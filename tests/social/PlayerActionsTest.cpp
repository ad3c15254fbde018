/*
 * Drives the panel of actions for another player, the gift window and the report window by clicks,
 * then compares labels, gold and the friend manager's data. The fixture opens the panel for one
 * fixed villager. The panel's buttons are looked up anew at each use, because they change with the
 * place, the friendship and the block list. Run after a click gives windows and server answers
 * time to arrive.
 */
#include "NativeRecorder.h"
#include "engine/InputField.h"
#include "events/ICommUI.h"
#include "match/InLobby.h"
#include "protocol/Account.h"
#include "protocol/Ranking.h"
#include "server/Belongings.h"
#include "server/Esteem.h"
#include "server/Villagers.h"
#include "social/FriendMgr.h"
#include "social/FriendNetMsgMgr.h"
#include "social/PlayerOperatorParam.h"
#include "social/ReportMgr.h"
#include "social/ReportPlayerParam.h"
#include "social/SendGiftUI.h"

namespace {

struct PlayerActions : test::InLobby {
    const net::CSRoleBaseShowData& tansy = server::Villagers()[2];

    void Press(const std::string& path) {
        test::Click(path);
        Run(0.1);
    }
    void Open(PlayerOperator where) {
        auto param = std::make_shared<PlayerOperatorParam>();
        param->m_operatorType = where;
        param->m_baseData = tansy;
        param->m_uin = tansy.Uin;
        param->m_name = tansy.RoleName;
        GameEvent::Get<ICommUI>()->ShowPlayerOperatorPanel(param);
        Run(0.1);
    }
    // The panel has to be shown, and its first child has to be there, since it is skipped without
    // a check.
    static std::vector<engine::Ref<engine::Node>> Buttons() {
        auto all = test::Shown("PlayerOperatorPanel/m_tfPanel")->Children();
        return {all.begin() + 1, all.end()};  // behind the template
    }
    // Each label ends with a bar, so one comparison covers the texts, their number and their
    // order.
    static std::string Labels() {
        std::string labels;
        for (const auto& button : Buttons()) labels += std::string(button->Get<engine::Label>("m_textFun")->Text()) + "|";
        return labels;
    }
    // The button is found by its order and clicked at its place on the screen. At least one button
    // has to be shown.
    void PressLast() {
        test::Click(test::ScreenPoint(*Buttons().back()));
        Run(0.1);
    }
};

TEST_F(PlayerActions, DependOnThePlaceAndTheFriendship) {
    Open(PlayerOperator::TeamList);
    EXPECT_EQ(Labels(), "Profile|Add friend|Send gift|");
    Open(PlayerOperator::CustomRoom);
    EXPECT_EQ(Labels(), "Profile|Add friend|Send gift|");  // only the host removes players
    Open(PlayerOperator::BattleResult);
    EXPECT_EQ(Labels(), "Profile|Add friend|Send gift|");  // nobody is heard on this phone
    // With a recorder in place of the voice class the panel is opened afresh. Pressing its last
    // button must change what that panel offers the next time.
    const auto voiceRooms = test::InstallRecorder("engine.VoiceRooms");
    Open(PlayerOperator::BattleResult);
    const std::string mute = Labels();
    PressLast();
    Open(PlayerOperator::BattleResult);
    EXPECT_NE(Labels(), mute);

    FriendNetMsgMgr::Instance().FriendAddReq(tansy.Uin, net::FRIEND_APPLY_TYPE_SEARCH);
    // The wait covers the villager's consent: afterwards Add friend is gone, and Chat and Nickname
    // have come.
    Run(2.5);
    Open(PlayerOperator::TeamList);
    EXPECT_EQ(Labels(), "Profile|Send gift|Chat|Nickname|");
}

TEST_F(PlayerActions, BlockAfterAQuestion) {
    Open(PlayerOperator::Chat);
    // In the chat the last button blocks. It closes the panel and asks first, so the player is
    // blocked only after the confirmation below.
    PressLast();
    EXPECT_FALSE(test::Shown("PlayerOperatorPanel"));
    Press("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
    EXPECT_TRUE(FriendMgr::Instance().IsInBlackList(tansy.Uin));
    Open(PlayerOperator::Chat);
    EXPECT_EQ(Labels(), "Profile|Add friend|Send gift|Unblock|");
    // Unblocking asks nothing, so this one press is enough.
    PressLast();
    EXPECT_FALSE(FriendMgr::Instance().IsInBlackList(tansy.Uin));
}

TEST_F(PlayerActions, GiftsThatAreMissingAreBought) {
    // Read before anything is sent, as the base for the comparison at the end.
    const std::uint32_t charming = server::CharmIn(server.world, tansy.Uin, net::RANK_SUBTYPE_TOP);
    UISys::Mgr().ShowWindow<SendGiftUI>()->Init(tansy);
    Run(0.1);
    const std::string window = "SendGiftUI/m_rectBg/";
    const auto counts = test::Shown(window + "m_tfCount")->Children();
    // The third choice stands for ten pieces, which cost 100, so one costs 10.
    test::Click(test::ScreenPoint(*counts[2]));
    EXPECT_EQ(test::TextOf(window + "m_textItemNum"), "×10");
    EXPECT_EQ(test::TextOf(window + "Cost/m_textCost"), "100");
    const std::uint32_t gold = DataCenterSys::Instance().CurPlayerData()->Gold;
    Press(window + "m_btnSend");
    EXPECT_EQ(DataCenterSys::Instance().CurPlayerData()->Gold, gold);  // not before the answer
    server::GiveGoods(*me, 2001, 1);                                   // the window chooses anew, but ten were asked about
    Run(0.1);
    EXPECT_EQ(test::TextOf(window + "m_textItemNum"), "×1");
    Press("ButtonTipTitleConfirmUI/bkg/BtnGrid/Button1");
    // One of the ten is owned by now, so nine are bought for 9 × 10 = 90, while the charm still
    // rises by all ten.
    EXPECT_EQ(DataCenterSys::Instance().CurPlayerData()->Gold, gold - 90);
    EXPECT_EQ(FriendMgr::Instance().GetGiftData(tansy.Uin)->Charm, charming + 10);
}

TEST_F(PlayerActions, ReportsNeedAReasonAndFitTheirRequest) {
    GameEvent::Get<ICommUI>()->ReportPlayer(std::make_shared<ReportPlayerParam>(900003, "Tansy"), true);
    Run(0.1);
    const std::string window = "ReportPlayerUI/m_rectBg/";
    // Without a reason the report is not sent: a tip appears and the window stays for the second
    // try.
    Press(window + "m_btnReport");
    EXPECT_EQ(Tip(), Text(20650001));
    // The é takes two bytes in UTF-8, so the text has 302 bytes for 301 characters. Together with
    // nine reasons it must still go out and close the window.
    test::Shown(window + "m_inputFieldContent")->Get<engine::InputField>()->SetText(std::string(300, 'x') + "é");
    for (std::int32_t reason = 1; reason < 10; ++reason) ReportMgr::Instance().AddReason(reason);
    Press(window + "m_btnReport");
    EXPECT_FALSE(test::Shown("ReportPlayerUI"));
    Run(2.6);  // the first tip goes
    EXPECT_EQ(Tip(), Text(20650003));
}

}  // namespace
