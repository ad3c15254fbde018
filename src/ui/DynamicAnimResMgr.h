// Clips that single models bring along, kept for the whole run.
#pragma once
#include <map>
#include <string>

#include "core/Singleton.h"
#include "engine/AnimatorController.h"

class DynamicAnimResMgr : public Singleton<DynamicAnimResMgr> {
public:
    // None without such a resource, which is the rule, and for one that has no animator.
    std::shared_ptr<engine::AnimatorController> LoadRes(const std::string& resPath);

private:
    std::map<std::string, std::shared_ptr<engine::AnimatorController>> m_anims;
};
