// Three candles to be set up and lit, one after the other.
#pragma once
#include "tasks/MiniGameBaseUI.h"
#include "tasks/PlaceCandlesGameUIItem.h"

class PlaceCandlesGameUI : public MiniGameBaseUI {
protected:
    void BindMemberProperty() override;
    void RegisterEvent() override;
    void OnInitDataAction() override;
    void OnDestroy() override {}  // the server is not told

private:
    void OnPlaceCandlesStateChange();
    void OnCandleFireOver();
    void SetCanOperate(bool can);
    bool AllStand() const;

    std::vector<Ref<PlaceCandlesGameUIItem>> m_itemList;
    float m_operateCD = 0, m_autoCloseTime = 0;
};
