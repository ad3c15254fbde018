// A ranking, with a tab for each of its periods.
#pragma once
#include "ui/UIWindowWidget.h"

class DisplayRankPage;
class RankTypeTabItem;

class PeriodRankPage : public UIWindowWidget {
public:
    void Refresh(std::uint32_t subType);  // a `net::RankSubType`

protected:
    explicit PeriodRankPage(std::uint32_t rankId) : m_rankId(rankId) {}
    void ScriptGenerator() override;
    void BindMemberProperty() override;

private:
    std::uint32_t m_rankId;
    Ref<Node> m_rectPage, m_tftabroot, m_itemTab;
    Ref<DisplayRankPage> m_displayPage;
    std::vector<Ref<RankTypeTabItem>> m_tabItems;
};
