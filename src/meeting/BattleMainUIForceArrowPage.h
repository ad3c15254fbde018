// Arrows over the map to where something is to do: flashing ones to every repair, else one to the first task.
#pragma once
#include <map>

#include "BattleMainUIForceArrowPageItem.h"

class BattleMainUIForceArrowPage : public UIWindowWidget {
protected:
    void ScriptGenerator() override { Bind(m_itemArrow, "m_itemArrow"); }
    void RegisterEvent() override;
    void OnCreate() override;

private:
    // By the NPC that it points to; none for one that was not there when it was asked for.
    using Arrows = std::map<std::int32_t, Ref<BattleMainUIForceArrowPageItem>>;
    void CheckArrowState();
    void RefreshArrow(const std::vector<std::int32_t>& npcIds, Arrows& arrows, bool flash);
    Ref<BattleMainUIForceArrowPageItem> CreateArrowTip(std::int32_t npcId, bool flash);

    Ref<Node> m_itemArrow;
    Arrows m_dictUrgentArrowItem, m_dictNormalArrowItem;
};
