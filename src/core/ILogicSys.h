// A logic system: a part of the game that the main object starts, steps and ends, in the order of registration.
#pragma once
#include <string_view>

#include "Singleton.h"
#include "engine/Life.h"

class ILogicSys {
public:
    virtual ~ILogicSys() = default;
    virtual std::string_view ClassName() const = 0;

    virtual bool OnInit() { return true; }  // false: leave it out
    virtual void OnDestroy() {}
    virtual void OnStart() {}
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnRoleLogout() {}
    virtual void OnApplicationPause(bool /*pause*/) {}
};

template <class T> class BaseLogicSys : public ILogicSys, public Singleton<T> {
public:
    std::string_view ClassName() const override { return engine::ClassName<T>(); }
};
