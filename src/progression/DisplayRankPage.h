// A ranking of one period, with the player's own place below.
#pragma once
#include "progression/PlayerRankDataMgr.h"
#include "progression/RankItem.h"
#include "ui/UILoopRectViewWidget.h"

class PlayerRankItem;

class DisplayRankPage : public UIWindowWidget {
public:
    // Asks the server when it has not told it yet.
    void SetCurrentRank(std::uint32_t rankId, std::uint32_t subType);

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    void AskAgain();
    void OnPlayerRankChanged(std::uint32_t rankId, std::uint32_t subType);
    Ref<engine::ListEntry> CreateItem(RecyclingList& list, std::int32_t index);

    std::uint32_t m_rankId = 0, m_rankSubType = 0;
    PlayerRankDataMgr::RankList m_rankItems;
    Ref<Node> m_itemRankItem, m_tfNoData;
    Ref<PlayerRankItem> m_playerRankItem;
    Ref<UILoopRectViewWidget<RankItem>> m_loopScrollWidget;
};
