// Commands for developers.
#pragma once
#include "core/Singleton.h"

class ClientGm : public Singleton<ClientGm> {
public:
    void Init() {}
};
