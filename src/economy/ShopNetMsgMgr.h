// Requests of the shops and of the bag's goods.
#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "core/DataCenterModule.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSAdShopItemData;
struct CSBuyShopItemRes;
struct CSChargeCheckRes;
struct CSChargeDataRes;
struct CSGetShopItemRes;
struct CSItemUseRes;
struct CSQueryGoodsInfoRes;
}  // namespace net

class ShopNetMsgMgr : public DataCenterModule<ShopNetMsgMgr> {
public:
    void Init() override;

    void QueryGoodsInfoReq();
    void GetShopItemReq(std::int32_t shopType);
    void BuyShopItemReq(std::uint32_t shopId, std::int32_t num);
    void ItemUseReq(std::uint32_t itemGid, std::uint32_t itemNum, std::uint32_t itemId);
    // Whether the goods may be paid for; the payment follows. In a store's version a second touch does nothing.
    void ChargeCheckReq(std::uint32_t goodId);

private:
    // The wait screen's end: what came is taken by those who hear it unasked, too.
    template <class Res> void Answered(CSMsgResult result, std::shared_ptr<const Res> msg);
    void OnQueryGoodsInfoRes(CSMsgResult result, std::shared_ptr<const net::CSQueryGoodsInfoRes> msg);
    void UpdateShopItemData(CSMsgResult result, std::shared_ptr<const net::CSGetShopItemRes> msg);
    void UpdateAdShopItemData(CSMsgResult result, std::shared_ptr<const net::CSAdShopItemData> msg);
    void OnChargeDataRes(CSMsgResult result, std::shared_ptr<const net::CSChargeDataRes> msg);
    void BuyShopItemRes(CSMsgResult result, std::shared_ptr<const net::CSBuyShopItemRes> msg);
    void ItemUseRes(CSMsgResult result, std::shared_ptr<const net::CSItemUseRes> msg);
    void ChargeCheckRes(CSMsgResult result, std::shared_ptr<const net::CSChargeCheckRes> msg);

    float m_lastRequestTime = 0;  // of a payment, in real seconds
};
