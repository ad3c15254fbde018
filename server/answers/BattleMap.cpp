// What players do on the map of a match: run, strike, use burrows, work, break things.
#include "protocol/Map.h"

#include "engine/Math.h"
#include "protocol/Tasks.h"
#include "server/Answer.h"
#include "server/match/Match.h"

namespace server {
namespace {

using namespace net;

constexpr std::int32_t kTextNotNow = 20090015;

Answer move([](Player& player, const CSMapSyncMoveDataReq& request) {
    Matches::With(player, [&](Match& match, Avatar& avatar) {
        const CSMapTransform& trans = request.MoveData.CurTrans;
        if (request.ActorGID != avatar.gid || !std::isfinite(trans.Pos.x) || !std::isfinite(trans.Pos.y)) return;
        avatar.at = {trans.Pos.x, trans.Pos.y};
        avatar.forward = {trans.Forward.x, trans.Forward.y};
        avatar.isRunning = request.MoveData.MoveType == CS_ACTOR_MOVE_DIR;
        match.Tell(CSMapNotifyMoveData{.ActorGID = avatar.gid, .MoveData = request.MoveData}, &avatar);
    });
});

Answer kill([](Player& player, const CSWolfKillCivilianReq& request, CSWolfKillCivilianRes& reply) {
    reply.Result.Ret = kTextNotNow;
    Matches::With(player, [&](Match& match, Avatar& wolf) {
        Avatar* victim = match.FindActor(request.TargetActorGID);
        if (victim) reply.Result.Ret = match.kills.Refusal(wolf, *victim);
        if (!reply.Result.Ret) match.kills.Kill(wolf, *victim);
        reply.LeftTime = static_cast<std::uint32_t>(std::max(wolf.mayKillAt - Match::Time(), 0.0));
    });
});

Answer burrow([](Player& player, const CSWolfUsePipeReq& request, CSWolfUsePipeRes& reply) {
    reply.Result.Ret = kTextNotNow;
    Matches::With(player, [&](Match& match, Avatar& wolf) {
        if (!match.IsRunning() || match.meeting.IsOn() || !wolf.Lives() || !wolf.IsWolf()) return;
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
        if (match.IsRunning() && match.tasks.Do(avatar, request.TaskID, static_cast<std::int32_t>(request.NpcID))) reply.Result.Ret = 0;
    });
});

Answer start([](Player& player, const CSStartMiniGameReq& request, CSStartMiniGameRes& reply) {
    reply.Result.Ret = kTextNotNow;
    Matches::With(player, [&](Match& match, Avatar& avatar) {
        const auto npcId = static_cast<std::int32_t>(request.NpcID);
        if (!match.IsRunning() || match.meeting.IsOn() || !match.tasks.MayStart(avatar, npcId)) return;
        reply.Result.Ret = 0;
        match.tasks.TakeLetters(avatar, npcId);
    });
});
Answer end([](Player& player, const CSEndMiniGameReq&, CSEndMiniGameRes&) {
    Matches::With(player, [](Match& match, Avatar& avatar) { match.tasks.LetGo(avatar); });
});

Answer press([](Player& player, const CSPressMiniGameReq& request, CSPressMiniGameRes&) {
    Matches::With(player, [&](Match& match, Avatar& avatar) { match.tasks.Hold(avatar, static_cast<std::int32_t>(request.NpcID)); });
});
Answer release([](Player& player, const CSReleaseMiniGameReq&, CSReleaseMiniGameRes&) {
    Matches::With(player, [](Match& match, Avatar& avatar) { match.tasks.LetGo(avatar); });
});

}  // namespace
}  // namespace server
