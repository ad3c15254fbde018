/*
 * Keeps the fashions in two indexes, one by id and one by type, which share the same `FashionInfo`
 * objects. A full update rebuilds both, from the server's entries and then from the configuration
 * table; a dirty notice changes the shared objects in place, so both indexes show it at once.
 * Either way the bag window is told when all entries are done.
 */
#include "PlayerFashionData.h"

#include <algorithm>
#include <tuple>

#include "DataCenterSys.h"
#include "events/IBagUI.h"
#include "protocol/Account.h"
#include "protocol/Bag.h"
#include "resources/ItemConfigMgr.h"

void PlayerFashionData::UpdateAllFashionData(const net::CSFashionData& fashionData) {
    m_dictFashionTypeMaps.clear();
    m_dictFashionInfoMaps.Clear();
    m_curWearPetID = 0;  // the fashion that is worn stays known
    // Looks the id up first, so an id that comes twice updates one object instead of making a
    // second.
    const auto put = [this](const FashionInfoParam& param) {
        Fashion fashion = GetFashionInfoByFashionId(param.m_fashionID);
        if (!fashion) m_dictFashionInfoMaps.Add(param.m_fashionID, fashion = std::make_shared<FashionInfo>());
        fashion->UpdateInfo(param);
    };
    for (std::int32_t i = 0; i < fashionData.FashionCount; ++i) {
        const net::CSFashionEntry& entry = fashionData.FashionList[static_cast<std::size_t>(i)];
        const auto id = static_cast<std::uint32_t>(entry.FashionID);
        const auto config = ItemConfigMgr::Instance().GetFashionConfig(entry.FashionID);
        // An id that the table does not know is left out altogether, and it cannot become the worn
        // fashion or pet either.
        if (!config) continue;
        if (entry.IsWear && config->FashionType == ResDef::RoleFashionType) m_curWearFashionId = id;
        if (entry.IsWear && config->FashionType == ResDef::PetFashionType) m_curWearPetID = id;
        put({id, entry.IsWear != 0, true, static_cast<std::uint32_t>(entry.EndTime)});
    }
    // Fills up with the fashions the server did not send, giving just the id and leaving the rest
    // at its defaults. Hidden ones are passed over here, so they appear only if the server listed
    // them.
    for (const auto& config : ItemConfigMgr::Instance().GetAllFashionCfg())
        if (config->IsHide != 1 && !m_dictFashionInfoMaps.ContainsKey(config->FashionID)) put({.m_fashionID = config->FashionID});
    // Built last from the finished id index, so each fashion stands in exactly one type list,
    // once.
    for (const auto& [id, fashion] : m_dictFashionInfoMaps) m_dictFashionTypeMaps[fashion->FashionType()].push_back(fashion);
    GameEvent::Get<IBagUI>()->UpdateFashionData();
}

void PlayerFashionData::NotifyFashionDirtyData(const net::CSNotifyFashionDirtyData& dirtyData) {
    PlayerBagData& bag = DataCenterSys::Instance().CurPlayerData()->BagData();
    for (std::uint32_t i = 0; i < dirtyData.ModifyCnt; ++i) {
        const net::CSFashionEntry& entry = dirtyData.ModifyFashionList[i];
        const auto id = static_cast<std::uint32_t>(entry.FashionID);
        const Fashion fashion = GetFashionInfoByFashionId(id);
        // Has to be read before `UpdateInfo` writes to the same object. It separates a gain, which
        // is marked as new in the bag, from a change to something already owned, such as another
        // end time.
        const bool wasOwned = fashion && fashion->IsActive;
        if (fashion) fashion->UpdateInfo({id, entry.IsWear != 0, true, static_cast<std::uint32_t>(entry.EndTime)});
        if (!wasOwned) bag.AddNewEquipItemGid(id, BagMainUITabType::Fashion);
    }
    // Deletions come after changes, so an id that is in both lists ends up removed.
    for (std::uint32_t i = 0; i < dirtyData.DelFashionCnt; ++i) {
        ClearFashionInfoByFashionId(dirtyData.DelFashionList[i]);
        bag.RemoveNewEquipItemGid(dirtyData.DelFashionList[i], BagMainUITabType::Fashion);
    }
    GameEvent::Get<IBagUI>()->UpdateFashionData();
}

PlayerFashionData::Fashion PlayerFashionData::GetFashionInfoByFashionId(std::uint32_t fashionId) const {
    const Fashion* fashion = m_dictFashionInfoMaps.Find(fashionId);
    return fashion ? *fashion : nullptr;
}
// Returns a copy of the list, which a caller may sort or filter without touching the index. The
// fashions in it are still the shared objects.
PlayerFashionData::FashionList PlayerFashionData::GetFashionInfosByFashionType(ResDef::FashionType type) const {
    const auto list = m_dictFashionTypeMaps.find(type);
    return list == m_dictFashionTypeMaps.end() ? FashionList() : list->second;
}
bool PlayerFashionData::CheckHasSameFashion(const FashionList& list, const FashionInfo& info) {
    return std::ranges::any_of(list, [&](const Fashion& fashion) { return fashion->FashionID == info.FashionID; });
}
void PlayerFashionData::ClearFashionInfoByFashionId(std::uint32_t fashionId) {
    m_dictFashionInfoMaps.Remove(fashionId);
    // The type is not given, so every list is searched. Without this step the type index would
    // keep the removed fashion alive.
    for (auto& [type, list] : m_dictFashionTypeMaps) std::erase_if(list, [&](const Fashion& fashion) { return fashion->FashionID == fashionId; });
}

void PlayerFashionData::SortFashionList(FashionList& list) {
    // `greater` puts true before false and high numbers before low. An owned fashion of quality 2
    // thus comes before one of quality 5 that is not owned.
    std::ranges::stable_sort(list, std::greater<>(),
                             [](const Fashion& fashion) { return std::tuple(fashion->IsWearing, fashion->IsActive, fashion->Quality(), fashion->FashionID); });
}
