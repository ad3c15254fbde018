// The heads and decorations that the player has.
#pragma once
#include <cstdint>
#include <memory>

#include "core/Singleton.h"

class HeadDataMgr : public Singleton<HeadDataMgr> {
public:
    static constexpr std::int32_t CustomIconSmallSize = 30;  // percent, for photos in small heads
    // Reminds the player that photos can be heads, when it is time.
    void CheckUploadCustomIcon() {}
    std::shared_ptr<void> GetDecorationDataById(std::uint32_t /*decorationId*/) const { return nullptr; }
    bool CheckDecoratePageRed() const { return false; }
};
