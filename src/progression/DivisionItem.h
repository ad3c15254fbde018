// A division of the season, with what it wins.
#pragma once
#include "ui/UIWindowWidget.h"

class RewardItem;
namespace net {
struct CSDivisionAwardCfgEntry;
}

class DivisionItem : public UIWindowWidget {
public:
    void InitItems(const net::CSDivisionAwardCfgEntry& entry);
    // Marks the division of the player.
    void SetAwardImageShow(bool show);

protected:
    void ScriptGenerator() override;

private:
    Ref<Image> m_imgDivision;
    Ref<Label> m_textDivision;
    Ref<Node> m_imgAward, m_tfAwardNode, m_itemReward;
    std::vector<Ref<RewardItem>> m_rewardItems;
};
