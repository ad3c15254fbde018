// A singleton with a start and a frame.
#pragma once
#include "BehaviourSingleSystem.h"
#include "engine/Life.h"

template <class T> class BehaviourSingleton : public BaseBehaviourSingleton {
public:
    static T& Instance() {
        if (!sInstance) {
            // Stored before Awake runs, so an Awake that calls Instance() gets this object and
            // does not make a second one.
            sInstance = new T;
            sInstance->Awake();
            // Follows Awake, so Start cannot come before it.
            BehaviourSingleSystem::Instance().RegSingleton(*sInstance);
        }
        return *sInstance;
    }
    std::string_view ClassName() const override { return engine::ClassName<T>(); }

private:
    static inline T* sInstance = nullptr;
};
