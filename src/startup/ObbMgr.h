// The expansion file of this version: whether it is there, and who fetches it.
#pragma once
#include <memory>

#include "IObbInterface.h"
#include "StartupUI.h"
#include "core/Singleton.h"
#include "engine/Routine.h"

class ObbMgr : public BSingleton<ObbMgr> {
public:
    ObbMgr();
    IObbInterface& GetObbInterface() { return *m_obbImp; }
    bool IsNeedDownloadObb();
    // Into the folder of downloaded bundles. The file stays; without one nothing happens.
    engine::Routine DecompressAllObb(engine::Ref<StartupUI> screen);

private:
    std::unique_ptr<IObbInterface> m_obbImp;
};
