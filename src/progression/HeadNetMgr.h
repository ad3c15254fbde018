// Requests for heads and decorations.
#pragma once
#include "core/DataCenterModule.h"

class HeadNetMgr : public DataCenterModule<HeadNetMgr> {};
