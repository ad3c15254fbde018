// Starts and steps the behaviour singletons.
#pragma once
#include <vector>

#include "ILogicSys.h"

class BaseBehaviourSingleton {
public:
    virtual ~BaseBehaviourSingleton() = default;
    virtual std::string_view ClassName() const = 0;

    // Runs before the singleton is registered, thus ahead of Start.
    virtual void Awake() {}
    // Asked once, right after Start, so the answer must be settled by then.
    virtual bool IsHaveLateUpdate() { return false; }
    virtual void Start() {}
    virtual void Update() {}
    virtual void LateUpdate() {}
    virtual void OnDestroy() {}  // of those with a late update only
};

class BehaviourSingleSystem : public BaseLogicSys<BehaviourSingleSystem> {
public:
    void RegSingleton(BaseBehaviourSingleton& inst);

    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnDestroy() override;

private:
    // m_listStart holds those still waiting for Start; m_listInst keeps all of them, to catch a
    // second registration.
    std::vector<BaseBehaviourSingleton*> m_listInst, m_listStart, m_listUpdate, m_listLateUpdate;
};
