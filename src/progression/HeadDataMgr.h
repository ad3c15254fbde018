// The heads and decorations that the player has.
#pragma once
#include <cstdint>
#include <memory>

#include "core/Singleton.h"

class HeadDataMgr : public Singleton<HeadDataMgr> {
public:
    std::shared_ptr<void> GetDecorationDataById(std::uint32_t /*decorationId*/) const { return nullptr; }
    bool CheckDecoratePageRed() const { return false; }
};
