// The wardrobe: what the own role has, and what it could have.
#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <vector>

#include "economy/FashionInfo.h"
#include "resources/Items.h"
#include "resources/VyxDictionary.h"

namespace net {
struct CSFashionData;
struct CSNotifyFashionDirtyData;
}  // namespace net

class PlayerFashionData {
public:
    using Fashion = std::shared_ptr<FashionInfo>;
    using FashionList = std::vector<Fashion>;

    void UpdateAllFashionData(const net::CSFashionData& fashionData);
    void NotifyFashionDirtyData(const net::CSNotifyFashionDirtyData& dirtyData);

    Fashion GetFashionInfoByFashionId(std::uint32_t fashionId) const;
    FashionList GetFashionInfosByFashionType(ResDef::FashionType type) const;
    std::uint32_t GetCurWearFashionId() const { return m_curWearFashionId; }
    std::uint32_t GetCurWearPetID() const { return m_curWearPetID; }
    static bool CheckHasSameFashion(const FashionList& list, const FashionInfo& info);
    void ClearFashionInfoByFashionId(std::uint32_t fashionId);
    // Worn before owned before others, then by quality and the newest first.
    static void SortFashionList(FashionList& list);

private:
    std::map<std::int32_t, FashionList> m_dictFashionTypeMaps;
    VyxDictionary<std::uint32_t, Fashion> m_dictFashionInfoMaps;
    std::uint32_t m_curWearFashionId = 0, m_curWearPetID = 0;
};
