// A component that exists once, on a hidden node that survives every scene. Once ended it is never made again.
#pragma once
#include <algorithm>
#include <string>

#include "engine/Node.h"

class UBehhaviourRoot {
public:
    static engine::Ref<engine::Node> GetRootGo();
};

template <class T> class BBehaviourSingleton : public engine::Component {
public:
    // Looks for a host node of the type's name below the root before making one, so a component
    // already sitting there is taken over.
    static engine::Ref<T> Instance() {
        if (!sHaveInstanced) {
            engine::Ref<engine::Node> root = UBehhaviourRoot::GetRootGo();
            std::string name = HostName(engine::FullClassName<T>());
            engine::Ref<engine::Node> host = root->Find(name);
            if (!host) host = engine::Node::Create(name, root);
            // Set before the component is added: if its set-up calls Instance() again, it gets the
            // still empty sInstance instead of starting over.
            sHaveInstanced = true;
            sInstance = host->GetOrAdd<T>();
        }
        return sInstance;
    }
    // Asks without making the component, unlike Instance().
    static bool HasInstance() { return static_cast<bool>(sInstance); }

private:
    static std::string HostName(std::string_view type) {  // "_net.GameClient"
        std::string name = "_" + std::string(type);
        for (std::size_t at; (at = name.find("::")) != name.npos;) name.replace(at, 2, ".");
        return name;
    }
    static inline bool sHaveInstanced = false;
    static inline engine::Ref<T> sInstance;
};
