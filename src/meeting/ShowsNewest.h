// Whether a chat stands at its newest line. Whoever reads older ones stays there when others come.
#pragma once
#include "engine/RecyclingList.h"

inline bool ShowsNewest(const engine::RecyclingList& list) {
    return list.Count() == 0 || !list.Owner().ActiveInHierarchy() || list.ShownEntry(list.Count() - 1);
}
