// How this run was started.
#pragma once

class GameEnvInfo {
public:
    static inline bool m_runLua = false, m_luaFromSource = false, m_luaCoreFromSource = false, m_luaDeepProfiler = false, m_enableLogicProfiler = false,
                       m_enableLogicDebug = false;
};
