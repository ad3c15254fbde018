// A part of the lobby's data, stepped by the data centre.
#pragma once
#include "Singleton.h"

class IDataCenterModule {
public:
    virtual ~IDataCenterModule() = default;
    virtual void Init() {}
    virtual void OnRoleLogout() {}
    virtual void OnUpdate() {}
};

template <class T> class DataCenterModule : public IDataCenterModule, public Singleton<T> {};
