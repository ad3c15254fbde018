// A medal in the news, with the stars that it has by now.
#pragma once
#include "economy/RewardMedalItem.h"
#include "protocol/Division.h"

class DivisionStarItem;

class WonMedalItem : public RewardMedalItem {
public:
    // Hidden without a row in the table.
    void SetWon(const net::CSMedalEntry& medal);

protected:
    void ScriptGenerator() override;

private:
    Ref<Node> m_tfStarNode, m_itemStar;
    Ref<Label> m_textDesc;
    std::vector<Ref<DivisionStarItem>> m_stars;
};
