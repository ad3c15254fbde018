/*
 * Judges and carries out strikes, keeps the bodies they leave, and moves wolves in and out of
 * burrows. Kill tests nothing itself, so Refusal has to be asked first. A strike restarts the
 * wolf's clock, adds a body, shows it to the match and only then marks the victim dead and checks
 * for the end. Body gids count upwards and are not reused after ClearBodies, which is how
 * BodiesGone can tell which ones have vanished.
 */
#include <algorithm>

#include "resources/ParamConfigMgr.h"
#include "server/match/Match.h"

namespace server {

using namespace net;
using engine::Vec2;

double Kills::CoolDown() const {
    // A setting of 0 counts as unset and falls back to the configured value.
    return m_match.settings.WolfKillCD ? m_match.settings.WolfKillCD : ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::KillCD);
}

// Rounded up, so 7.2 seconds are told as 8 and a wolf is not told 0 while time remains; a moment
// already past gives 0.
std::int32_t Kills::SecondsLeft(const Avatar& wolf) { return static_cast<std::int32_t>(std::ceil(std::max(wolf.mayKillAt - Match::Time(), 0.0))); }

void Kills::StartClock(std::uint32_t type, double seconds) {
    for (const auto& avatar : m_match.avatars) {
        if (!avatar->IsWolf()) continue;
        avatar->mayKillAt = Match::Time() + seconds;
        Match::Tell(*avatar, CSNotifyPlayerClock{.ClockType = type, .LeftTime = SecondsLeft(*avatar)});
    }
}

std::int32_t Kills::Refusal(const Avatar& wolf, const Avatar& victim) const {
    constexpr std::int32_t kTextNotNow = 20901436;
    constexpr float kReach = 5;   // the client measures exactly; this one only sees where both were a moment ago
    constexpr double kClock = 2;  // and it counts whole seconds, of a clock that is told in whole seconds
    // Only a wolf with a player gets this allowance: with mayKillAt at 100, a player may strike
    // from 98, a villager from 100.
    const double early = wolf.player ? kClock : 0;
    const bool may = m_match.IsRunning() && !m_match.meeting.IsOn() && wolf.Lives() && wolf.IsWolf() && !wolf.burrow && victim.Lives() && !victim.IsWolf() &&
                     Match::Time() + early >= wolf.mayKillAt && Length(wolf.at - victim.at) <= kReach;
    return may ? 0 : kTextNotNow;
}

void Kills::Kill(Avatar& wolf, Avatar& victim) {
    constexpr double kLastLook = 1.5;  // the winning strike is seen too
    // Counted from now, not from the old mark: a strike accepted at 98 instead of 100, with a
    // cooldown of 30, allows the next at 128.
    wolf.mayKillAt = Match::Time() + CoolDown();
    ++wolf.kills;
    m_match.Tell(CSNotifyWolfKillCivilian{.CasterActorGID = wolf.gid, .TargetActorGID = victim.gid});
    // The body copies the place but only points to the victim, so the avatar has to outlive its
    // body.
    m_bodies.push_back({++m_lastBody, &victim, victim.at});
    CSMapNotifyActorEnterView view{.ActorCnt = 1};
    view.ActorData[0] = ActorOf(m_bodies.back());
    m_match.Tell(view);
    Die(victim);

    CSBattleNotifyBattleRunData run;
    for (const auto& avatar : m_match.avatars)
        run.BattleRunData.JoinPlayerData[static_cast<std::size_t>(run.BattleRunData.JoinPlayerCnt++)] = {.UinInfo = {avatar->Uin()},
                                                                                                         .KillCount = avatar->kills};
    m_match.Tell(run);
    m_match.minds.Witness(wolf, victim);
    m_match.CheckEnd(kLastLook);
}

// Leaves no body behind; Kill adds that itself before it calls this.
void Kills::Die(Avatar& avatar) {
    avatar.isDead = true;
    avatar.isRunning = false;
    m_match.tasks.LetGo(avatar);
    m_match.TellPlayers();
}

// ---- bodies

const Kills::Body* Kills::FindBody(std::uint32_t gid) const {
    const auto found = std::ranges::find(m_bodies, gid, &Body::gid);
    return found == m_bodies.end() ? nullptr : &*found;
}

CSMapActorData Kills::ActorOf(const Body& body) const {
    CSMapActorData actor = m_match.ActorOf(*body.who);
    actor.ActorGID = body.gid;
    actor.ActorType = CS_ACTOR_NPC;
    actor.MoveData.CurTrans.Pos = {body.at.x, body.at.y, 0};
    actor.HaveRunData = 0;
    const CSDiedBodyNpcDetailData dead{
        .Name = actor.Name, .ActorResId = actor.ActorResId, .Color = body.who->color, .Sex = body.who->card.Sex, .OwnUin = body.who->Uin()};
    actor.ActorDetail.NpcData = {.HasDiedBodyData = 1, .DiedBodyData = dead};
    // Replaced only after the victim's own ActorResId has gone into the body's details above;
    // earlier, that look would be lost.
    actor.ActorResId = m_match.plan.BodyNpcId();
    actor.HostUin = actor.OwnUin = 0;
    return actor;
}

std::vector<std::uint32_t> Kills::BodiesGone() const {
    constexpr std::uint32_t kFirst = 5001;
    std::vector<std::uint32_t> gone;
    // After bodies 5001 to 5003 are cleared and 5004 falls, this gives 5001, 5002 and 5003. The
    // first gid has to stay one above the starting value of m_lastBody.
    for (std::uint32_t gid = kFirst; gid <= m_lastBody; ++gid)
        if (!FindBody(gid)) gone.push_back(gid);
    return gone;
}

void Kills::ClearBodies() {
    if (m_bodies.empty()) return;
    CSMapNotifyActorLeaveView view;
    for (const Body& body : m_bodies) view.ActorGID[static_cast<std::size_t>(view.ActorCnt++)] = body.gid;
    m_match.Tell(view);
    m_bodies.clear();
}

// ---- burrows

void Kills::UseBurrow(Avatar& wolf, std::int32_t npcId) {
    const MapPlan::Thing* burrow = m_match.plan.Find(npcId);
    if (!burrow) return;
    // The wolf's state decides, not npcId: one who sits in burrow 12 and names 15 comes out at 15.
    const bool enters = !wolf.burrow;
    wolf.burrow = enters ? npcId : 0;
    wolf.at = burrow->at;
    wolf.isRunning = false;
    m_match.Tell(CSNotifyWolfUsePipe{.ActorGID = wolf.gid, .IsEnter = enters, .TargetNpcID = npcId, .Tranform = Match::MoveData(wolf).CurTrans});
}

void Kills::LeaveBurrows() {
    for (const auto& avatar : m_match.avatars)
        if (avatar->burrow) UseBurrow(*avatar, avatar->burrow);
}

}  // namespace server
