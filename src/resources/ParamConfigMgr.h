// The game's numeric parameters, by the ids of `FuncIdDef`. One that the table does not hold is 0.
#pragma once
#include <unordered_map>

#include "core/Singleton.h"
#include "resources/Params.h"

using ResDef::FuncIdDef;

// Reads its table when it is made: not to be touched before tables can be read.
class ParamConfigMgr : public Singleton<ParamConfigMgr> {
public:
    ParamConfigMgr();
    float GetFloatParam(std::int32_t paramID) const;
    std::int32_t GetIntParam(std::int32_t paramID) const;  // without its fraction

private:
    std::unordered_map<std::int32_t, float> m_dictVal;
};
