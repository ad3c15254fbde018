/*
 * Deals tasks to the avatars, moves them on step by step and runs the shared repair of an urgent
 * sabotage. Refresh derives state and places from Progress, so it must follow a change of
 * Progress. Do serves an avatar's own tasks and the repair; Hold and LetGo keep m_held, through
 * which several players together can finish a repair step. A finished repair goes from StepRepair
 * to Sabotage and comes back through StopRepair, which empties m_repair. m_total and m_done count
 * the villagers' tasks only.
 */
#include "server/match/Tasks.h"

#include <algorithm>

#include "engine/Random.h"
#include "resources/ResBinUtil.h"
#include "server/match/Match.h"

namespace server {

using namespace net;

namespace {

// One table for each row type, read at first use and kept, so references into it stay good.
template <class Row> const TableList<Row>& Rows() {
    static const TableList<Row> rows = ResBinUtil::ReadResBin<Row>().value();
    return rows;
}

engine::Ref<const ResDef::TaskConfig> ConfigOf(const CSTaskEntry& task) {
    // Needs a TaskID that the table holds.
    return *std::ranges::find(Rows<ResDef::TaskConfig>(), task.TaskID, [](const auto& row) { return row->TaskID; });
}

// None where there is no mini-game.
engine::Ref<const ResDef::MiniGameBaseCfg> GameAt(const MapPlan& plan, std::int32_t npcId) {
    const MapPlan::Thing* thing = plan.Find(npcId);
    const auto& games = Rows<ResDef::MiniGameBaseCfg>();
    const auto game = std::ranges::find_if(games, [=](const auto& row) { return thing && row->GameID == thing->row->MiniGameID; });
    return game == games.end() ? nullptr : *game;
}

bool IsDone(const CSTaskEntry& task) { return task.State == TASK_STATE_FINISH; }
// Where its next step is done.
std::span<const std::int32_t> Places(const CSTaskEntry& task) { return task.UsedActiveNpcID(); }
bool IsAt(const CSTaskEntry& task, std::int32_t npcId) { return std::ranges::find(Places(task), npcId) != Places(task).end(); }

}  // namespace

// Where its next step is done.
void Tasks::Refresh(CSTaskEntry& task) {
    // Cleared first, so that a finished task offers no place and cannot be stepped again.
    task.ActiveNpcCount = 0;
    if (task.Progress >= static_cast<std::int32_t>(ConfigOf(task)->TotalProgress)) {
        task.State = TASK_STATE_FINISH;
        return;
    }
    task.State = task.Progress ? TASK_STATE_PROGRESS : TASK_STATE_ACCEPT;
    for (const auto& npc : Rows<ResDef::NpcBaseConfig>()) {
        const auto& param = npc->NpcFuncParam;
        // param[1] and param[2] bound the progress at which the NPC serves, both included: with 0
        // and 1 it serves at progress 0 and 1 but not at 2.
        if (npc->NpcFuncType == ResDef::MissionFunc && param[0] == static_cast<std::int32_t>(task.TaskID) && param[1] <= task.Progress &&
            task.Progress <= param[2])
            task.ActiveNpcID[static_cast<std::size_t>(task.ActiveNpcCount++)] = npc->NpcId;
    }
}

void Tasks::Deal() {
    constexpr std::size_t kEach = 5;
    const auto& wanted = m_match.rules.tasks;
    const auto isWanted = [&](std::uint32_t task) { return wanted.empty() || std::ranges::find(wanted, task) != wanted.end(); };
    for (const auto& avatar : m_match.avatars) {
        if (avatar->hasLeft) continue;
        // All fitting tasks come in first, then random ones are struck out until five are left, so
        // no row is dealt twice to one avatar and the order of the table stays.
        std::vector<CSTaskEntry> choice;
        for (const auto& row : Rows<ResDef::TaskConfig>())
            if (row->MapID == m_match.plan.mapId && row->Type == ResDef::TASK_TYPE_NORMAL && isWanted(row->TaskID)) choice.push_back({.TaskID = row->TaskID});
        while (choice.size() > kEach) choice.erase(choice.begin() + engine::RandomInt(0, static_cast<std::int32_t>(choice.size())));
        for (CSTaskEntry& task : choice) {
            task.AcceptTime = World::Now();
            Refresh(task);
        }
        avatar->tasks = std::move(choice);
        // Wolves get tasks as well, but these do not count towards the total. It is added to here,
        // not set, so Deal is meant to run once a match.
        if (!avatar->IsWolf()) m_total += static_cast<std::int32_t>(avatar->tasks.size());
    }
    ShowAll();
}

void Tasks::Forget(const Avatar& avatar) {
    LetGo(avatar);
    // With 5 tasks of which 2 are done the total falls by 3; the 2 stay in both m_total and
    // m_done. The list itself is kept, so a second call for the same avatar would subtract again.
    const auto undone = static_cast<std::int32_t>(avatar.tasks.size()) - static_cast<std::int32_t>(std::ranges::count_if(avatar.tasks, IsDone));
    if (avatar.IsWolf() || undone == 0) return;
    m_total -= undone;
    TellProgress();
}

bool Tasks::MayStart(const Avatar& avatar, std::int32_t npcId) const {
    return IsAt(m_repair, npcId) || std::ranges::any_of(avatar.tasks, [=](const CSTaskEntry& task) { return IsAt(task, npcId); });
}

bool Tasks::Do(Avatar& avatar, std::uint32_t taskId, std::int32_t npcId) {
    const auto stepAt = [=](const CSTaskEntry& task) { return task.TaskID == taskId && IsAt(task, npcId); };
    if (stepAt(m_repair)) {
        StepRepair();
        return true;
    }
    const auto task = std::ranges::find_if(avatar.tasks, stepAt);
    if (task == avatar.tasks.end()) return false;
    task->Progress += static_cast<std::int32_t>(ConfigOf(*task)->AddProgress);
    task->LastCompleteTime = World::Now();
    Refresh(*task);
    // Counted once for each task, since a finished one no longer has a place for stepAt to find.
    if (IsDone(*task) && !avatar.IsWolf()) ++m_done;
    if (const auto game = GameAt(m_match.plan, npcId)) ChangeThings(npcId, &ResDef::MiniGameBaseCfg::FinGameChangeBindNpcMode, game->FinGameModeLastTime);
    Show(avatar);
    TellProgress();
    m_match.CheckEnd();
    return true;
}

// ---- things that change while somebody plays

void Tasks::ChangeThings(std::int32_t npcId, Mode mode, std::int32_t seconds) {
    const auto game = GameAt(m_match.plan, npcId);
    // A mode of 0 in the table means that nothing changes.
    if (!game || game.Get()->*mode == 0) return;
    for (const std::int32_t thing : game->GameBindNpcList) {
        if (!m_match.plan.Find(thing)) continue;
        m_match.SetNpcMode(thing, game.Get()->*mode);
        if (seconds == 0) continue;
        // The timer keeps the match's id instead of this object, because the match may be gone
        // when it fires.
        m_match.world.After(seconds, [&world = m_match.world, id = m_match.id, thing] {
            if (Match* match = world.Of<Matches>().Find(id)) match->SetNpcMode(thing, match->plan.Find(thing)->row->DefaultModeID);
        });
    }
}

bool Tasks::IsHeld(std::int32_t npcId) const {
    return std::ranges::any_of(m_held, [=](const auto& held) { return held.second == npcId; });
}

bool Tasks::Holds(const Avatar& avatar, std::int32_t npcId) const {
    const auto held = m_held.find(avatar.Uin());
    return held != m_held.end() && (npcId == 0 || held->second == npcId);
}

void Tasks::Hold(const Avatar& avatar, std::int32_t npcId) {
    // Holding the same thing again must not press it or step the repair a second time.
    if (Holds(avatar, npcId)) return;
    LetGo(avatar);
    m_held[avatar.Uin()] = npcId;
    ChangeThings(npcId, &ResDef::MiniGameBaseCfg::PressGameChangeBindNpcMode);
    // A player holds one thing at a time, so two plates need two players.
    if (Places(m_repair).size() > 1 && std::ranges::all_of(Places(m_repair), [this](std::int32_t plate) { return IsHeld(plate); })) StepRepair();
}

void Tasks::LetGo(const Avatar& avatar) {
    const auto held = m_held.find(avatar.Uin());
    if (held == m_held.end()) return;
    const std::int32_t npcId = held->second;
    // Erased before IsHeld asks, so that only other players keep the thing pressed.
    m_held.erase(held);
    if (!IsHeld(npcId)) ChangeThings(npcId, &ResDef::MiniGameBaseCfg::ReleaseGameChangeBindNpcMode);
}

// ---- repairs

std::span<const std::int32_t> Tasks::RepairPlaces() const { return Places(m_repair); }

bool Tasks::Repair(const Avatar& avatar, std::int32_t npcId) {
    if (!IsAt(m_repair, npcId)) return false;
    if (Places(m_repair).size() > 1) Hold(avatar, npcId);
    else StepRepair();
    // A finished repair has been emptied by now, so this gives false; plates that still wait for
    // others give true.
    return IsAt(m_repair, npcId);
}

void Tasks::TakeLetters(Avatar& avatar, std::int32_t npcId) {
    const auto game = GameAt(m_match.plan, npcId);
    const auto task = std::ranges::find_if(avatar.tasks, [=](const CSTaskEntry& entry) { return IsAt(entry, npcId); });
    if (game && game->GameType == ResDef::TakeLetter && task != avatar.tasks.end()) Do(avatar, task->TaskID, npcId);
}

void Tasks::Pretend() {
    constexpr double kWhile = 5;
    constexpr float kReach = 1.5f;
    for (const auto& avatar : m_match.avatars) {
        if (!avatar->player || !avatar->IsWolf() || avatar->hasLeft || avatar->isRunning || avatar->burrow || Match::Time() < avatar->movedAt + kWhile)
            continue;
        // Do rewrites the progress and places of the tasks, so the loop runs over a copy. Setting
        // movedAt restarts the five seconds.
        for (const CSTaskEntry& task : std::vector(avatar->tasks))
            for (const std::int32_t place : Places(task))
                if (Length(m_match.plan.Find(place)->at - avatar->at) <= kReach && Do(*avatar, task.TaskID, place)) avatar->movedAt = Match::Time();
    }
}

void Tasks::StartRepair(std::int32_t taskId, std::int32_t eventId) {
    m_repair = {.TaskID = static_cast<std::uint32_t>(taskId), .EventID = eventId, .AcceptTime = World::Now()};
    Refresh(m_repair);
    ShowAll();
}

void Tasks::StepRepair() {
    m_repair.Progress += static_cast<std::int32_t>(ConfigOf(m_repair)->AddProgress);
    Refresh(m_repair);
    if (IsDone(m_repair)) m_match.sabotage.Repaired();
    else ShowAll();
}

void Tasks::StopRepair() {
    m_repair = {};
    // Avatars without a player let go here; a player holds on until LetGo is called for him.
    for (const auto& avatar : m_match.avatars)
        if (!avatar->player) LetGo(*avatar);
    ShowAll();
}

// ---- what the players see

void Tasks::Show(const Avatar& avatar) const {
    CSTaskNotify notify;
    if (m_repair.TaskID) notify.TaskList[notify.TaskNum++] = m_repair;
    for (const CSTaskEntry& task : avatar.tasks) notify.TaskList[notify.TaskNum++] = task;
    Match::Tell(avatar, notify);
    // Sends the count last told, so that it does not give away progress which TellProgress holds
    // back.
    Match::Tell(avatar, CSTaskProgressNotify{.RoomTotalTask = m_total, .RoomFinTask = m_toldDone});
}
void Tasks::TellProgress(bool atMeeting) {
    constexpr int kAtOnce = 1, kAtMeetings = 2;
    // Type 1 passes at both kinds of call, 2 only at meetings, 3 and above never.
    if (m_match.settings.TaskProgressRefreshType > (atMeeting ? kAtMeetings : kAtOnce)) return;
    m_toldDone = m_done;
    m_match.Tell(CSTaskProgressNotify{.RoomTotalTask = m_total, .RoomFinTask = m_toldDone});
}
void Tasks::ShowAll() const {
    for (const auto& avatar : m_match.avatars) Show(*avatar);
}

CSBattleCivilianData Tasks::Score(const Avatar& avatar) const {
    // The share of right votes stays 0 while the match runs, and also without votes, where it
    // would divide by zero. 3 right of 4 give 0.75.
    return {.FinTaskNum = static_cast<std::int32_t>(std::ranges::count_if(avatar.tasks, IsDone)),
            .TaskTotalNum = static_cast<std::int32_t>(avatar.tasks.size()),
            .VoteSuccRate = m_match.IsRunning() || !avatar.votes ? 0 : static_cast<float>(avatar.votesRight) / static_cast<float>(avatar.votes)};
}

}  // namespace server
