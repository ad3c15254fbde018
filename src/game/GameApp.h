// The ordered list of logic systems. Every call goes to all of them in the order of registration; what one throws is
// reported and ends its own call only.
#pragma once
#include <vector>

#include "core/ILogicSys.h"

class GameApp : public Singleton<GameApp> {
public:
    void Init();
    // False when the system refuses, or is there already.
    bool AddLogicSys(ILogicSys& logicSys);

    void Start();
    void Update();
    void LateUpdate();
    void RoleLogout();
    void OnApplicationPause(bool pause);
    void Destroy();

private:
    void RegistAllSystem();
    template <class F> void ForAll(F call);
    std::vector<ILogicSys*> m_listLogicMgr;
};
