// Rewards come in several shapes; every screen shows them as one.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace net {
struct CSBootyAwardItem;
}
namespace ResDef {
struct BootyConfig;
}

struct BootyBaseShowData {
    std::int32_t ItemId = 0;
    std::string Icon, ItemName;
    std::int32_t Num = 0;
    std::string QualityIconName;
    std::int32_t Quality = 0;
    std::string Des;
    std::int32_t type = 0;  // `net::BootyItemType`
    std::string GetWay;

    void GenData(const net::CSBootyAwardItem& item);
    void GenData(const ResDef::BootyConfig& config);
    // Without an item it stays empty.
    void GenData(std::uint32_t itemId, std::int32_t count, std::int32_t bootyType);

private:
    void Fill(std::int32_t itemId, std::int32_t count, std::int32_t bootyType);
};

struct BootyBaseShowDataList {
    std::vector<BootyBaseShowData> List;
};

class BootyHelper {
public:
    // Icon, words and quality of a reward; empty for what the tables do not know.
    static BootyBaseShowData GetShowDataByBootyItemType(std::int32_t bootyType, std::int32_t id);
    static BootyBaseShowData GetBaseShowData(const net::CSBootyAwardItem& item);

    // What a touch on a reward does: a card tells about it, so far below the screen's upper edge; 0: in the middle.
    static void CommonClickFunc(const BootyBaseShowData& data, float yOffset = 0);
    // Of the row when there is one, else of the award.
    static void ClickItemFunc(const ResDef::BootyConfig* bootyCfg, const net::CSBootyAwardItem* bootyAward, float yOffset = 0);
};
