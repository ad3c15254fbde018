/*
 * Opens the window before any renaming and again after one has been counted, which sets a price.
 */
#include "progression/ChangeNameUI.h"
#include "gallery/Sample.h"
#include "login/DataCenterSys.h"

static const gallery::Sample<ChangeNameUI> renaming({
    {"free", [](ChangeNameUI&) {}},
    {"cost", [](ChangeNameUI&) {}, [] { DataCenterSys::Instance().CurPlayerData()->RoleRenameCount = 1; }},
});
