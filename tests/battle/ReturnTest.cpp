// Whoever comes back to a match sees the present. It goes on while the connection is lost, again and again; after each
// return the client and the server are laid side by side. `tools/losses 500` does so for longer.
#include <cstdlib>

#include "battle/ActorDeadBodyCtrl.h"
#include "battle/BattleChatMgr.h"
#include "battle/BattleConfig.h"
#include "battle/BattleMeetingSys.h"
#include "battle/EventCfgMgr.h"
#include "battle/EventSys.h"
#include "battle/GameNpc.h"
#include "battle/InMatch.h"
#include "battle/KillMgr.h"
#include "core/TimeUtil.h"
#include "engine/AudioSource.h"
#include "engine/Random.h"
#include "match/MatchNetMgr.h"
#include "net/GameClient.h"
#include "protocol/RoomLogin.h"
#include "tasks/TaskSys.h"
#include "ui/AudioSys.h"

using namespace net;
using engine::RandomFloat;
using engine::RandomInt;

namespace {

// Plays a match on a server in the same process, cuts the player off for a random time, and
// compares the client's picture with the server's state once he is back. Play() keeps things
// happening, Lose() breaks the connection and waits for the return, and WhatLasts() repeats
// Compare() until passing differences have dropped out. They share `match`, which goes null when
// the server has dropped the match, and `found`, which the comparisons fill. Two further tests
// cover a match that was never reached and a request to leave without the lobby.
constexpr double kFrame = 1.0 / 10;

struct ReturnTest : test::InMatch {
    using Differences = std::map<std::string, std::string>;  // by what differs
    // Filled by Same() and Near(), emptied by Compare(). The key names the thing that differs and
    // must stay the same from look to look, because WhatLasts() matches differences by key;
    // changing values belong in the text.
    Differences found;

    // Equal values leave no entry. If one key is used twice in a look, the later difference
    // replaces the earlier, and a later match does not remove it.
    template <class T> void Same(const std::string& what, const T& client, const T& server) {
        if (!(client == server)) found[what] = "client " + testing::PrintToString(client) + ", server " + testing::PrintToString(server);
    }
    // The bound itself still passes: clocks 2 s apart are equal when `apart` is 2, and 3 s apart
    // are noted.
    template <class T> void Near(const std::string& what, T client, T server, T apart) {
        if (std::abs(client - server) > apart) Same(what, client, server);
    }
    static bool IsShown(std::string_view path) { return static_cast<bool>(test::Shown(path)); }

    // Needs a match that still exists. Tasks are compared in a running match, and buttons only
    // while no meeting covers them. The result window must be there exactly in the finished phase.
    Differences Compare() {
        found.clear();
        Near("clock", TimeUtil::GetServerSeconds(), static_cast<std::int32_t>(server::World::Now()), 2);
        ComparePlayers();
        CompareThings();
        CompareSabotage();
        CompareMeeting();
        if (match->IsRunning()) CompareTasks();
        if (match->IsRunning() && !match->meeting.IsOn()) CompareButtons();
        Same("result", IsShown("BattleResultUI"), match->phase == CS_ROOM_STATUS_FINISH);
        return found;
    }

    void ComparePlayers() {
        const bool isCounted = match->meeting.State().MeetingStatus == NORMAL_TYPE_STATE_MEETING_END;  // who is out is told after the picture of it
        for (const auto& avatar : match->avatars) {
            const std::string& name = avatar->card.RoleName;
            const auto info = battle()->GetRoomPlayerInfoByUin(avatar->Uin());
            // Without his record the other questions about him have no answer, so one entry stands
            // for them.
            if (!info) {
                found[name] = "is unknown";
                continue;
            }
            if (!isCounted) Same(name + " is out", info->m_isDead, avatar->isDead);
            Same(name + " has left", info->m_isLeaveRoom, avatar->hasLeft);
            const auto actor = ActorOf(*avatar);
            Same(name + " is there", static_cast<bool>(actor), !avatar->hasLeft);
            // The line above has already noted an actor that is missing or left over; the rest
            // would read a null actor or compare someone who is gone.
            if (!actor || avatar->hasLeft) continue;
            Same(name + " is a ghost", actor->IsDead(), avatar->isDead);
            Same(name + "'s burrow", actor->CurrentPipeNpcId(), avatar->burrow);
            // A burrow hides everyone in it, and ghosts are seen by ghosts alone. A dead villager
            // in the open is therefore visible to a dead player and invisible to a living one.
            Same(name + " is seen", actor->Visible(), !avatar->burrow && (!avatar->isDead || self().isDead));
            Near(name + " stands elsewhere", Length(engine::Vec2{actor->VyxPosition().x, actor->VyxPosition().y} - avatar->at), 0.f, 1.5f);
        }
    }

    void CompareThings() {
        std::size_t bodies = 0;
        // The count finds bodies the client has too many of; the loop after it finds those it
        // lacks or has put elsewhere. Neither check is enough without the other.
        for (const auto& actor : ActorManager::Instance().GetAllActor()) bodies += static_cast<bool>(actor->GetCmpt<ActorDeadBodyCtrl>());
        Same("bodies", bodies, match->kills.Bodies().size());
        for (const auto& body : match->kills.Bodies()) {
            const auto actor = ActorManager::Instance().GetActorByActorGID(body.gid);
            Same("body of " + body.who->card.RoleName, actor && Length(engine::Vec2{actor->VyxPosition().x, actor->VyxPosition().y} - body.at) < 2, true);
        }
        for (const auto& thing : match->plan.Things()) {
            const auto npc = ActorManager::Instance().GetNpcActorByNpcID(thing.row->NpcId);
            // A thing the client does not have counts as mode -1, so its absence is noted unless
            // the server's mode is -1 too.
            Same(thing.row->Desc + " " + std::to_string(thing.row->NpcId), npc ? static_cast<const GameNpc&>(*npc).NpcMode() : -1, match->NpcMode(thing));
        }
    }

    void CompareSabotage() {
        const EventSys& events = battle()->EventSys();
        // Collected from the server's state of the events and compared below with what the player
        // hears and sees.
        bool isRed = false, isDark = false;
        for (const auto& row : EventCfgMgr::Instance().GetMapAllEventCfgs(match->plan.mapId)) {
            const std::int32_t state = match->sabotage.State(row->EventID);
            const auto event = events.GetEventData(row->EventID);
            Same("sabotage " + std::to_string(row->EventID), static_cast<std::int32_t>(event->State), state);
            // Closed doors and events that are not going on have no alarm, darkness or deadline to
            // compare.
            if (row->EventType != ResDef::EVENT_TYPE_URGENT || state != EVENT_STATE_TRIGGLE) continue;
            isRed |= row->UrgentEventSubType == ResDef::URGENT_EVENT_SUB_TYPE_GAS || row->UrgentEventSubType == ResDef::URGENT_EVENT_SUB_TYPE_SECRET_ROOM;
            isDark |= row->UrgentEventSubType == ResDef::URGENT_EVENT_SUB_TYPE_CANDLE;
            // The client keeps an end time, the server the time gone by. An event of 60 s that has
            // lasted 15 has 45 left, and the client may say 43 to 47.
            Near("seconds left for the repair", events.GetUrgentEventEndTime(row->EventID) - TimeUtil::GetServerSeconds(),
                 row->LastTime - static_cast<std::int32_t>(match->sabotage.Lasts()), 2);
        }
        const bool isRunning = match->IsRunning();
        const auto sounds = AudioSys::Instance().GetAudioSourceRoot()->GetAllInChildren<engine::AudioSource>();
        Same("alarm", std::ranges::any_of(sounds, [](const auto& sound) { return sound->IsPlaying() && sound->Clip()->name == "alarm"; }), isRunning && isRed);
        // The alarm sounds for both sides, but the red screen is kept from wolves.
        Same("red screen", IsShown("BattleRedMask"), isRunning && isRed && !self().IsWolf());
        Same("burning candles", static_cast<bool>(engine::Node::FindInScenes("Candle")), !isDark);
        // The order decides: death comes before the side, and the side before the candles. Thus
        // neither ghosts nor wolves lose sight in the dark, while a villager's vision of 5 shrinks
        // to 2.
        const float sight = self().isDead     ? BattleConfig::MaxVision
                            : self().IsWolf() ? BattleConfig::WolfVision
                            : isDark          ? 0.4f * BattleConfig::CivilianVision
                                              : BattleConfig::CivilianVision;
        if (isRunning) Near("sight", BattleConfig::GetActorVision(BattleContext::CtrlActor()), sight, 0.1f);
    }

    void CompareMeeting() {
        // Once the match no longer runs, the client must look as if there were no meeting, so it
        // is held against an empty state.
        const CSNotifyBattleMeeting state = match->IsRunning() ? match->meeting.State() : CSNotifyBattleMeeting{};
        const BattleMeetingSys& meeting = battle()->MeetingSys();
        Same("meeting", static_cast<std::int32_t>(meeting.CurMeetingStatu()), state.MeetingStatus);
        Same("meeting's window", IsShown("MeetingUI") || IsShown("MeetingEveUI"),
             state.MeetingStatus >= NORMAL_TYPE_STATE_MEETING && state.MeetingStatus <= NORMAL_TYPE_STATE_VOTE_END);
        // The sum is compared, not its parts: a phase from 100 lasting 45 and one from 110 lasting
        // 35 both end at 145.
        Same("meeting's end", meeting.StatuStartTime() + meeting.StstuDuringTime(), state.StatusTime + state.StatusDurTime);
        // `talk` is what the server says this player may read, with ghosts' lines only if he is
        // dead himself and phrases in his language. `heard` is what his client holds, without
        // system lines. The order of lines counts.
        std::vector<std::string> talk, heard;
        if (state.MeetingStatus)
            for (const auto& line : match->meeting.Talk())
                if (!line.isGhost || self().isDead) talk.push_back(line.speaker->card.RoleName + ": " + line.words.In(me->language));
        if (const auto* lines = battle()->ChatMgr().GetMeetingChatList())
            for (const auto& line : *lines)
                if (!line->m_isSys) heard.push_back(line->m_playerData.RoleName + ": " + line->m_content);
        if (state.MeetingStatus < NORMAL_TYPE_STATE_MEETING_END) Same("talk", heard, talk);
        if (state.MeetingStatus != NORMAL_TYPE_STATE_VOTE) return;
        for (const auto& avatar : match->avatars) {
            // Sets, because the order in which votes reached a returning client does not matter.
            std::set<std::uint32_t> voters;
            for (const CSVotePlayerInfo& vote : state.UsedPlayerList())
                if (static_cast<std::uint32_t>(vote.VoteUin) == avatar->Uin()) voters.insert(static_cast<std::uint32_t>(vote.Uin));
            const auto seen = meeting.GetPlayerVoteList(avatar->Uin());
            Same("votes for " + avatar->card.RoleName, std::set(seen.begin(), seen.end()), voters);
            // Reached only if he voted for somebody, so an abstention is not compared here.
            if (voters.contains(me->uin)) Same("own vote", meeting.CurSelectTargetVote(), avatar->Uin());
        }
    }

    void CompareTasks() {
        // Each entry holds id, state and progress. As lists are compared, a task in another place
        // counts as a difference too.
        std::vector<std::array<std::int32_t, 3>> shown, dealt;
        const TaskSys& tasks = battle()->TaskSys();
        for (const auto& task : tasks.GetTaskDataByNpcID(ResDef::TASK_TYPE_NORMAL))
            shown.push_back({static_cast<std::int32_t>(task->TaskID()), task->GetTaskState(), task->GetCurProgress()});
        for (const CSTaskEntry& task : self().tasks) dealt.push_back({static_cast<std::int32_t>(task.TaskID), task.State, task.Progress});
        Same("tasks", shown, dealt);
        const auto places = match->tasks.RepairPlaces();
        Same("repair", tasks.GetNpcIdList(ResDef::TASK_TYPE_URGENT), std::vector(places.begin(), places.end()));
    }

    void CompareButtons() {
        const std::string screen = "BattleMainUI/";
        const bool isWolf = self().IsWolf(), isHidden = self().burrow != 0, isDead = self().isDead;
        Same("button: strike", IsShown(screen + "m_btnKill"), isWolf);
        // There is no condition on being alive, since a wolf's ghost may go on with sabotage.
        Same("button: sabotage", IsShown(screen + "m_tfSabotage/BattleMainSabotageBtn"), isWolf && !isHidden);
        Same("ways out of the burrow", IsShown(screen + "m_itemPipelineArrowPage"), isHidden);
        const bool hasTasks = std::ranges::any_of(self().tasks, [](const auto& task) { return task.State != TASK_STATE_FINISH; });
        // A villager's ghost does not see repairs. Wolves see them dead or alive.
        const bool seesRepair = !match->tasks.RepairPlaces().empty() && (isWolf || !isDead);
        // Without a repair the hint is for the dead: a wolf's ghost has it at any time, a
        // villager's until his last task is finished. A living player then has none.
        Same("hint", IsShown(screen + "m_textHint"), seesRepair || (isDead && (isWolf || hasTasks)));
        if (!isWolf || isDead) return Same("wait on the strike's button", IsShown(screen + "m_btnKill/m_goKillCD"), false);
        // The wait stands still inside a burrow, so the two sides are compared only outside.
        if (!isHidden) Near("wait for the strike", battle()->KillMgr().GetCDLeftTime(), server::Kills::SecondsLeft(self()), 2);
    }

    // ---- what happens meanwhile

    void BeginMatch() {
        const std::uint32_t other = server::Villagers()[0].Uin;
        // The upper bound of RandomInt is excluded, so this is 0 or 1: in about half of the
        // matches the player is a wolf himself.
        const std::uint32_t second = RandomInt(0, 2) ? me->uin : server::Villagers()[1].Uin;
        server.world.Of<server::Rooms>().Leave(server.world, me->uin);
        StartMatch({.wolves = {other, second}, .startSeconds = 0, .villagersAct = true});
    }
    // `choice` must not be empty, or the index lies outside it. With three entries the index is 0,
    // 1 or 2.
    template <class T> static T& Any(std::vector<T>& choice) {
        return choice[static_cast<std::size_t>(RandomInt(0, static_cast<std::int32_t>(choice.size())))];
    }

    // Something that the player could do now, or a friend of his.
    void Act() {
        match->Hear(self());
        auto things = match->plan.Things();
        // The die is cast anew for each thing: a place of work stays with a chance of two in
        // three, a burrow with one in three, and other things never. The list can come out empty,
        // which is checked before Any() is called.
        std::erase_if(things, [&](const auto& thing) { return thing.row->NpcFuncType != (RandomInt(0, 3) ? ResDef::MissionFunc : ResDef::SwapFunc); });
        if (match->meeting.IsOn()) {
            match->Say(self(), std::string("I saw nobody ") + std::to_string(RandomInt(0, 100)), CS_BATTLE_CHAT_TYPE_MEETING);
            // Two votes in three go to a random player, who may be dead or the voter himself; the
            // third is an abstention.
            if (match->meeting.IsVoting() && self().Lives()) match->meeting.Vote(self(), RandomInt(0, 3) ? Any(match->avatars)->Uin() : 0);
            return;
        }
        if (things.empty() || !match->IsRunning()) return;
        const server::MapPlan::Thing& thing = Any(things);
        // Whoever is in a burrow comes out first and does nothing else this turn; placing him
        // elsewhere below would part him from his burrow.
        if (self().burrow) return match->kills.UseBurrow(self(), self().burrow);
        match->Place(self(), thing.at, {1, 0});
        if (thing.row->NpcFuncType == ResDef::SwapFunc) {
            if (self().IsWolf() && self().Lives()) match->kills.UseBurrow(self(), thing.row->NpcId);
        } else if (self().IsWolf() && RandomInt(0, 2)) {
            // A wolf's ghost gets here as well. The event may not be allowed at the moment; the
            // attempt is made all the same.
            auto events = EventCfgMgr::Instance().GetMapAllEventCfgs(match->plan.mapId);
            match->sabotage.Start(self(), Any(events)->EventID);
        } else {
            // Goes through a copy, because doing a task may change the list. It ends with the
            // first task that succeeds.
            for (const CSTaskEntry& task : std::vector(self().tasks))
                if (task.ActiveNpcCount && match->tasks.Do(self(), task.TaskID, task.ActiveNpcID[0])) break;
        }
        // One turn in thirty somebody leaves, while more than five villagers live. Numbers 0 and 1
        // are spared, as they may be the wolves.
        if (RandomInt(0, 30) == 0 && match->Living(CS_PLAYER_SIDE_CIVILIAN) > 5) match->Leave(villager(static_cast<std::size_t>(RandomInt(2, 9))));
    }
    void Play(double seconds) {
        // One action opens each stretch of two seconds: 5 s mean three actions, followed by 2, 2
        // and 1 s.
        for (; seconds > 0; seconds -= 2) {
            Act();
            Run(std::min(seconds, 2.0), kFrame);
        }
    }

    // The player is out of reach; if he `restarts`, his client knows nothing afterwards. False: the match is over.
    bool Lose(double seconds, bool restarts) {
        // The match may end and be destroyed during the wait, so from here on it is looked up by
        // its id instead of through `match`.
        const std::uint32_t id = match->id;
        const server::Rooms& rooms = server.world.Of<server::Rooms>();
        for (int i = 0; i < 3; ++i) {  // no heartbeat waits for its answer
            engine::Loop::Instance().Frame(0);
            server.Poll();
        }
        // Set before the connection closes, so that an immediate attempt to log in again does not
        // slip through. They hold until they are cleared after the wait.
        server.switches.only = CSLoginRoomReq::kCmd;
        server.switches.close = true;
        if (const auto connection = me->match.lock()) connection->Close();
        if (restarts) BattleSys::Instance().LeaveRoom();
        constexpr double kResult = 40;  // everybody is sent home after a minute of it
        double hasResult = 0;
        for (double left = seconds; left > 0; left -= 1) {
            Run(std::min(left, 1.0), kFrame);
            const server::Match* running = server.world.Of<server::Matches>().Find(id);
            // Adds one for each step that ends with the result showing; a match that is gone adds
            // nothing.
            hasResult += running && running->phase == CS_ROOM_STATUS_FINISH;
        }
        server.switches = {};
        // With more than 40 of the 60 s used up, everybody could be sent home during the return or
        // the looks after it, so the match counts as over.
        if (hasResult > kResult) return false;
        if (restarts) {
            if (!rooms.Match(id)) return false;
            BattleSys::Instance().StartEnterRoom(server::Rooms::EntranceOf(server.world, id, *rooms.Match(id)));
        }
        // He has up to 30 s. The match is looked up before self() is asked, because self() belongs
        // to it.
        for (int i = 0; i < 300; ++i) {
            if (!server.world.Of<server::Matches>().Find(id) || !BattleSys::Instance().CurrBattleRoom()) return false;
            // The server and the client must both have him on the map; one of them alone may be
            // ahead of the other.
            if (self().isOnMap && IsOnMap()) return true;
            if (IsShown("Tip_NetDisconn")) test::Click("Tip_NetDisconn/m_goContanier/m_btnReconnect");
            Run(0.1, kFrame);
        }
        ADD_FAILURE() << "he does not come back";
        return false;
    }

    // What stays, however long one waits.
    Differences WhatLasts() {
        constexpr double kPatience = 8, kLook = 0.5;
        const std::uint32_t id = match->id;
        Run(kLook, kFrame);
        const auto isGone = [&] { return !server.world.Of<server::Matches>().Find(id); };
        // `match` would point to something destroyed, so it is cleared, which also tells the test
        // to begin a new one.
        if (isGone()) return match = nullptr, Differences{};
        // Later looks only take away. If the first finds "clock" and "alarm" and the second just
        // "alarm", "clock" is dropped for good, even if it differs again later. There are up to 16
        // further looks, and the text kept is that of the first.
        Differences lasting = Compare();
        for (double waited = 0; waited < kPatience && !lasting.empty(); waited += kLook) {
            Run(kLook, kFrame);
            if (isGone()) return match = nullptr, Differences{};
            const Differences now = Compare();
            std::erase_if(lasting, [&](const auto& difference) { return !now.contains(difference.first); });
        }
        return lasting;
    }
};

TEST_F(ReturnTest, ShowsThePresent) {
    const char* wanted = std::getenv("LOSSES");
    // Without LOSSES there are 8 losses of at most 30 s; with it, as many as it says, of up to 90
    // s. Text that is no number gives 0 and no loss at all.
    const int losses = wanted ? std::atoi(wanted) : 8;
    const float longest = wanted ? 90 : 30;
    int restarts = 0, matches = 0, different = 0;
    match = nullptr;
    for (int i = 1; i <= losses; ++i) {
        if (!match) {
            BeginMatch();
            ASSERT_TRUE(match);
            ++matches;
        }
        Play(RandomFloat(1, 20));
        const bool isRestart = RandomInt(0, 4) == 0;
        const double seconds = RandomFloat(1, longest);
        restarts += isRestart;
        const bool isBack = Lose(seconds, isRestart);
        const Differences lasting = isBack ? WhatLasts() : Differences{};
        different += !lasting.empty();
        // self() needs a match; WhatLasts() returns an empty list whenever it clears `match`, so
        // the loop is not entered then.
        for (const auto& [what, how] : lasting)
            ADD_FAILURE() << "loss " << i << " of " << seconds << " s" << (isRestart ? ", started again, " : ", ")
                          << (self().IsWolf() ? "a wolf: " : "a villager: ") << what << ": " << how;
        // A match that still runs takes the next loss too, so differences can pile up over several
        // returns. Otherwise both sides leave it, and the next round begins another.
        if (isBack && match && match->IsRunning()) continue;
        BattleSys::Instance().LeaveRoom();
        server::Matches::LeaveAll(*me);
        Run(0.5, kFrame);
        match = nullptr;
    }
    if (wanted) std::printf("%d losses in %d matches, %d of them by a new start: %d left a difference that lasts\n", losses, matches, restarts, different);
}

// Both connections were gone when the match began, and only the lobby's finds its way back by itself.
TEST_F(ReturnTest, WhoNeverCameInIsFetchedWithTheLobby) {
    constexpr std::uint16_t kNobody = 1;
    test::ExpectLog("retry connect battle");
    server::Rooms& rooms = server.world.Of<server::Rooms>();
    const std::uint32_t id = rooms.StartTestMatch(server.world, server::PublicCard(*me));
    const BattleRoomInfo entrance = server::Rooms::EntranceOf(server.world, id, *rooms.Match(id));
    BattleRoomInfo unreachable = entrance;
    unreachable.SvrAddr.SvrPort = kNobody;
    BattleSys::Instance().StartEnterRoom(unreachable);
    for (int i = 0; i < 100 && !IsShown("Tip_NetDisconn"); ++i) Run(0.1);
    ASSERT_TRUE(IsShown("Tip_NetDisconn"));
    // The proper entrance is put back before the lobby closes, so that the way back through the
    // lobby finds a match that answers.
    BattleSys::Instance().CurrBattleRoom()->m_enterParam = entrance;
    me->lobby.lock()->Close();
    for (int i = 0; i < 200 && !IsOnMap(); ++i) Run(0.1);
    EXPECT_TRUE(IsOnMap());
}

TEST_F(ReturnTest, WhoCannotLeaveYetPlaysOn) {
    StartMatch();
    // Keeps the lobby's login from succeeding, so the request to give up is made while the lobby
    // is out of reach.
    server.switches.only = CSActLoginReq::kCmd;
    server.switches.close = true;
    me->lobby.lock()->Close();
    Run(1);
    MatchNetMgr::Instance().RequestGiveupBattleRoom();
    Run(1);
    EXPECT_TRUE(server::Matches::Of(*me)) << "and waits in no match that has forgotten him";
    server.switches = {};
    // The same request is repeated only after the lobby has been entered again; now client and
    // server must both let go of the match.
    for (int i = 0; i < 200 && !GameClient::Instance().IsEntered(); ++i) Run(0.1);
    MatchNetMgr::Instance().RequestGiveupBattleRoom();
    Run(1);
    EXPECT_FALSE(BattleSys::Instance().CurrBattleRoom() || server::Matches::Of(*me));
}

}  // namespace
