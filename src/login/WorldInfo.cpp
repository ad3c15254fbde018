/*
 * Derives from a server's flags the text, icon and entry permission shown to the player, and
 * searches an area for a server.
 */
#include "WorldInfo.h"

#include <algorithm>

#include "core/TextConfigMgr.h"

std::string WorldInfo::StateText() const {
    // The first match wins: with all flags set the text says new, not hot, and a new server that
    // does not run shows maintenance.
    const auto text = [this] {
        if (!Is(kOpen)) return ID_LABEL_SVR_STATE_NOT_OPEN;
        if (!Is(kRun)) return ID_LABEL_SVR_STATE_MAINTENANCE;
        if (Is(kNew)) return ID_LABEL_SVR_STATE_NEW;
        return Is(kHot) ? ID_LABEL_SVR_STATE_HOT : ID_LABEL_SVR_STATE_NORMAL;
    };
    return TextConfigMgr::Instance().GetText(text());
}

std::string WorldInfo::StateIconName() const {
    if (!Is(kOpen) || !Is(kRun)) return "log_baoman";
    return Is(kHot) ? "log_yongji" : "log_liuchang";
}

bool WorldInfo::CanEnter(std::string& tip) const {
    // Clears what an earlier call left, so the tip is empty whenever entry is allowed.
    tip.clear();
    if (Is(kOpen) && Is(kRun)) return true;
    tip = TextConfigMgr::Instance().GetText(Is(kOpen) ? ID_TIPS_SVR_STATE_MAINTENANCE : ID_TIPS_SVR_STATE_NOT_OPEN);
    return false;
}

bool ServerAreaData::IsWorldInArea(std::int32_t worldId) const {
    return std::ranges::any_of(m_listServer, [&](const WorldInfoPtr& world) { return world->world_id == worldId; });
}
