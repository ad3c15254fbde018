// The shop for the game's currencies, with a tab for each shop that is open.
#pragma once
#include "ui/SwitchPageMgr.h"
#include "ui/UISys.h"

class ShopUI : public UIWindowTpl<ShopUI> {
public:
    void ShowShop(std::int32_t type);  // when it is open
    bool IsFullScreen() const override { return true; }

protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void RegisterEvent() override;

private:
    void MakeTabs();
    void OnClickHome();
    void RefrshRed();

    engine::Own<SwitchPageMgr> m_switchPageMgr;
    Ref<Node> m_rectPageNode, m_tftabroot, m_itemTab, m_tfCurrency;
};
