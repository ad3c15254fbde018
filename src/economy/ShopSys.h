// What the shops offer, as the server last told it: offers for the game's currencies, goods for real money, and what
// the player has paid for so far.
#pragma once
#include <cstdint>
#include <memory>
#include <vector>

#include "core/ILogicSys.h"
#include "economy/ChargeMgr.h"
#include "economy/DiamondGoodsData.h"

namespace net {
struct CSAdShopItemData;
struct CSAdShopItemEntry;
}  // namespace net

class ShopSys : public BaseLogicSys<ShopSys> {
public:
    template <class T> using Received = std::shared_ptr<const T>;
    using Offer = Received<net::CSOneShopItemData>;  // stays usable when the shop has changed
    using Offers = std::vector<Offer>;

    bool OnInit() override;
    void OnRoleLogout() override;
    ChargeMgr& Charge() { return *m_chargeMgr; }
    bool m_chargeReturn = false;  // a payment has arrived since the login

    void UpdateDataFromSrv();  // asks for the goods for real money
    void UpdateShopItem();     // asks for the offers of the open shops

    void UpdateData(const Received<net::CSQueryGoodsInfoRes>& msg);
    void UpdateShopItemData(const Received<net::CSGetShopItemRes>& msg);
    void UpdateFashionAdData(const Received<net::CSAdShopItemData>& msg);
    void UpdateChargeData(const Received<net::CSChargeDataRes>& msg);

    // ---- offers, by `net::ShopType` or by `ResDef::ShopGoodsType`; `ishave`: those too that the player owns
    Offers GetCsOneShopItemsByType(std::int32_t shopType, bool ishave) const;
    Offers GetShopItemDataByGoodstype(std::uint32_t goodsType, bool ishave) const;
    Offer GetShopItemDataByGoodsId(std::uint32_t goodsType, std::uint32_t shopId) const;
    // How far adverts have earned the offer; none: not begun.
    Received<net::CSAdShopItemEntry> GetShopItemEntry(std::uint32_t shopId) const;
    // Something costs nothing: in this shop, in one of the first three, among these goods.
    bool CheckShopCanGetFreeItemByType(std::int32_t shopType) const;
    bool ShopIsCanGetFree() const;
    bool CurPageIsNeedRed(std::uint32_t goodsType) const;

    // ---- goods for real money
    Received<net::CSGoodsInfoEntry> GetGoodInfo(std::uint32_t goodsId) const;
    Received<net::CSGoodsInfoEntry> GetVipGoodsInfo() const;
    std::vector<DiamondGoodsData> GetCurDiamondGoodsDatas() const;  // in the order of the window
    const net::CSChargeDataEntry* GetChargeDataEntry(std::uint32_t goodId) const;
    bool IsFirstBuy(std::uint32_t goodId) const;

private:
    engine::Own<ChargeMgr> m_chargeMgr;
    std::vector<Received<net::CSGoodsInfoEntry>> m_svrGoodsInfo;
    Received<net::CSChargeDataRes> m_srvChargeData;
    std::vector<Received<net::CSGetShopItemRes>> m_srvShopItemDatas;  // one a shop, as they first came
    Received<net::CSAdShopItemData> m_shopAdShopItemDatas;
};
