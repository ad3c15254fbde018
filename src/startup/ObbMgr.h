// The expansion file of this version: whether it is there, and who fetches it.
#pragma once
#include "AndroidObbImp.h"
#include "core/Singleton.h"

class ObbMgr : public BSingleton<ObbMgr> {
public:
    IObbInterface& GetObbInterface() { return m_obbImp; }
    bool IsNeedDownloadObb();

private:
    AndroidObbImp m_obbImp;
};
