// The player's goods. Those that can be used up have a button for it.
#pragma once
#include "economy/BagBasePage.h"
#include "login/PlayerBagData.h"

class BagItemPage : public BagBasePage {
protected:
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void Refresh() override;
    void InitItem(std::size_t index, BagPageItem& item) override;
    void OnClickItem(std::size_t index) override;
    void OnClickUseBtn() override;

private:
    void ShowDetailInfo(PlayerBagData::Item goods);
    void AskToChangeSex() const;
    static std::int64_t SecondsLeft(const GoodsInfo& goods);

    PlayerBagData::ItemList m_allGoodsInfos;
    PlayerBagData::Item m_curSelectInfo;
};
