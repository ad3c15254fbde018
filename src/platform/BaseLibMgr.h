// Registers the framework's services, once.
#pragma once

class BaseLibMgr {
public:
    static void InitLib();
private:
    static inline bool m_inited = false;
};
