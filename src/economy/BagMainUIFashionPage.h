// The wardrobe: outfits and pets, the player's own and those that can be had, tried on by a figure that turns.
#pragma once
#include "economy/BagBasePage.h"
#include "login/PlayerFashionData.h"

class ShareTip;
class UIActorWidget;

class BagMainUIFashionPage : public BagBasePage {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void Refresh() override;
    void InitItem(std::size_t index, BagPageItem& item) override;
    void OnClickItem(std::size_t index) override;
    void OnClickUseBtn() override;
    void OnClickActiveBtn() override;
    void OnSwitchTab(std::int32_t oldTab, std::int32_t newTab) override;

private:
    void OnClickUnwearBtn();
    void OnClickShareBtn();
    void OnDrag(engine::PointerData& data);
    void ShowDetailInfo();
    void ShowPrice();
    void OfferGoods(std::int32_t item, std::int32_t number);  // the player has too few
    void ShowModel();
    void RefreshShare();

    PlayerFashionData::FashionList m_allFashionInfos;
    PlayerFashionData::Fashion m_curSelectInfo;
    Ref<Label> m_textUse, m_textNum, m_textCurUse;
    Ref<Button> m_btnUnwear, m_btnShare;
    Ref<Node> m_tfCost, m_tfShareTip;
    Ref<Image> m_imgCost;
    Ref<UIActorWidget> m_playerModelWidget;
    Ref<ShareTip> m_shareTip;
};
