// A division of the season, with what it wins.
#pragma once
#include "ui/UIWindowWidget.h"

class DivisionSimpleStarNode;
class RewardItem;
namespace net {
struct CSDivisionAwardCfgEntry;
}

class DivisionItem : public UIWindowWidget {
public:
    void InitItems(const net::CSDivisionAwardCfgEntry& entry);
    // Marks the division of the player.
    void SetAwardImageShow(bool show);
    void SetPassed(bool isPassed) { m_imgPassed->SetActive(isPassed); }

protected:
    void ScriptGenerator() override;

private:
    Ref<Image> m_imgDivision;
    Ref<Label> m_textName, m_textDivision;
    Ref<DivisionSimpleStarNode> m_stars;
    Ref<Node> m_imgAward, m_imgPassed, m_tfAwardNode, m_itemReward;
    std::vector<Ref<RewardItem>> m_rewardItems;
};
