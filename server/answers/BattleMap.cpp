// What players do on the map of a match: run, strike, use burrows, work, break things.
#include "protocol/Map.h"

#include <array>

#include "engine/Math.h"
#include "protocol/Tasks.h"
#include "server/Answer.h"
#include "server/match/Match.h"

namespace server {
namespace {

using namespace net;

// Takes what players do on the map, checks it against the server's own picture of the match, and
// hands it to the parts of Match that carry it out. Matches::With supplies the match and the
// avatar. Handlers that report a result put this refusal into it first and clear it on success, so
// each early return leaves the refusal standing. Moves, and the holding and letting go of things,
// are dropped silently when they do not fit.
constexpr std::int32_t kTextNotNow = 20901436;

// All numbers of a movement, which the others' clients count with.
bool IsSound(const CSMapMoveData& move) {
    // The limit itself is already too far: 9999.5 passes, 10000 and -10000 do not, and neither
    // does infinity.
    constexpr float kFar = 10000;
    const auto& [place, forward] = move.CurTrans;
    const CSMapVector3 &stands = move.MoveDetail.MoveNone.MoveDir, &runs = move.MoveDetail.MoveDir.MoveDir;
    // Both the standing and the running direction are checked, whichever MoveType says, because
    // the whole record is passed on to others.
    return move.MoveType <= CS_ACTOR_MOVE_DIR &&
           std::ranges::all_of(std::array{place.x, place.y, place.z, forward.x, forward.y, stands.x, stands.y, stands.z, runs.x, runs.y, runs.z},
                               [](float number) { return std::abs(number) < kFar; });  // not so for what is no number
}

Answer move([](Player& player, const CSMapSyncMoveDataReq& request) {
    Matches::With(player, [&](Match& match, Avatar& avatar) {
        const CSMapTransform& trans = request.MoveData.CurTrans;
        // A player moves his own avatar and no other. During a meeting or inside a burrow the
        // avatar stays where it is.
        if (request.ActorGID != avatar.gid || !IsSound(request.MoveData) || match.meeting.IsOn() || avatar.burrow) return;
        // When Follow turns the place down, the heading and the running state stay as they were
        // and nobody hears of the move.
        if (!match.Follow(avatar, {trans.Pos.x, trans.Pos.y})) return;
        avatar.forward = {trans.Forward.x, trans.Forward.y};
        avatar.isRunning = request.MoveData.MoveType == CS_ACTOR_MOVE_DIR;
        // Running ends the work that starting a mini game began. A move without running leaves it
        // as it is.
        avatar.isAtWork = avatar.isAtWork && !avatar.isRunning;
        match.Tell(CSMapNotifyMoveData{.ActorGID = avatar.gid, .MoveData = request.MoveData}, &avatar);
    });
});

Answer kill([](Player& player, const CSWolfKillCivilianReq& request, CSWolfKillCivilianRes& reply) {
    reply.Result.Ret = kTextNotNow;
    Matches::With(player, [&](Match& match, Avatar& wolf) {
        Avatar* victim = match.FindActor(request.TargetActorGID);
        // Zero from Refusal means the kill is allowed. With an unknown victim the refusal from
        // above stays, so the next line cannot reach a null pointer.
        if (victim) reply.Result.Ret = match.kills.Refusal(wolf, *victim);
        if (!reply.Result.Ret) match.kills.Kill(wolf, *victim);
        // Read after the kill, so it holds the time as the kill left it. It is filled in after a
        // refusal too.
        reply.LeftTime = static_cast<std::uint32_t>(Kills::SecondsLeft(wolf));
    });
});

Answer burrow([](Player& player, const CSWolfUsePipeReq& request, CSWolfUsePipeRes& reply) {
    reply.Result.Ret = kTextNotNow;
    Matches::With(player, [&](Match& match, Avatar& wolf) {
        // From inside a burrow the way must lead from the present one to the wanted one. From
        // outside there is no present one, so the wanted id is paired with itself and the wolf
        // must stand near it.
        const bool leads = wolf.burrow ? match.plan.AreJoined(wolf.burrow, request.NpcID)
                                       : match.plan.AreJoined(request.NpcID, request.NpcID) && match.IsNear(wolf, request.NpcID);
        if (!match.IsRunning() || match.meeting.IsOn() || !wolf.Lives() || !wolf.IsWolf() || !leads) return;
        reply.Result.Ret = 0;
        match.kills.UseBurrow(wolf, request.NpcID);
    });
});

Answer sabotage([](Player& player, const CSTriggleEventReq& request, CSTriggleEventRes& reply) {
    reply.Result.Ret = kTextNotNow;
    Matches::With(player, [&](Match& match, Avatar& wolf) {
        if (match.sabotage.Start(wolf, request.EventID)) reply.Result.Ret = 0;
    });
});

// ---- tasks

Answer taskDone([](Player& player, const CSTaskCompleteReq& request, CSTaskCompleteRes& reply) {
    reply.Result.Ret = kTextNotNow;
    Matches::With(player, [&](Match& match, Avatar& avatar) {
        const auto npcId = static_cast<std::int32_t>(request.NpcID);
        // Do comes last because it is the step that changes something: it is not reached when the
        // match is not running or the avatar is too far away.
        if (match.IsRunning() && match.IsNear(avatar, npcId) && match.tasks.Do(avatar, request.TaskID, npcId)) reply.Result.Ret = 0;
    });
});

Answer start([](Player& player, const CSStartMiniGameReq& request, CSStartMiniGameRes& reply) {
    reply.Result.Ret = kTextNotNow;
    Matches::With(player, [&](Match& match, Avatar& avatar) {
        const auto npcId = static_cast<std::int32_t>(request.NpcID);
        if (!match.IsRunning() || match.meeting.IsOn() || !match.IsNear(avatar, npcId) || !match.tasks.MayStart(avatar, npcId)) return;
        reply.Result.Ret = 0;
        // Stays set until the avatar runs, as far as the moves above are concerned.
        avatar.isAtWork = true;
        match.tasks.TakeLetters(avatar, npcId);
    });
});
// Closing a mini game lets go as releasing does, so what was held does not stay held when the
// window shuts first.
Answer end([](Player& player, const CSEndMiniGameReq&, CSEndMiniGameRes&) {
    Matches::With(player, [](Match& match, Avatar& avatar) { match.tasks.LetGo(avatar); });
});

Answer press([](Player& player, const CSPressMiniGameReq& request, CSPressMiniGameRes&) {
    Matches::With(player, [&](Match& match, Avatar& avatar) {
        const auto npcId = static_cast<std::int32_t>(request.NpcID);
        const MapPlan::Thing* thing = match.plan.Find(npcId);
        const bool isMirror = thing && thing->row->NpcFuncType == ResDef::CheckCameraFunc;  // whichever he looks into, the first one glows
        // An id that is not on the map gives no mirror, and then nearness decides. A mirror may be
        // used from afar.
        if (match.IsRunning() && !match.meeting.IsOn() && (isMirror || match.IsNear(avatar, npcId))) match.tasks.Hold(avatar, npcId);
    });
});
// Asks for no place and no state of the match, so letting go also works once a meeting has begun.
Answer release([](Player& player, const CSReleaseMiniGameReq&, CSReleaseMiniGameRes&) {
    Matches::With(player, [](Match& match, Avatar& avatar) { match.tasks.LetGo(avatar); });
});

}  // namespace
}  // namespace server
