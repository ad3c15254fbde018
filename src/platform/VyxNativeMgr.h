// Registers what the phone's layer offers, once.
#pragma once

class VyxNativeMgr {
public:
    static void Init();

private:
    static inline bool m_inited = false;
};
