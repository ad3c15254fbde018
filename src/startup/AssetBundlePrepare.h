// Makes the folder of downloaded content ready, on the first start and whenever the installed package is another one. The
// marker "asset_time.bytes" is written last: without it the next start begins again.
#pragma once
#include <optional>

#include "StartupUI.h"
#include "core/BBehaviourSingleton.h"
#include "engine/Routine.h"

class AssetBundlePrepare : public BBehaviourSingleton<AssetBundlePrepare> {
public:
    engine::Routine CheckNeedPrepare();
    engine::Routine StartPrepareAb(engine::Ref<StartupUI> screen);

    bool NeedPrepare() const { return m_isNeedPrepare; }
    const std::string& error() const { return m_error; }
    bool IsHaveErr() const { return !m_error.empty(); }

private:
    // Removes the old content. False when some of it stays.
    bool Clear();
    engine::Routine PrepareIndexFile();
    engine::Routine CopyFile(std::string fileName);
    // The files that an installed index names. None, with an error, when it cannot be read.
    std::optional<std::vector<std::string>> ReadIndex(const std::string& name, const std::string& failure);

    std::string m_error;
    bool m_isNeedPrepare = false;
};
