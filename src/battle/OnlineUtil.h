// How often moves are told, and how the wire writes them.
#pragma once
#include <cmath>

#include "ActorTypes.h"
#include "protocol/Map.h"

struct OnlineConfig {
    static constexpr float MoveMinDistance = 0.1f;              // standing: told again only from farther away
    static constexpr float MoveSameDirDelayTime = 0.2f;         // seconds between two tellings of the same run
    static constexpr float MoveSameDirThresholdDotVal = 0.98f;  // cosine of the turn that makes it another run
};

struct OnlinePackUtil {
    // Other clients' numbers: what is none would spread through every sum.
    static bool IsFinite(const net::CSMapMoveData& data) {
        const net::CSMapTransform& at = data.CurTrans;
        bool finite = std::isfinite(at.Pos.x) && std::isfinite(at.Pos.y) && std::isfinite(at.Forward.x) && std::isfinite(at.Forward.y);
        if (data.MoveType == net::CS_ACTOR_MOVE_DIR)
            finite = finite && std::isfinite(data.MoveDetail.MoveDir.MoveDir.x) && std::isfinite(data.MoveDetail.MoveDir.MoveDir.y);
        return finite;
    }
    static VyxVector2 NetConvDir(const net::CSMapVector2& data) {
        VyxVector2 dir;
        dir.Set(data.x, data.y);
        if (dir.sqrMagnitude() <= 0.0001f) dir.Set(1, 0);
        return dir;
    }
    static ActorType ConvCsActorType(std::int32_t csType) {
        return csType >= net::CS_ACTOR_HERO && csType <= net::CS_ACTOR_PET ? static_cast<ActorType>(csType + 1) : ActorType::eActorNone;
    }
};
