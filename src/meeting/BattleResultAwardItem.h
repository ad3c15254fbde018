// A reward of the match, with what a card added to it.
#pragma once
#include "ui/UIWindowWidget.h"

namespace net {
struct CSBootyAwardItem;
}

class BattleResultAwardItem : public UIWindowWidget {
public:
    void Init(const net::CSBootyAwardItem& item, std::int32_t addGold, std::int32_t addExp);

protected:
    void ScriptGenerator() override;

private:
    Ref<Image> m_imgReward, m_imgRewardExtra;
    Ref<Node> m_imgRewardExtraBg;
    Ref<Label> m_textReward, m_textRewardExtra;
};
