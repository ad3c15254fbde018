// Asks the version service whether the game may start as it is.
#pragma once
#include <optional>
#include <string_view>

#include "StartupUI.h"
#include "core/AssetVerInfo.h"
#include "core/BBehaviourSingleton.h"
#include "engine/Routine.h"

class AssetUpdater : public BBehaviourSingleton<AssetUpdater> {
public:
    engine::Routine CheckUpdate(bool repairClient, engine::Ref<StartupUI> startUI);
    // None when the check failed: the asset version manager's `error` tells why.
    const std::optional<AssetVerInfo>& svrVerInfo() const { return m_svrVerInfo; }

    // None when it is no JSON object, or an empty one.
    static std::optional<AssetVerInfo> ParseVerInfo(std::string_view text);

private:
    std::optional<AssetVerInfo> m_svrVerInfo;
};
