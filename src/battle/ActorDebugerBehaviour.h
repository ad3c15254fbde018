// Texts by component and key, for developers who look at actors.
#pragma once
#include <list>
#include <string>

#include "engine/Component.h"
#include "engine/Event.h"

struct ActorCmptDebugKeyInfo {
    std::string m_name, val;
};

struct ActorCmptDebugInfo {
    std::string m_name;  // of the component
    std::list<ActorCmptDebugKeyInfo> m_info;
};

class ActorDebugerBehaviour : public engine::Component {
public:
    // Made when it is missing. Stays where it is until it is removed.
    ActorCmptDebugInfo& AddDebugCmpt(const std::string& cmptName) { return Find(m_cmptInfo, cmptName); }
    void RmvDebugCmpt(const std::string& cmptName) {
        m_cmptInfo.remove_if([&](const ActorCmptDebugInfo& info) { return info.m_name == cmptName; });
    }
    void SetDebugInfo(const std::string& cmptName, const std::string& key, std::string val) { Find(AddDebugCmpt(cmptName).m_info, key).val = std::move(val); }

    std::list<ActorCmptDebugInfo> m_cmptInfo;
    engine::Event<> m_onGizmosSelect, m_onGizmos;  // for an editor of scenes

private:
    template <class T> static T& Find(std::list<T>& entries, const std::string& name) {
        for (T& entry : entries)
            if (entry.m_name == name) return entry;
        return entries.emplace_back(T{name, {}});
    }
};
