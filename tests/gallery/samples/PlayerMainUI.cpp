/*
 * Puts the player page on view in the gallery with made-up data: the player's own page, somebody
 * else's, and the album, gift and honor tabs. Start hands one career to the data center, the medal
 * manager and the friend manager. Show then fills the open page through IChatUI and jumps to a
 * tab, and the gift samples send their records after that. Own page and foreign page both come
 * from Career, so a change there shows in both.
 */
#include "progression/PlayerMainUI.h"

#include "events/IChatUI.h"
#include "events/IMedalUI.h"
#include "gallery/Sample.h"
#include "gallery/samples/Lobby.h"
#include "login/OtherPlayerData.h"
#include "match/SampleRoom.h"
#include "progression/MedalDataMgr.h"
#include "progression/PlayerMainDivideTab.h"
#include "protocol/Account.h"
#include "protocol/Heads.h"
#include "protocol/Likes.h"
#include "social/FriendMgr.h"

namespace {

// The one source of numbers for these samples. Start reads the medals back out of this role, and
// Other alters a copy of it.
net::CSRoleBaseData Career() {
    net::CSRoleBaseData role{.Uin = 10001,
                             .RoleName = "Wilhelmina the Elder",
                             .Head = 1001,
                             .Sex = 2,
                             .Level = 23,
                             .Exp = 120,
                             .Sign = "The lantern stays lit until the last wolf is gone",
                             .HeadSex = 2,
                             .DivisionID = 11,
                             .Star = 3,
                             .BestDivisionID = 16,
                             .BestStar = 27,
                             .Credit = 98,
                             .FashionID = 101,
                             .PetID = 201};
    // Each count must match the entries filled below it, since readers such as the loop in Start
    // go by the count and not by the array.
    role.MatchTypeCount = 2;
    // The parts add up to the whole: 120 civilian and 48 wolf games make 168 battles, and 61 and
    // 29 wins make 90. Keep the sums right when changing a number.
    role.MatchTypeData[0] = {.MatchType = 1, .BattleNum = 168, .BattleWinNum = 90, .CivilianNum = 120, .CivilianWinNum = 61, .WolfNum = 48, .WolfWinNum = 29};
    // A row with a perfect record and no wolf games, where the wolf fields are left out.
    role.MatchTypeData[1] = {.MatchType = 2, .BattleNum = 3, .BattleWinNum = 3, .CivilianNum = 3, .CivilianWinNum = 3};
    role.MedalCnt = 3;
    role.MedalList[0] = {.MedalID = 1, .Star = 3, .ActiveNum = 90};
    role.MedalList[1] = {.MedalID = 4, .Star = 1, .ActiveNum = 51};
    role.MedalList[2] = {.MedalID = 5, .Star = 2, .ActiveNum = 29};
    return role;
}

// The Uin changes to 10007 because 10001 belongs to the player that Start installs. Division and
// stars change too, so the two pages can be told apart, while medals and match counts stay the
// same.
std::shared_ptr<OtherPlayerData> Other() {
    net::CSPublicRoleData data{.BaseData = Career()};
    data.BaseData.Uin = 10007;
    data.BaseData.Sign = "";
    data.BaseData.DivisionID = 16;
    data.BaseData.Star = 17;
    auto player = std::make_shared<OtherPlayerData>();
    player->ProcessRoleData(data);
    return player;
}

void Start() {
    sample::FillLobby();
    const net::CSRoleBaseData role = Career();
    DataCenterSys::Instance().CurPlayerData()->UpdateRoleBaseData(role, false);
    auto medals = std::make_shared<net::CSMedalDataRes>();
    medals->IsAll = 1;
    // MedalNum is both the next free slot and the final count: it runs through 0, 1 and 2 and ends
    // at 3. The braces fill the entry by position, so their order must follow the struct's fields.
    for (std::size_t i = 0; i < role.MedalCnt; ++i)
        medals->MedalList[static_cast<std::size_t>(medals->MedalNum++)] = {role.MedalList[i].MedalID, role.MedalList[i].Star, role.MedalList[i].ActiveNum};
    MedalDataMgr::Instance().CheckSvrMedalData(medals);
    auto charm = std::make_shared<net::CSNotifyGiftData>();
    // The same Uin as in Career, so the charm belongs to the player on show.
    charm->TargetUin = 10001;
    charm->Charm = 1860;
    FriendMgr::Instance().UpdateGiftData(charm);
}

// A null player means the own page. The page gets its data before the jump to a tab, and that data
// comes from Start in the one case and from the argument in the other.
void Show(std::shared_ptr<OtherPlayerData> other, PlayerMainDivideTab tab) {
    if (other) GameEvent::Get<IChatUI>()->InitPersonPageByOther(other);
    else GameEvent::Get<IChatUI>()->InitPersonPageBySelf();
    GameEvent::Get<IChatUI>()->JumpToPlayerMainCustomPage(tab);
}

void FillGifts() {
    static constexpr const char* kNames[] = {"Wilhelmina the Elder", "Old Tom", "Mira", "Jakub"};
    auto gifts = std::make_shared<net::CSGetReceiveGiftRecordRes>();
    gifts->TodayCharm = 64;
    // Five records share four names, so the last one is the first name again. Item counts fall
    // from 999 to 995, charm grows 1, 31, 61, 91, 121, and each record is 50000 seconds older than
    // the one before.
    for (std::uint32_t i = 0; i < 5; ++i)
        gifts->RecordList[gifts->RecordCnt++] = {.RoleBaseData = sample::Card(2 + i, kNames[i % 4], i % 2 ? 1 : 2),
                                                 .ItemID = 2001 + i,
                                                 .ItemCnt = 999 - i,
                                                 .AddCharm = 30 * i + 1,
                                                 .ReceiveTime = 1798142700 - i * 50000};
    // Nine entries over seven IDs: the last two repeat IDs 1 and 2. Their counts rise by 7 from 3
    // to 59.
    for (std::uint32_t i = 0; i < 9; ++i) gifts->GiftList[gifts->GiftCnt++] = {.GiftID = i % 7 + 1, .ItemID = 2001 + i % 7, .GiftCnt = 3 + i * 7};
    GameEvent::Get<IChatUI>()->OnGiftRecordDataChanged(gifts);
}

using Tab = PlayerMainDivideTab;
const gallery::Sample<PlayerMainUI> profile({
    {"", [](PlayerMainUI&) { Show(nullptr, Tab::MainPage); }, Start},
    {"other", [](PlayerMainUI&) { Show(Other(), Tab::MainPage); }, Start},
    {"album-empty", [](PlayerMainUI&) { Show(nullptr, Tab::AlbumPage); }, Start},
    {"gifts",
     [](PlayerMainUI&) {
         Show(nullptr, Tab::GiftPage);
         FillGifts();
     },
     Start},
    {"gifts-none",
     [](PlayerMainUI&) {
         // The answer is sent as it was made, with no record or gift added, to show the tab after
         // a reply that brought nothing.
         Show(Other(), Tab::GiftPage);
         GameEvent::Get<IChatUI>()->OnGiftRecordDataChanged(std::make_shared<net::CSGetReceiveGiftRecordRes>());
     },
     Start},
    {"career", [](PlayerMainUI&) { Show(nullptr, Tab::HonorPage); }, Start},
    {"medals",
     [](PlayerMainUI& window) {
         Show(nullptr, Tab::HonorPage);
         // The click goes straight to the button's event, so no pointer position matters. It has
         // to follow Show, which brings up the honor page that holds these tabs.
         window.node()->FindDeep("PersonHonorPage")->Find("m_tfTabNode")->Child(1)->Get<engine::Button>()->OnClick().Send();
     },
     Start},
});

}  // namespace
