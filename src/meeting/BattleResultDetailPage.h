// All players of the match, the wolves first.
#pragma once
#include "BattleResultPlayerInfoItem.h"
#include "ui/ChildPageBase.h"

class BattleResultDetailPage : public ChildPageBase {
public:
    void Init(const net::CSBattleEndNotify& notify);

protected:
    void ScriptGenerator() override;

private:
    std::vector<Ref<BattleResultPlayerInfoItem>> m_woldModeList, m_guardModeList;
    Ref<Node> m_tfPlayer1, m_tfPlayer2, m_itemPlayer;
};
