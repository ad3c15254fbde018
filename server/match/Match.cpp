#include "server/match/Match.h"

#include <algorithm>

#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/Random.h"
#include "protocol/Account.h"
#include "protocol/Chat.h"
#include "protocol/RoomLogin.h"
#include "resources/ParamConfigMgr.h"
#include "server/Career.h"
#include "server/Greeting.h"

namespace server {

using namespace net;
using engine::Vec2;

namespace {

constexpr double kTick = 0.1, kIdle = 120;
constexpr std::uint32_t kFirstGid = 1;
constexpr std::int32_t kWolves = 2;

// Messages about actors hold a fixed number of them.
class ActorList {
public:
    explicit ActorList(const Avatar& to) : m_to(to) {}
    ~ActorList() { Flush(); }
    void Add(const CSMapActorData& actor) {
        m_view.ActorData[static_cast<std::size_t>(m_view.ActorCnt++)] = actor;
        if (static_cast<std::size_t>(m_view.ActorCnt) == m_view.ActorData.size()) Flush();
    }

private:
    void Flush() {
        if (m_view.ActorCnt) Match::Tell(m_to, m_view);
        m_view.ActorCnt = 0;
    }
    const Avatar& m_to;
    CSMapNotifyActorEnterView m_view;
};

// Whose lobby was cut off when the match ended finds his rewards in the result all the same.
const Greeting rewards([](Player& player) {
    const Match* match = Matches::Of(player);
    if (match && match->phase == CS_ROOM_STATUS_FINISH) player.Send(match->Find(player.uin)->earned);
});

}  // namespace

Match::Match(World& world, std::uint32_t id, const Room& room)
    : world(world), id(id), rules(world.Of<MatchRules>()), plan(room.MapID), settings(room.UserParam), matchType(room.MatchType) {
    const std::int32_t hero = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::PlayerDefaultResID);
    for (const CSRoomPlayerEntry& member : room.Members()) {
        auto avatar = std::make_unique<Avatar>();
        avatar->card = member.PlayerBaseData;
        if (avatar->card.FashionID == 0) avatar->card.FashionID = hero;
        avatar->gid = kFirstGid + static_cast<std::uint32_t>(avatars.size());
        avatar->color = static_cast<std::int32_t>(avatars.size()) + 1;
        avatar->at = plan.Birth(avatars.size());
        avatar->player = world.Find(avatar->Uin());
        avatars.push_back(std::move(avatar));
    }
}

double Match::Time() { return engine::Clock::RealtimeSinceStartup(); }

Avatar* Match::Find(std::uint32_t uin) const {
    const auto found = std::ranges::find(avatars, uin, [](const auto& avatar) { return avatar->Uin(); });
    return found == avatars.end() ? nullptr : found->get();
}
Avatar* Match::FindActor(std::uint32_t gid) const {
    const auto found = std::ranges::find(avatars, gid, [](const auto& avatar) { return avatar->gid; });
    return found == avatars.end() ? nullptr : found->get();
}
int Match::Living(std::int32_t side) const {
    return static_cast<int>(std::ranges::count_if(avatars, [=](const auto& avatar) { return avatar->Lives() && avatar->side == side; }));
}

// ---- in and out

void Match::Enter(Avatar& avatar) {
    const bool isFirst = std::ranges::none_of(avatars, &Avatar::isOnMap);
    if (phase == CS_ROOM_STATUS_WAIT_PLAYER && isFirst) m_phaseSince = Time();  // loading takes nothing off the wait
    avatar.isOnMap = true;
    Tell(avatar, Status(false));  // whoever comes back remembers the beginning, and would see his role again
    Tell(avatar, CSMapNotifyEnterMapScene{.MapObjID = id});
    TellPlayers();  // to the others too: he is back. First who they are, then their actors
    ShowThings(avatar);
    for (const auto& [thing, mode] : m_npcModes) Tell(avatar, ModeOf(thing, mode));
    sabotage.Show(avatar);
    if (IsRunning()) tasks.Show(avatar);
    else TellCards();
    Tell(avatar, PlayersAsSeenBy(avatar));  // again: his screen goes by his figure and his tasks, too
    meeting.Show(avatar);
    if (phase == CS_ROOM_STATUS_FINISH) return Tell(avatar, m_result);
    if (avatar.IsWolf()) Tell(avatar, CSNotifyPlayerClock{.ClockType = 1, .LeftTime = Kills::SecondsLeft(avatar)});
}

void Match::Lose(Avatar& avatar) {
    constexpr double kPicture = 5;
    if (Time() < avatar.sawRoleAt + kPicture) avatar.sawRoleAt = 0;  // not long enough
    avatar.isOnMap = avatar.isRunning = false;
    tasks.LetGo(avatar);
    TellPlayers();
}

// Who has put his phone away keeps every vote waiting, and his tasks undone.
void Match::Await(Avatar& avatar) {
    constexpr std::int32_t kLastWait = 60, kTooLong = 7;
    if (!avatar.player || !avatar.Lives()) return;
    if (meeting.IsOn()) {  // he is asked again after it
        avatar.idle = std::min(avatar.idle, kIdle - kTick);
        return;
    }
    const double before = std::exchange(avatar.idle, avatar.idle + kTick);
    if (before < kIdle && avatar.idle >= kIdle) Tell(avatar, CSNotifyPlayerLongNotMove{.KickTime = kLastWait});
    if (avatar.idle < kIdle + kLastWait) return;
    Tell(avatar, CSLogoutRoomRes{.GameReason = kTooLong});
    Leave(avatar);
    world.Of<Rooms>().LeaveMatch(world, avatar.Uin());
}

void Match::Hear(Avatar& avatar) {
    if (std::exchange(avatar.idle, 0) >= kIdle) Tell(avatar, CSNotifyPlayerLongNotMove{});
}

void Match::ShowRole(Avatar& avatar) {
    if (!avatar.isOnMap) return;
    avatar.sawRoleAt = Time();
    Tell(avatar, Status(true));
}

void Match::ShowThings(const Avatar& avatar) const {
    ActorList list(avatar);
    for (const MapPlan::Thing& thing : plan.Things()) {
        const float angle = thing.facing * engine::kDegrees;
        CSMapActorData actor{.ActorGID = static_cast<std::uint32_t>(thing.row->NpcId), .ActorResId = thing.row->NpcId, .ActorType = CS_ACTOR_NPC};
        actor.MoveData.CurTrans = {.Pos = {thing.at.x, thing.at.y, 0}, .Forward = {std::cos(angle), std::sin(angle)}};
        actor.ActorDetail.NpcData.NpcMode = NpcMode(thing);
        list.Add(actor);
    }
    for (const auto& other : avatars)  // behind the burrows: who sits in one sees where it leads
        if (!other->hasLeft) list.Add(ActorOf(*other));
    for (const Kills::Body& body : kills.Bodies()) list.Add(kills.ActorOf(body));

    // Whoever comes back remembers more.
    CSMapNotifyActorLeaveView gone;
    const auto leaves = [&](std::uint32_t gid) { gone.ActorGID[static_cast<std::size_t>(gone.ActorCnt++)] = gid; };
    for (const auto& other : avatars)
        if (other->hasLeft) leaves(other->gid);
    std::ranges::for_each(kills.BodiesGone(), leaves);
    if (gone.ActorCnt) Tell(avatar, gone);
}

void Match::Leave(Avatar& avatar) {
    if (std::exchange(avatar.hasLeft, true)) return;
    avatar.isOnMap = false;
    tasks.Forget(avatar);
    if (IsRunning() && avatar.player && !avatar.isDead) LeaveMatchEarly(*avatar.player, matchType);
    Tell(CSNotifyPlayerLeaveRoom{.Uin = avatar.Uin(), .RoleName = avatar.card.RoleName});
    CSMapNotifyActorLeaveView view{.ActorCnt = 1};
    view.ActorGID[0] = avatar.gid;
    Tell(view);
    TellPlayers();
    meeting.CheckVotes();
    CheckEnd();
}

// ---- the phases

void Match::Tick() {
    for (const auto& avatar : avatars)
        if (avatar->player && avatar->isOnMap && avatar->player->match.expired()) Lose(*avatar);
    if (phase == CS_ROOM_STATUS_WAIT_PLAYER) {
        const bool someoneIsThere = std::ranges::any_of(avatars, &Avatar::isOnMap);
        if (someoneIsThere && SecondsToBegin() <= 0) Begin();
    } else if (IsRunning()) {
        for (const auto& avatar : avatars)  // who came later
            if (!avatar->sawRoleAt && !meeting.IsOn()) ShowRole(*avatar);
        for (const auto& avatar : avatars)
            if (rules.villagersAct && IsRunning()) Await(*avatar);
        meeting.Tick();
        if (m_checksAt && Time() >= m_checksAt) {
            m_checksAt = 0;
            CheckEnd();
        }
        if (IsRunning()) sabotage.Tick();
        if (IsRunning() && !meeting.IsOn()) tasks.Pretend();
        if (IsRunning() && rules.villagersAct) minds.Tick(kTick);
    }
}

double Match::SecondsToBegin() const { return m_phaseSince + (rules.startSeconds >= 0 ? rules.startSeconds : plan.StartTime()) - Time(); }

std::int32_t Match::WolfCount() const { return settings.WolfCnt ? settings.WolfCnt : kWolves; }

bool Match::ChooseWolf(Avatar& avatar) {
    const auto chosen = std::ranges::count_if(avatars, [](const auto& other) { return other->wantsWolf; });
    if (phase != CS_ROOM_STATUS_WAIT_PLAYER || avatar.wantsWolf || chosen >= WolfCount()) return false;
    avatar.wantsWolf = true;
    TellCards();
    return true;
}
void Match::TellCards() const {
    const auto chosen = std::ranges::count_if(avatars, [](const auto& avatar) { return avatar->wantsWolf; });
    Tell(CSNotifyUseBattleSideCard{.WolfCardCnt = static_cast<std::int32_t>(chosen), .WolfCardMaxCnt = WolfCount()});
}

bool Match::SetTimeLeft(std::int32_t seconds) {
    if (IsRunning()) return meeting.SetTimeLeft(seconds);
    if (phase != CS_ROOM_STATUS_WAIT_PLAYER) return false;
    m_phaseSince += seconds - SecondsToBegin();
    TellStatus();
    return true;
}

void Match::Begin() {
    constexpr std::uint32_t kClock = 1;
    std::vector<std::uint32_t> wolves = rules.wolves;
    const auto number = static_cast<std::size_t>(WolfCount());
    if (rules.wolves.empty())
        for (const auto& avatar : avatars)
            if (avatar->wantsWolf) wolves.push_back(avatar->Uin());
    while (rules.wolves.empty() && wolves.size() < std::min(number, avatars.size())) {
        const std::uint32_t uin = avatars[static_cast<std::size_t>(engine::RandomInt(0, static_cast<std::int32_t>(avatars.size())))]->Uin();
        if (std::ranges::find(wolves, uin) == wolves.end()) wolves.push_back(uin);
    }
    for (const auto& avatar : avatars) avatar->side = std::ranges::find(wolves, avatar->Uin()) == wolves.end() ? CS_PLAYER_SIDE_CIVILIAN : CS_PLAYER_SIDE_WOLF;
    phase = CS_ROOM_STATUS_START_BATTLE;
    m_phaseSince = Time();
    TellPlayers();
    for (const auto& avatar : avatars) ShowRole(*avatar);
    kills.StartClock(kClock, ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::StartBattleKillCD));
    meeting.Begin();
    tasks.Deal();
    minds.Begin();
}

std::pair<std::int32_t, std::int32_t> Match::Outcome() const {
    const int wolves = Living(CS_PLAYER_SIDE_WOLF), villagers = Living(CS_PLAYER_SIDE_CIVILIAN);
    if (wolves == 0) return {CS_PLAYER_SIDE_CIVILIAN, BATTLE_FIN_ALL_WOLF_DIED};
    if (wolves >= villagers) return {CS_PLAYER_SIDE_WOLF, BATTLE_FIN_WOLF_EXCEED_CIVIL};
    if (tasks.AllDone()) return {CS_PLAYER_SIDE_CIVILIAN, BATTLE_FIN_ALL_TASK_FIN};
    return {};
}

void Match::CheckEnd(double seconds) {
    if (seconds > 0) m_checksAt = Time() + seconds;
    else if (IsRunning() && !meeting.IsOn() && IsDecided()) End(Outcome().first, Outcome().second);
}

// What the side was there for: knock-outs and sabotages, or tasks and votes; and the victory.
float Match::Score(const Avatar& avatar) const {
    const std::int32_t deeds = avatar.IsWolf() ? 2 * avatar.kills + avatar.sabotages : tasks.Score(avatar).FinTaskNum + 2 * avatar.votesRight;
    return static_cast<float>(deeds + (avatar.side == m_winner ? 2 : 0));
}

void Match::End(std::int32_t winner, std::int32_t reason) {
    if (!IsRunning()) return;
    constexpr double kResult = 60;
    constexpr std::int32_t kMatchOver = 16;
    phase = CS_ROOM_STATUS_FINISH;
    m_phaseSince = Time();
    m_winner = winner;
    sabotage.Calm();  // no alarm rings through the result
    TellStatus();
    CSBattleEndNotify result{.WinSide = static_cast<std::uint8_t>(winner), .WinReason = reason};
    const Avatar* best = nullptr;
    for (const auto& avatar : avatars)
        if (avatar->side == winner && !avatar->hasLeft && (!best || Score(*avatar) > Score(*best))) best = avatar.get();
    for (const auto& avatar : avatars) {
        CSBattlePlayerData& data = result.PlayerList[static_cast<std::size_t>(result.PlayerNum++)] = PlayerData(*avatar, avatar->side);
        data.Score = Score(*avatar);
        data.IsMvp = avatar.get() == best;
        data.DetailData.WolfData.TriggleEventNum = avatar->sabotages;
    }
    Tell(m_result = result);
    for (const auto& avatar : avatars) {
        if (!avatar->player || avatar->hasLeft) continue;
        avatar->earned = FinishMatch(
            *avatar->player, {.matchType = matchType,
                              .isWolf = avatar->IsWolf(),
                              .hasWon = avatar->side == winner,
                              .rightVotes = avatar->votesRight,
                              .tasks = static_cast<std::int32_t>(std::ranges::count(avatar->tasks, std::int32_t{TASK_STATE_FINISH}, &CSTaskEntry::State)),
                              .meetings = avatar->meetings});
        avatar->player->Send(avatar->earned);
    }
    world.Of<Rooms>().EndMatch(world, id);
    world.After(kResult, [matches = &world.Of<Matches>(), id = id] {
        Match* match = matches->Find(id);
        if (!match) return;
        match->Tell(CSLogoutRoomRes{.GameReason = kMatchOver});
        match->phase = CS_ROOM_STATUS_WAIT_FREE;
    });
}

bool Match::IsOver() const {
    return phase == CS_ROOM_STATUS_WAIT_FREE ||
           (phase != CS_ROOM_STATUS_WAIT_PLAYER && std::ranges::none_of(avatars, [](const auto& avatar) { return avatar->player && !avatar->hasLeft; }));
}

// ---- what the clients hear

CSBattleNotifyRoomStatus Match::Status(bool justBegun) const {
    const auto elapsed = static_cast<std::int32_t>(Time() - m_phaseSince);
    CSBattleStatusData status{.LevelStatus = phase, .LevelStatusElapseTime = justBegun ? 0 : std::max(elapsed, 1), .RoomTime = World::Now()};
    if (phase == CS_ROOM_STATUS_WAIT_PLAYER) status.LevelStatusLeftTime = static_cast<std::int32_t>(std::ceil(std::max(SecondsToBegin(), 0.0)));
    else status.PlayTime = elapsed;
    return {.RoomID = static_cast<std::int32_t>(id), .BattleStatusData = status};
}
void Match::TellStatus() const { Tell(Status(false)); }

CSBattlePlayerData Match::PlayerData(const Avatar& avatar, std::int32_t side) const {
    CSBattlePlayerData data{.UinInfo = {avatar.Uin()},
                            .RoleBaseShowData = avatar.card,
                            .ActorResId = avatar.card.FashionID,
                            .BattleSide = static_cast<std::uint8_t>(side),
                            .Color = avatar.color,
                            .IsDied = avatar.isDead,
                            .LaunchUrgentMeetingNum = avatar.urgentMeetings,
                            .IsLeaveRoom = avatar.hasLeft,
                            .IsOffline = avatar.player && !avatar.isOnMap && !avatar.hasLeft};
    data.DetailData.WolfData = {.KillNum = avatar.kills};
    data.DetailData.CivilianData = tasks.Score(avatar);
    return data;
}

// A villager knows nobody's side but the own: the names of known wolves are red.
CSBattleNotifyPlayerData Match::PlayersAsSeenBy(const Avatar& viewer) const {
    // Those who are out, too: else the task bar, with a part for each villager, would tell whom a vote has hit.
    const auto wolves = static_cast<std::int32_t>(std::ranges::count_if(avatars, &Avatar::IsWolf));
    CSBattleNotifyPlayerData players{.RoomID = static_cast<std::int32_t>(id), .WolfCnt = wolves};
    for (const auto& avatar : avatars) {
        const bool known = viewer.IsWolf() || avatar.get() == &viewer;
        players.AllPlayerData.PlayerData[static_cast<std::size_t>(players.AllPlayerData.PlayerCount++)] =
            PlayerData(*avatar, known ? avatar->side : CS_PLAYER_SIDE_NONE);
    }
    return players;
}
void Match::TellPlayers() const {
    for (const auto& avatar : avatars)
        if (avatar->isOnMap) Tell(*avatar, PlayersAsSeenBy(*avatar));
}

CSMapMoveData Match::MoveData(const Avatar& avatar) {
    CSMapMoveData data{.CurTrans = {.Pos = {avatar.at.x, avatar.at.y, 0}, .Forward = {avatar.forward.x, avatar.forward.y}}};
    data.MoveType = avatar.isRunning ? CS_ACTOR_MOVE_DIR : CS_ACTOR_MOVE_NONE;
    data.MoveDetail.MoveDir.MoveDir = {avatar.forward.x, avatar.forward.y, 0};
    return data;
}
void Match::Say(const Avatar& avatar, const Said& words, std::int32_t chatType) {
    const bool isGhost = IsRunning() && avatar.isDead;
    for (const auto& other : avatars)
        if (!isGhost || other->isDead) SayTo(*other, avatar, words, chatType);
    if (chatType == CS_BATTLE_CHAT_TYPE_MEETING) meeting.Remember(avatar, words);
}
void Match::SayTo(const Avatar& listener, const Avatar& speaker, const Said& words, std::int32_t chatType) {
    if (!listener.player) return;
    Tell(listener, CSNotifyBattleChat{.ChatItemData = {.Sender = speaker.card, .Text = words.In(listener.player->language), .ChatType = chatType}});
}

void Match::TellMove(const Avatar& avatar) const { Tell(CSMapNotifyMoveData{.ActorGID = avatar.gid, .MoveData = MoveData(avatar)}, &avatar); }

void Match::Place(Avatar& avatar, Vec2 at, Vec2 forward) {
    avatar.at = at;
    avatar.forward = forward;
    avatar.isRunning = avatar.isAtWork = false;
    avatar.movedAt = Time();
    Tell(CSNotifyMapActorTransfer{.ActorGID = avatar.gid, .MoveData = MoveData(avatar)});
}

bool Match::Follow(Avatar& avatar, Vec2 at) {
    constexpr float kLate = 6;  // seconds for which the network may have kept his steps
    const float speed = 1.2f * ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::ActorMoveSpeed), way = Length(at - avatar.at);
    avatar.breath = std::min(avatar.breath + speed * static_cast<float>(Time() - std::exchange(avatar.breathAt, Time())), speed * kLate);
    if (way > avatar.breath) {
        Place(avatar, avatar.at, avatar.forward);
        return false;
    }
    avatar.breath -= way;
    if (way > 0) avatar.movedAt = Time();
    avatar.at = at;
    return true;
}

void Match::Gather() {
    Vec2 middle;
    for (std::size_t seat = 0; seat < avatars.size(); ++seat) middle = middle + plan.Birth(seat) * (1 / static_cast<float>(avatars.size()));
    for (std::size_t seat = 0; seat < avatars.size(); ++seat) {
        const Vec2 at = plan.Birth(seat), inwards = middle - at;
        if (!avatars[seat]->hasLeft) Place(*avatars[seat], at, inwards * (1 / std::max(Length(inwards), 0.01f)));
    }
}

CSMapActorData Match::ActorOf(const Avatar& avatar) const {
    CSMapActorData actor{.Name = avatar.card.RoleName,
                         .ActorGID = avatar.gid,
                         .ActorResId = avatar.card.FashionID,
                         .HostUin = avatar.Uin(),
                         .OwnUin = avatar.Uin(),
                         .MoveData = MoveData(avatar),
                         .HaveRunData = 1,
                         .ActorType = CS_ACTOR_HERO};
    actor.RunData.BaseData = {.IsDied = avatar.isDead, .IsHidden = avatar.burrow != 0, .CurrentPipeNpcId = avatar.burrow};
    actor.ActorDetail.HeroData = {.Sex = avatar.card.Sex, .Color = avatar.color, .HasPetData = avatar.card.PetID != 0, .PetData = {avatar.card.PetID}};
    return actor;
}

bool Match::IsNear(const Avatar& avatar, Vec2 place) {
    constexpr float kReach = 4;  // the client measures exactly
    return Length(avatar.at - place) <= kReach;
}
bool Match::IsNear(const Avatar& avatar, std::int32_t npcId) const {
    const MapPlan::Thing* thing = plan.Find(npcId);
    return thing && IsNear(avatar, thing->at);
}

std::int32_t Match::NpcMode(const MapPlan::Thing& thing) const {
    const auto mode = m_npcModes.find(thing.row->NpcId);
    return mode == m_npcModes.end() ? thing.row->DefaultModeID : mode->second;
}
CSMapNotifyActorDataChange Match::ModeOf(std::int32_t npcId, std::int32_t mode) {
    constexpr std::uint16_t kModeKey = 2;
    CSMapNotifyActorDataChange change{.ActorGID = static_cast<std::uint32_t>(npcId)};
    change.KvData.ItemCnt = 1;
    change.KvData.KvItem[0].Type = kModeKey;
    change.KvData.KvItem[0].Value.IntVal = mode;
    return change;
}

void Match::SetNpcMode(std::int32_t npcId, std::int32_t mode) {
    m_npcModes[npcId] = mode;
    Tell(ModeOf(npcId, mode));
}

// ---- all matches

Match* Matches::Find(std::uint32_t id) const {
    const auto found = m_matches.find(id);
    return found == m_matches.end() ? nullptr : found->second.get();
}

Match* Matches::Of(const Player& player) {
    for (const auto& [id, match] : player.world.Of<Matches>().m_matches)
        if (const Avatar* avatar = match->Find(player.uin); avatar && !avatar->hasLeft) return match.get();
    return nullptr;
}
void Matches::LeaveAll(const Player& player, std::uint32_t butNot) {
    for (const auto& [id, match] : player.world.Of<Matches>().m_matches)
        if (Avatar* avatar = match->Find(player.uin); avatar && id != butNot) match->Leave(*avatar);
}

Match* Matches::Open(World& world, std::uint32_t id) {
    if (Match* running = Find(id)) return running;
    const Room* room = world.Of<Rooms>().Match(id);
    if (!room) return nullptr;
    m_matches[id] = std::make_unique<Match>(world, id, *room);
    world.After(kTick, [this, &world, id] { Tick(world, id); });
    return Find(id);
}

void Matches::Tick(World& world, std::uint32_t id) {
    Match* match = Find(id);
    engine::Guard("a match", [&] { match->Tick(); });
    if (match->IsOver()) m_matches.erase(id);
    else world.After(kTick, [this, &world, id] { Tick(world, id); });
}

}  // namespace server
