// The chosen offer of the shop: how it looks, what it does, and the ways to get it.
#pragma once
#include "core/GameTimerMgr.h"
#include "economy/ShopSys.h"
#include "ui/UIWindowWidget.h"

class DecorateShowItem;
class UIActorWidget;
namespace engine {
class Animator;
struct PointerData;
}  // namespace engine
namespace ResDef {
struct GoodsConfig;
}

class ShopGoodInfoWeight : public UIWindowWidget {
public:
    // What is no longer on offer hides the panel.
    void Refrsh(std::uint32_t shopId, std::uint32_t goodsType);

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnCreate() override;
    void OnDestroy() override { GameTimerMgr::Instance().DestroyTimer(m_gameTime); }

private:
    void OnClickBuyBtn();
    void OnClickFreeBtn();
    void OnClickAdBtn();
    void OnClickAdFreeBtn();
    void TriggerOnDrag(engine::PointerData& data);

    enum class Thing { None, Fashion, Decoration };
    Thing OwnedThing() const;
    bool IsWorn() const;
    void PutOn() const;
    void ShowTimeLimit();
    void WriteTimeLeft();
    void Tick();
    void ShowGoods();
    void SetInfoByType(const ResDef::GoodsConfig& goods);
    void RefreshAd();
    void RefreshAdFree();
    void RefreshAllAd();

    ShopSys::Offer m_cacheData;
    std::uint32_t m_Shopid = 0, m_curGoodsType = 0;
    bool m_canWatchAd = false;      // for twice as much
    bool m_canWatchFreeAd = false;  // in place of paying
    std::int64_t m_leftTime = 0;
    GameTimerMgr::Timer m_gameTime;

    Ref<DecorateShowItem> m_decorateShowItem;
    Ref<UIActorWidget> m_playerModelWidget;
    Ref<engine::Animator> m_animator;
    Ref<Label> m_textName, m_textDes, m_textAdFree, m_textRemainTime;
    Ref<Node> m_tfItem, m_tfAd, m_tfVipFreeAd, m_rectModelNode, m_tfDisplayEffect, m_goLimitSell;
    Ref<Button> m_btnBuy, m_btnFree, m_btnAdFree;
};
