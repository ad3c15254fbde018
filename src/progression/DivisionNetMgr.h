// Requests for the season's divisions.
#pragma once
#include "core/DataCenterModule.h"

class DivisionNetMgr : public DataCenterModule<DivisionNetMgr> {};
