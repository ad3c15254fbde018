// The game's numeric parameters.
#pragma once
#include <cstdint>

#include "core/Singleton.h"

enum class FuncIdDef : std::int32_t {
    GameClientHeatBeatDurTime = 605,
    GameClientHeatBeatRetryCount = 606,
    GameClientAutoReconnectCount = 607,
    GameClientMsgTimeout = 608,
};

class ParamConfigMgr : public Singleton<ParamConfigMgr> {
public:
    float GetFloatParam(FuncIdDef paramID) const {
        return paramID == FuncIdDef::GameClientHeatBeatDurTime || paramID == FuncIdDef::GameClientMsgTimeout ? 5.0f : 2.0f;
    }
    std::int32_t GetIntParam(FuncIdDef paramID) const { return static_cast<std::int32_t>(GetFloatParam(paramID)); }
};
