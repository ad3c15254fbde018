/*
 * Sends role notifications from the practice server and checks what the client's player data makes
 * of them. Tests alter a copy of the role or build a bag or fashion list, send it through the
 * fixture and run a few frames. They then compare the events heard, the stored data and the
 * requests found in the log. The last tests look at opened functions, other players' data, level
 * tables and a login answer without a role.
 */
#include "economy/FashionInfo.h"
#include "events/IActorLogicEvent.h"
#include "events/IFuncOpenLogic.h"
#include "events/IHeadSettingUI.h"
#include "login/FuncOpenMgr.h"
#include "login/OtherPlayerData.h"
#include "login/PlayerLevelConfigMgr.h"
#include "match/InLobby.h"
#include "protocol/Bag.h"
#include "protocol/RoomLogin.h"
#include "resources/ItemConfigMgr.h"
#include "server/Answer.h"

namespace {

using namespace net;

struct RoleDataTest : test::InLobby {
    engine::Ref<PlayerData> player = DataCenterSys::Instance().CurPlayerData();
    // The role as it was at the login. Tests change fields in this copy and send the whole of it
    // again, so earlier changes stay in later messages.
    CSRoleBaseData base = server::GiveRole(*me, "", 0);
    std::vector<std::string> told;

    // Records an event as its name behind the first dot, followed by its arguments, as in
    // "OnMainPlayerGoldChange 1000 80". A name without a dot is kept whole, because npos + 1 is 0.
    template <class... Args> void Listen(const EventId<Args...>& event) {
        GameEvent::AddListener(event, {this, [this, name = std::string(event.Name())](Args... args) {
                                           std::string line = name.substr(name.find('.') + 1);
                                           ((line += " " + engine::ToText(args)), ...);
                                           told.push_back(line);
                                       }});
    }
    // Returns what was heard since the last call and empties the record, so a comparison sees the
    // effect of one message. Listeners must be added before it.
    std::vector<std::string> Tell(const CSRoleData& role) {
        me->Send(CSNotifyRoleDataDirty{.RoleData = role});
        Run(0.1);
        return std::exchange(told, {});
    }
    std::vector<std::string> TellBase() { return Tell({.HaveBaseData = 1, .BaseData = base}); }
    // The requests about new marks that have reached the server.
    static std::string Marks() {
        std::string marks;
        for (const std::string& line : test::Logged()) {
            const std::size_t at = line.find("RedNodeReq RedNodeType=");
            // Takes the letter behind "CS" and the text between the type and " ->". The searched
            // text has 23 characters, hence at + 23, and a request of type 5 becomes "R5
            // RedNodeParam=3; ". The log is not emptied here, so a later call repeats the earlier
            // requests.
            if (at != line.npos) marks += line.substr(line.find("CS") + 2, 1) + line.substr(at + 23, line.find(" ->") - at - 23) + "; ";
        }
        return marks;
    }
};
using Lines = std::vector<std::string>;

TEST_F(RoleDataTest, TellsEachChangeOnceAndInOrder) {
    using Event = IActorLogicEvent_Event;
    Listen(Event::OnMainPlayerNameChange);
    Listen(Event::OnMainPlayerLevelChange);
    Listen(Event::OnMainPlayerGoldChange);
    Listen(Event::OnMainPlayerCurrencyChange);
    Listen(Event::OnMainPlayerLanguageChange);
    Listen(Event::OnMainPlayerMatchPoolPop);
    Listen(Event::OnMainPlayerMedalChange);
    EXPECT_EQ(TellBase(), Lines());  // as it was at the login

    base.Gold = 80;
    base.Level = 2;
    base.RoleName = "Bea";
    base.Lang = 0;
    base.MedalCnt = 1;
    base.MedalList[0].MedalID = 5;
    // The events have an order of their own: gold was assigned first above, but the name is told
    // first. Gold is told twice, once by itself and once as currency 2 with the old and the new
    // amount.
    EXPECT_EQ(TellBase(), (Lines{"OnMainPlayerNameChange", "OnMainPlayerLevelChange", "OnMainPlayerGoldChange 1000 80", "OnMainPlayerCurrencyChange 2 1000 80",
                                 "OnMainPlayerLanguageChange", "OnMainPlayerMatchPoolPop", "OnMainPlayerMedalChange"}));
    // With the count still at 1, the new medal id is neither told nor stored, and the player keeps
    // medal 5.
    base.MedalList[0].MedalID = 6;  // as many as before
    base.Lang = 3;
    base.MatchTypeCount = 1;
    base.MatchTypeData[0] = {.MatchType = 2, .BattleNum = 9};
    EXPECT_EQ(TellBase(), Lines{"OnMainPlayerLanguageChange"});
    EXPECT_EQ(player->MedalList[0].MedalID, 5u);
    // The entry is found by its MatchType and not by its place in the list, where it stands at
    // index 0.
    EXPECT_EQ(player->GetMatchDataEntryByType(2)->BattleNum, 9);
    EXPECT_FALSE(player->GetMatchDataEntryByType(1));
    EXPECT_EQ(player->CreditVal, 100);  // told by a notification of its own

    Listen(IHeadSettingUI_Event::HeadInfoChange);  // redraws the figures
    base.Sex = 1;
    EXPECT_EQ(TellBase(), Lines{"HeadInfoChange"});
    // Two fields of the figure change at once and still cause a single redraw. The same data sent
    // once more causes none.
    base.Sex = 2;
    base.HeadFrame = 2001;
    EXPECT_EQ(TellBase(), Lines{"HeadInfoChange"});
    EXPECT_EQ(TellBase(), Lines{});
}

TEST_F(RoleDataTest, CountsMoneyAndAsksBeforeDiamondsAreSpent) {
    EXPECT_TRUE(player->CheckCurrencyEnough(ResDef::CURRENCY_GOLD, 1000, true));
    // A price of 0 is met even in a currency with the number 99.
    EXPECT_TRUE(player->CheckCurrencyEnough(99, 0, true));
    EXPECT_FALSE(player->CheckCurrencyEnough(ResDef::CURRENCY_DIAMOND, 1001, true));
    // The tip needs a few frames before it can be read from the screen.
    Run(0.1);
    EXPECT_EQ(Tip(), ItemConfigMgr::Instance().GetCurrencyTypeCfg(ResDef::CURRENCY_DIAMOND)->NotEnoughTip);

    std::string done;
    const auto note = [&](char mark) { return engine::Handler<>(this, [&done, mark] { done += mark; }); };
    PlayerData::ShowConfirmUICostDiamond(ResDef::CURRENCY_GOLD, 5, note('a'), note('b'));
    PlayerData::ShowConfirmUICostDiamond(ResDef::CURRENCY_DIAMOND, 0, note('c'));
    PlayerData::ShowConfirmUICostDiamond(ResDef::CURRENCY_DIAMOND, 5, note('d'), note('e'));
    // Gold gives "ba": the last handler runs first and the purchase follows without a question.
    // Diamonds at a price of 0 give "c". Five diamonds give only "e", because d waits for an
    // answer that does not come here.
    EXPECT_EQ(done, "bace");
}

TEST_F(RoleDataTest, KeepsTheBagAndMarksWhatIsNew) {
    const auto bag = [](bool isAll, std::vector<CSItemData> items) {
        CSRoleData role{.HaveBagData = 1, .BagData = {.IsAll = isAll}};
        // Appends at ItemCnt and raises it, so count and entries agree. The list must fit into the
        // fixed array.
        for (const CSItemData& item : items) role.BagData.ItemData[static_cast<std::size_t>(role.BagData.ItemCnt++)] = item;
        return role;
    };
    // A full list marks nothing as new, although both stacks are seen for the first time.
    Tell(bag(true, {{.ItemGID = 1, .ItemID = 50, .StackCnt = 5}, {.ItemGID = 2, .ItemID = 50, .StackCnt = 1}}));
    EXPECT_EQ(Marks(), "");
    // Of this partial list only stack 3 gets a mark: stack 1 was known and merely grows to 6, and
    // stack 9 comes without a count. Item 50 now adds up to 10 + 6 + 1 = 17.
    Tell(bag(false, {{.ItemGID = 3, .ItemID = 50, .StackCnt = 10}, {.ItemGID = 1, .ItemID = 50, .StackCnt = 6}, {.ItemGID = 9, .ItemID = 51}}));
    EXPECT_EQ(player->GetItemNum(50), 17u);
    EXPECT_TRUE(player->BagData().CheckPageRed(BagMainUITabType::Item));
    EXPECT_EQ(Marks(), "R5 RedNodeParam=3; ");
    // A StackCnt of 0 takes the stack out of the bag. The mark of stack 3 is withdrawn along with
    // it, which is the request with the C.
    Tell(bag(false, {{.ItemGID = 1, .ItemID = 50}, {.ItemGID = 2, .ItemID = 50}, {.ItemGID = 3, .ItemID = 50}}));
    EXPECT_EQ(player->GetItemNum(50), 0u);
    EXPECT_FALSE(player->BagData().GetInfoByItemId(50));
    EXPECT_EQ(Marks(), "R5 RedNodeParam=3; C5 RedNodeParam=3; ");
}

TEST_F(RoleDataTest, ListsEveryFashionAndThoseOwnedFirst) {
    constexpr std::uint32_t kOutfit = 101, kHen = 201, kHedgehog = 202;  // the hedgehog is the finer pet
    CSRoleData role{.HaveFashionData = 1};
    role.FashionData.FashionCount = 3;
    role.FashionData.FashionList[0] = {.FashionID = kOutfit, .IsWear = 1};
    role.FashionData.FashionList[1] = {.FashionID = kHen};
    role.FashionData.FashionList[2] = {.FashionID = 999999, .IsWear = 1};  // nobody knows it
    Tell(role);
    PlayerFashionData& wardrobe = player->FashionData();
    // The unknown fashion is flagged as worn, too, but changes neither of the two worn ids.
    EXPECT_EQ(std::pair(wardrobe.GetCurWearFashionId(), wardrobe.GetCurWearPetID()), std::pair(kOutfit, 0u));
    const auto pets = [&] {
        auto list = wardrobe.GetFashionInfosByFashionType(ResDef::PetFashionType);
        PlayerFashionData::SortFashionList(list);
        return list;
    };
    // The list also holds pets the player does not own, with IsActive false. Owning comes before
    // quality, so the plain hen precedes the finer hedgehog.
    EXPECT_EQ(pets()[0]->FashionID, kHen);
    EXPECT_TRUE(std::ranges::any_of(pets(), [](const auto& pet) { return pet->FashionID == kHedgehog && !pet->IsActive; }));

    // The hen was owned before, the hedgehog is new and the outfit goes. So one mark is requested,
    // for fashion 202.
    CSNotifyFashionDirtyData change{.ModifyCnt = 2, .DelFashionCnt = 1};
    change.ModifyFashionList[0] = {.FashionID = kHen, .IsWear = 1};
    change.ModifyFashionList[1] = {.FashionID = kHedgehog};
    change.DelFashionList[0] = kOutfit;
    me->Send(change);
    Run(0.1);
    EXPECT_EQ(Marks(), "R3 RedNodeParam=202; ");
    EXPECT_EQ(pets()[0]->FashionID, kHen);  // worn
    EXPECT_EQ(pets()[1]->FashionID, kHedgehog);
    EXPECT_FALSE(wardrobe.GetFashionInfoByFashionId(kOutfit));
    EXPECT_EQ(std::pair(wardrobe.GetCurWearFashionId(), wardrobe.GetCurWearPetID()), std::pair(kOutfit, 0u));  // until the next full list
}

TEST_F(RoleDataTest, AnnouncesFunctionsThatOpenLater) {
    Listen(IFuncOpenLogic_Event::OnFuncOpen);
    EXPECT_TRUE(FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_MAIN_SHOP, true));
    EXPECT_FALSE(FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_FREE_AD_BOX, true));
    // The message repeats the shop, which was open already, so the box alone is announced.
    CSGuideFuncOpenedRes more{.FuncOpenedCnt = 2};
    more.FuncOpenedList = {ResDef::FUNC_TYPE_MAIN_SHOP, ResDef::FUNC_TYPE_FREE_AD_BOX};
    me->Send(more);
    Run(0.1);
    EXPECT_EQ(std::exchange(told, {}), Lines{"OnFuncOpen 10"});
    EXPECT_TRUE(FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FUNC_TYPE_FREE_AD_BOX, false));
}

TEST_F(RoleDataTest, ShowsOtherPlayersAndLevels) {
    CSPublicRoleData other;
    other.BaseData = base;
    other.BaseData.PhotoCnt = 1;
    other.BaseData.PhotoList[0].GID = 77;
    OtherPlayerData data;
    data.ProcessRoleData(other);
    EXPECT_EQ(std::tuple(data.roleName, data.SexType, data.GetPlayerCustomIconList()[0]->m_id), std::tuple("Ann", 2, 77u));
    EXPECT_EQ(data.GetPlayerCustomIconList()[0]->m_photoEntry->GID, 77u);
    // The same object is filled a second time. Photos of the player shown before must not remain.
    data.ProcessRoleData({.BaseData = base});
    EXPECT_TRUE(data.GetPlayerCustomIconList().empty());

    PlayerLevelConfigMgr& levels = PlayerLevelConfigMgr::Instance();
    EXPECT_FALSE(levels.GetPlayerLevelConfig(100000));
    EXPECT_EQ(levels.GetPlayerLevelConfigSafely(3)->Level, 3u);
    // A level far beyond the table still yields an entry here, unlike in the plain lookup above.
    // Level 0 yields none.
    EXPECT_TRUE(levels.GetPlayerLevelConfigSafely(100000));
    EXPECT_FALSE(levels.GetPlayerLevelConfigSafely(0));
}

TEST_F(RoleDataTest, NobodyHasARoleWhoseAccountWasRefused) {
    // Puts the client back to the point before a role login: no player, no watch over the
    // connection, login status. The answer that follows has all its fields at their defaults and
    // must not create a player.
    DataCenterSys::Instance().SetCurPlayerData(nullptr);
    GameClient::Instance().SetWatchReconnect(false);
    GameClient::Instance().SetStatus(GameClientStatus::StatusLogin);
    me->Send(CSRoleLoginRes{});
    Run(0.5);
    EXPECT_FALSE(DataCenterSys::Instance().CurPlayerData());
}

}  // namespace
