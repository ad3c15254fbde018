/*
 * Answers each LoadSkillDisp request with null, whatever string it gets.
 */
#pragma once
#include "core/DDirectCaller.h"

class DirectCallerImp : public IDirectCaller {
public:
    engine::Ref<engine::Ending> LoadSkillDisp(std::string) override { return nullptr; }
};
