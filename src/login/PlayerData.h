// The role that is logged in, as the server tells it. Changes go out through `IActorLogicEvent`, each right after its
// field: whoever listens sees later fields still old.
//
//     if (engine::Ref<PlayerData> player = DataCenterSys::Instance().CurPlayerData()) Show(player->Gold);
#pragma once
#include "PlayerBagData.h"
#include "PlayerFashionData.h"
#include "RoleBaseInfo.h"
#include "engine/Handler.h"

namespace net {
struct CSNotifyCreditData;
struct UinInfo;
}  // namespace net

class PlayerData : public RoleBaseInfo {
public:
    bool Inited = false;   // the first data has come
    std::int32_t Sex = 0;  // 1 man, 2 woman
    std::int32_t DailyRoleRenameCount = 0, RoleRenameCount = 0;
    std::int32_t CurrentLanguage = 0;  // for matches; 0: not chosen yet
    std::uint32_t ToDayRecoverCreditVal = 0;

    std::uint32_t Level() const { return m_level; }
    void SetLevel(std::uint32_t level);
    PlayerBagData& BagData() { return m_bagData; }
    PlayerFashionData& FashionData() { return m_fashionData; }

    void UpdateRoleBaseData(const net::CSRoleBaseData& roleData, bool isDirty);
    void UpdateBagItemData(const net::CSBagData& bagData, bool isDirty);
    void UpdateFashionData(const net::CSFashionData& fashionData);
    void UpdateCreditData(const net::CSNotifyCreditData& creditData);
    void FillUinInfo(net::UinInfo& uinInfo) const;

    // Currencies as in `ResDef::CurrencyType`.
    std::uint32_t GetMoney(std::uint32_t currencyType) const;
    // With `showTip` the player hears what is missing, or is offered an advert for gold.
    bool CheckCurrencyEnough(std::uint32_t currencyType, std::uint32_t need, bool showTip, engine::Handler<> OnBuySuccessRes = {}) const;
    // Asks before diamonds are spent; anything else is confirmed at once. `closeAction` runs first in any case.
    static void ShowConfirmUICostDiamond(std::uint32_t currencyType, std::uint32_t num, engine::Handler<> confirmAction, engine::Handler<> closeAction = {});
    std::uint32_t GetItemNum(std::uint32_t itemId) const { return m_bagData.GetItemNum(itemId); }
    bool CheckItemNumEnough(std::uint32_t itemId, std::uint32_t needNum, bool showTip) const;

private:
    std::uint32_t m_level = 0;
    PlayerFashionData m_fashionData;
    PlayerBagData m_bagData;
};
