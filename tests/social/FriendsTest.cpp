/*
 * Checks the friend lists and all dealings between friends, from search and request to gifts,
 * blocking and invitations. Some tests hand a server answer straight to FriendMgr to see how it
 * sorts, merges and filters; others send requests through FriendNetMsgMgr and read FriendMgr once
 * the server inside the test has answered. A tenth of a second is enough for a plain answer, but
 * villagers act on their own time, so waits of several seconds belong to them. Events that the
 * windows would hear are caught in found and mark.
 */
#include "events/IFriendUI.h"
#include "match/InLobby.h"
#include "protocol/Account.h"
#include "server/AccountFile.h"
#include "server/Caller.h"
#include "server/Rooms.h"
#include "server/Speech.h"
#include "server/Villagers.h"
#include "social/ChatMsgParam.h"
#include "social/ChatSys.h"
#include "social/FriendMgr.h"
#include "social/FriendNetMsgMgr.h"

namespace {

using namespace net;

struct Friends : test::InLobby {
    FriendMgr& friends = FriendMgr::Instance();
    FriendNetMsgMgr& requests = FriendNetMsgMgr::Instance();
    const std::vector<CSRoleBaseShowData>& villagers = server::Villagers();
    std::vector<std::string> found;
    // Holds the last value told, so false can also mean that no event has come yet.
    bool mark = false;

    Friends() {
        GameEvent::AddListener(IFriendUI_Event::UpdateSearchData, {this, &Friends::OnFound});
        GameEvent::AddListener(IFriendUI_Event::UpdateHomeRedNote, {this, &Friends::OnMark});
    }
    void OnFound(std::shared_ptr<ContactsData> contact) { found.push_back(contact->roleName); }
    void OnMark(bool show) { mark = show; }

    // A blank follows each name, also the last, and an empty list gives an empty text.
    std::string Names(FriendUITabType list) const {
        std::string names;
        for (const auto& contact : friends.GetFriendData(list)) names += contact->roleName + " ";
        return names;
    }
    static CSOneFriendData Contact(std::uint32_t uin, const std::string& name, std::uint8_t online, std::uint32_t level) {
        return {.RoleBaseData = {.Uin = uin, .RoleName = name, .Level = level}, .IsOnline = online};
    }
};

TEST_F(Friends, StandOnlineFirstThenByLevelAndMerge) {
    // IsAll replaces the whole list. Flo and Ed are online and stand by level, 9 before 5; Bo is
    // last in spite of his 30.
    CSFriendDataRes all{.IsAll = 1, .FriendCnt = 3};
    all.FriendData = {Contact(1, "Bo", 0, 30), Contact(2, "Ed", 1, 5), Contact(3, "Flo", 1, 9)};
    friends.UpdateFriendData(all);
    EXPECT_EQ(Names(FriendUITabType::MyFriend), "Flo Ed Bo ");
    // Without IsAll the answer only changes what it names: 1 gets a new name, state and level and
    // moves to the front, 4 is added, and Ed and Flo stay though they are not mentioned.
    CSFriendDataRes change{.FriendCnt = 2};
    change.FriendData = {Contact(1, "Bob", 1, 31), Contact(4, "Gus", 0, 1)};
    friends.UpdateFriendData(change);
    EXPECT_EQ(Names(FriendUITabType::MyFriend), "Bob Flo Ed Gus ");

    // Sent by the server unasked, as when the other side ends the friendship. The tip needs the
    // name, so it must be taken before the entry is removed.
    me->Send(CSFriendDelRes{.IsPassive = 1, .DelUin = 3});
    Run(0.1);
    EXPECT_EQ(Tip(), Text(20190011, "Flo"));
    EXPECT_EQ(Names(FriendUITabType::MyFriend), "Bob Ed Gus ");
    EXPECT_EQ(friends.AllPlayerList().size(), 3u);  // who is no friend any more is not invited either
}

TEST_F(Friends, FourOthersAreRecommended) {
    CSFriendRecommendRes some{.PlayerCnt = 10};
    for (std::uint32_t i = 0; i < 10; ++i) some.RecommendFriendList[i] = Contact(i + 1, std::to_string(i + 1), 1, 1);
    // The second of the ten is the player himself. He is passed over before four are taken, so 5
    // moves up and the page is still full.
    some.RecommendFriendList[1].RoleBaseData.Uin = me->uin;
    friends.UpdateFriendReCommend(some);
    EXPECT_EQ(Names(FriendUITabType::AddFriend), "1 3 4 5 ");
}

TEST_F(Friends, AreFoundAskedNamedAndBlocked) {
    const CSRoleBaseShowData& tansy = villagers[2];
    // A name is searched with the number 0; a number is given both as text and as value.
    requests.FriendSearchReq("Tansy", 0);
    Run(0.1);
    requests.FriendSearchReq("900002", 900002);
    Run(0.1);
    EXPECT_EQ(found, (std::vector<std::string>{"Tansy", "Oswin"}));
    requests.FriendSearchReq("Nobody", 0);
    Run(0.1);
    EXPECT_EQ(Tip(), Text(20901250));

    requests.FriendAddReq(tansy.Uin, FRIEND_APPLY_TYPE_SEARCH);
    // The villager accepts after a while; the same wait below shows that a refused request has no
    // such effect.
    Run(2.5);
    ASSERT_TRUE(friends.IsFriend(tansy.Uin));
    requests.SetFriendAliasReq("Sis", tansy.Uin);
    Run(0.1);
    EXPECT_EQ(friends.GetFriendByRoleId(tansy.Uin)->AliasName, "Sis");

    requests.SetFriendBlackReq(tansy.Uin);
    Run(0.1);
    Run(9);  // earlier tips go
    ChatMsgParam words(CS_CHAT_PRIATE, "Hello?");
    words.toRoleId = tansy.Uin;
    ChatSys::Instance().SendChatMsgReq(words, true, {});
    Run(0.1);
    EXPECT_EQ(Tip(), Text(20070016));
    EXPECT_FALSE(friends.IsFriend(tansy.Uin));
    EXPECT_TRUE(friends.IsInBlackList(tansy.Uin));
    // The next refusal gives the same tip as the last one. If that were still on the screen, the
    // check would pass without a new one.
    Run(9);
    requests.FriendAddReq(tansy.Uin, FRIEND_APPLY_TYPE_OTHER);  // first he must be let back
    Run(0.1);
    EXPECT_EQ(Tip(), Text(20070016));
    Run(2.5);
    EXPECT_FALSE(friends.IsFriend(tansy.Uin));
    // Being let off the black list does not bring the friendship back.
    requests.FriendDelBlackReq(tansy.Uin);
    Run(0.1);
    EXPECT_FALSE(friends.IsInBlackList(tansy.Uin) || friends.IsFriend(tansy.Uin));
}

TEST_F(Friends, RequestsAreAnsweredOneByOneOrTogether) {
    EXPECT_FALSE(friends.CheckAllRedNote(false));
    Run(20, 0.1);  // two villagers have asked by now
    // A reference, so the checks below see the list as it is after each answer.
    const auto& applications = friends.GetFriendData(FriendUITabType::ApplyList);
    ASSERT_EQ(applications.size(), 2u);
    EXPECT_TRUE(mark);
    requests.HandleFriendAddReq(applications[0]->roleId, APPLY_PROC_REFUSE);
    Run(0.1);
    EXPECT_EQ(applications.size(), 1u);
    EXPECT_EQ(friends.GetFriendCnt(), 0u);
    // With this answer the role id is 0, because it goes to all who still wait. Only one is left
    // after the refusal, hence one friend.
    requests.HandleFriendAddReq(0, APPLY_PROC_ALLPASS);
    Run(0.1);
    EXPECT_EQ(Tip(), Text(20190037));
    EXPECT_TRUE(applications.empty() && !mark);
    EXPECT_EQ(friends.GetFriendCnt(), 1u);
}

TEST_F(Friends, GiveEachOtherCoins) {
    // The gold is noted before anything is given or taken, to compare with at the end.
    const std::uint32_t tansy = villagers[2].Uin, gold = DataCenterSys::Instance().CurPlayerData()->Gold;
    requests.FriendAddReq(tansy, FRIEND_APPLY_TYPE_SEARCH);
    Run(2.5);
    requests.FriendSendCoinReq(tansy, false, true);
    Run(0.1);
    EXPECT_EQ(Tip(), Text(20190034));
    EXPECT_EQ(friends.GetFriendSendCoinCnt(tansy), 1);
    // Time for Tansy to send a coin gift in return, which then waits to be collected.
    Run(3);
    EXPECT_EQ(Names(FriendUITabType::GetCoin), "Tansy ");
    EXPECT_TRUE(mark);
    std::uint32_t collected = 0;
    // The callback writes to a local variable, so the answer has to come before the test ends; the
    // Run below sees to that.
    requests.FriendGetCoinReq(tansy, false, {this, [&](std::uint32_t uin) { collected = uin; }});
    Run(0.1);
    EXPECT_EQ(collected, tansy);
    EXPECT_EQ(friends.TodayGetCoinCnt(), 1u);
    // Collecting adds 10 gold, and as nothing else waits, the mark goes out.
    EXPECT_EQ(DataCenterSys::Instance().CurPlayerData()->Gold, gold + 10);
    EXPECT_FALSE(mark);
}

// Whoever cannot be invited now is not offered for it.
// The lists follow what friends do, without any request.
TEST_F(Friends, AreSeenJoiningRoomsAndEndingMatches) {
    const CSRoleBaseShowData& tansy = villagers[2];
    requests.FriendAddReq(tansy.Uin, FRIEND_APPLY_TYPE_SEARCH);
    Run(2.5);
    const auto now = [&] { return friends.GetFriendByRoleId(tansy.Uin); };
    ASSERT_TRUE(now() && now()->IsInit());
    server::Rooms& rooms = server.world.Of<server::Rooms>();
    // All that follows is done on the server in Tansy's name. The client sends nothing and must
    // learn of it within the 1.2 seconds of each Run.
    server::Room& room = rooms.Open(tansy, MatchTypeMatch);
    Run(1.2);
    EXPECT_TRUE(now()->IsInRoom());
    rooms.StartMatch(server.world, room);
    Run(1.2);
    EXPECT_TRUE(now()->IsInBattling());
    rooms.EndMatch(server.world, rooms.MatchOf(tansy.Uin));
    // She is free again only when the match has ended and she has left the room as well.
    rooms.Leave(server.world, tansy.Uin);
    Run(1.2);
    EXPECT_TRUE(now()->IsInit());
}

// Everywhere as they are today.
TEST_F(Friends, AreSeenWithNewNamesAndFaces) {
    // A second player with a connection of his own, who asks for the friendship himself.
    test::Caller bo(server.world, "bo");
    bo.LogIn();
    bo.Ask(CSFriendApplyReq{.ApplyUin = me->uin});
    Run(0.1);
    requests.HandleFriendAddReq(bo.player.uin, APPLY_PROC_PASS);
    Run(0.1);
    // Said before the renaming, so the message is sent with the old name.
    server::SayTo(server.world, server::PublicCard(bo.player), me->uin, {.Text = "It is me"});
    bo.Ask(CSRoleRenameReq{.RoleName = "Rosalind"});
    // The face is changed directly on the server, without a request, and has to reach the friend
    // all the same.
    server::RoleOf(bo.player).Head = 1003;
    Run(1.2);
    const auto friendNow = friends.GetFriendByRoleId(bo.player.uin);
    ASSERT_TRUE(friendNow);
    EXPECT_EQ(friendNow->roleName, "Rosalind");
    EXPECT_EQ(friendNow->head, 1003);
    // The stored message keeps the name it was sent with. Now() gives the present one, and the
    // home page list already carries it.
    const ChatData said = ChatSys::Instance().GetPrivateChatData(bo.player.uin).at(0);
    EXPECT_EQ(said.senderData.roleName, "bo");
    EXPECT_EQ(said.senderData.Now().roleName, "Rosalind");
    EXPECT_EQ(ChatSys::Instance().GetHomePageChatData().at(0).senderData.roleName, "Rosalind");
}

TEST_F(Friends, AreFoundByTheBeginningOfTheirNames) {
    for (const char* text : {"fennel", "FEN", "Tan"}) {
        requests.FriendSearchReq(text, 0);
        Run(0.1);
    }
    EXPECT_EQ(found, (std::vector<std::string>{"Fennel", "Fennel", "Tansy"}));
    server::GiveRole(*server.world.SignIn("katya", "hush"), "Катя", 2);
    server::GiveRole(*server.world.SignIn("em", "hush"), "Đêm", 2);
    // Upper and lower case are matched in Cyrillic and in Vietnamese letters too, not only in
    // ASCII.
    for (const char* text : {"катя", "КАТ", "đÊm"}) {
        requests.FriendSearchReq(text, 0);
        Run(0.1);
    }
    // The first three entries are those of the Latin searches above.
    EXPECT_EQ(std::vector(found.begin() + 3, found.end()), (std::vector<std::string>{"Катя", "Катя", "Đêm"}));
    // A beginning that fits several names is answered with the same tip as one that fits none.
    requests.FriendSearchReq("B", 0);  // Briony or Barnaby?
    Run(0.1);
    EXPECT_EQ(Tip(), Text(20901250));
}

// What the server knows of a player comes back after its restart; what was counted for a day goes with the day.
TEST_F(Friends, DealingsOutliveTheServer) {
    // Known to the server but without a client, so what is said to him is kept as unheard.
    server::Player* bo = server.world.SignIn("bo", "hush");
    server::GiveRole(*bo, "Bo", 1);
    const CSRoleBaseShowData& tansy = villagers[2];
    requests.FriendAddReq(tansy.Uin, FRIEND_APPLY_TYPE_SEARCH);
    Run(2.5);
    requests.FriendSendCoinReq(tansy.Uin, false, true);
    // Covers the gift to Tansy and hers in return: one entry under "sent" and one under "waiting".
    Run(4);
    server::SayTo(server.world, server::PublicCard(*me), bo->uin, {.Text = "Are you there?"});
    // Each lasting thing saves its part of a player under its own name, so a new one is included
    // here without a change.
    const auto saved = [](server::Player& player) {
        engine::Json all;
        for (const server::Lasting& thing : server::Lasting::All()) all.Set(thing.name, thing.save(player));
        return all;
    };
    const engine::Json mine = saved(*me), his = saved(*bo);
    EXPECT_NE(his.Write(), "");
    EXPECT_EQ(his["unheard"].Size(), 1u);
    EXPECT_EQ(mine["dealings"]["sent"].Size(), 1u);
    EXPECT_EQ(mine["dealings"]["waiting"].Size(), 1u);

    // A fresh world stands for the restarted server. It knows nothing but the player restored
    // under the same number.
    server::World next;
    server::Player& again = next.Restore(me->uin, "ann", "");
    engine::Json yesterday = mine["dealings"];
    for (const server::Lasting& thing : server::Lasting::All())
        if (thing.name == "dealings") {
            // Loading and saving again must give the same, or something would be lost with each
            // restart.
            thing.load(again, mine["dealings"]);
            EXPECT_EQ(thing.save(again), mine["dealings"]);
            // The same dealings dated one day back: the gifts sent were counted for that day and
            // are dropped, while the gift that waits to be collected stays.
            yesterday.Set("day", mine["dealings"].Integer("day") - 1);
            thing.load(again, yesterday);
            EXPECT_EQ(thing.save(again)["sent"].Size(), 0u);
            EXPECT_EQ(thing.save(again)["waiting"].Size(), 1u);
        }
}

TEST_F(Friends, PlayersOfTheLastMatchAreOffered) {
    CSFriendLastGameRes last{.PlayerCnt = 4};
    // Only the second of the four is offline, and the third is put into a match below. All four
    // have played, but only 4 and 1 can be invited.
    for (std::uint32_t i = 0; i < 4; ++i) last.RecordList[i].PlayerData = Contact(i + 1, std::to_string(i + 1), i != 1, 1);
    last.RecordList[2].PlayerData.Status = MATCH_PLAYER_STATUS_BATTLE;
    friends.HandleLastGameFriendData(last);
    EXPECT_EQ(Names(FriendUITabType::RecentlyGame), "1 2 3 4 ");
    EXPECT_EQ(Names(FriendUITabType::ALL), "4 1 ");
    last.RecordList[0].PlayerData.IsOnline = 0;
    // Now that 4 is in a match he is taken off the offer, while 1, who was offered before, stays
    // on it.
    last.RecordList[3].PlayerData.Status = MATCH_PLAYER_STATUS_BATTLE;
    friends.HandleLastGameFriendData(last);
    EXPECT_EQ(Names(FriendUITabType::ALL), "1 ");

    friends.OnRoleLogout();
    // The two lists are joined, so an empty text proves that both are empty.
    EXPECT_EQ(Names(FriendUITabType::ALL) + Names(FriendUITabType::RecentlyGame), "");
}

}  // namespace
