// Small operations on actors.
#pragma once
#include "GameActor.h"

namespace engine {
// A declaration is enough, as the header only names a reference to it.
class Collider2D;
}

class ActorHelper {
public:
    using Actor = engine::Ref<GameActor>;
    static constexpr std::int32_t MinSortingOrder = -30000;

    static ActorStateID GetCurrState(Actor actor) { return actor->CurrState(); }
    // True when the actor is in the Move state at the end, whether it was there before or got
    // there through this call. False for no actor.
    static bool TryMoveState(Actor actor, bool logFail);

    // Without player data nothing is shown and neither handler is called.
    static void ShowConfirmUICostDiamond(std::int32_t currencyType, std::uint32_t num, engine::Handler<> confirmAction, engine::Handler<> closeAction);
    // False without player data, and then no tip appears even with `showTip`.
    static bool CheckCurrencyEnough(std::int32_t currencyType, std::uint32_t need, bool showTip);
    static bool CheckItemEnough(std::uint32_t itemId, std::uint32_t need, bool showTip);
    static std::uint32_t GetItemNum(std::uint32_t itemId);
    static bool CheckCanChangeName(bool showTips);

    // A default-constructed colour when the actor has no model config.
    static engine::Color GetHighLightColor(Actor actor);
    static engine::Color GetOutlineColor(Actor actor);
    static engine::Color GetReportOutlineColor();

    // One candidate of the search for the nearest. `target` and `minDistSqrt` are the best so far.
    static void CheckActorDistance(Actor& target, float& minDistSqrt, float& distanceSqrt, float visionSqr, Actor controllActor, Actor actor,
                                   bool checkCollider);
    // Whether something between the two blocks the sight.
    static bool CheckActorRayCast2D(Actor controllActor, Actor actor);

    static void RefreshCtrlActorVisible();
    static void CheckCtrlPlayerGateCollider();
    // The actor whose bound node stands above the collider, or none.
    static Actor GetOwnActor(engine::Ref<engine::Collider2D> c);

    static void PlayerDoorSound(Actor actor);
    static void PlayerOwlSound(Actor actor);
};
