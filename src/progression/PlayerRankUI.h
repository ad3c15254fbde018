// The rankings of the players.
#pragma once
#include "ui/UISys.h"

class CharmRankPage;
class DivisionRankPage;
class RankPageTabItem;

// The pages are made once and stay side by side on `m_rectPageNode`; `ShowPage` needs both of
// them, and sets the state of every tab in `m_tabItems` as well.
class PlayerRankUI : public UIWindowTpl<PlayerRankUI> {
protected:
    void ScriptGenerator() override;
    void BindMemberProperty() override;
    void OnCreate() override;

private:
    void InitDivisonPageTab();
    void ShowPage(std::size_t tab);
    void OnClickHomeBtn();

    Ref<Node> m_tftabroot, m_itemTab, m_rectPageNode;
    Ref<CharmRankPage> m_charmRankPage;
    Ref<DivisionRankPage> m_divisionRankPage;
    std::vector<Ref<RankPageTabItem>> m_tabItems;
};
