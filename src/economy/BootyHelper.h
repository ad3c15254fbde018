// How a reward is shown: its icon, name, quality and descriptions.
#pragma once
#include <cstdint>
#include <string>

namespace net { struct CSBootyAwardItem; }

struct BootyBaseShowData {
    std::int32_t ItemId = 0;
    std::string Icon, ItemName;
    std::int32_t Num = 0;
    std::string QualityIconName;
    std::int32_t Quality = 0;
    std::string Des;
    std::int32_t type = 0;  // a BootyItemType
    std::string GetWay;
};

class BootyHelper {
public:
    static BootyBaseShowData GetBaseShowData(const net::CSBootyAwardItem& /*item*/) { return {}; }
};
