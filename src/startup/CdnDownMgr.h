// The optional resource pack.
#pragma once
#include <string>

#include "engine/Paths.h"

class CdnDownMgr {
public:
    static std::string GetCdnDownFullDir() { return engine::Paths::Data() + "/cdn/"; }
};
