// Calls into code that a program brings besides the game.
#pragma once
#include <string>

#include "BaseClsTemplate.h"
#include "engine/Life.h"

class IDirectCaller {
public:
    virtual ~IDirectCaller() = default;
    // How a skill looks, by the path of its description. None: this program knows no such thing.
    virtual engine::Ref<engine::Ending> LoadSkillDisp(std::string resPath) = 0;
};

class DDirectCaller : public BaseClsTemplate<IDirectCaller> {
public:
    static engine::Ref<engine::Ending> LoadSkillDisp(const std::string& resPath) { return Call(&IDirectCaller::LoadSkillDisp, resPath); }
};
