// Boxes that open for watching adverts.
#pragma once
#include "ui/UIWindow.h"

class AdFreeBoxAwardPanel;
class AdFreeBoxItem;
namespace net {
struct CSAdBoxCfgEntry;
}

class AdFreeBoxUI : public UIWindow {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override { Refresh(); }

private:
    void Refresh();
    void ShowAdDetailInfo(std::shared_ptr<const net::CSAdBoxCfgEntry> box);

    // Card i shows entry i of the list read by the last Refresh.
    std::vector<Ref<AdFreeBoxItem>> m_adFreeBoxItems;
    Ref<AdFreeBoxAwardPanel> m_adFreeBoxAwardPanel;
    // m_itemFreeBox is the hidden template for the cards, which are placed under m_hlayBox.
    Ref<Node> m_hlayBox, m_itemFreeBox;
};
