// Registers the framework's services, once.
#pragma once

class BaseLibMgr {
public:
    static void InitLib();
    // For tools that load assets without running the game.
    static void InitLibForEditorNotRun();

private:
    static void InitLog();
    static inline bool m_inited = false;
};
