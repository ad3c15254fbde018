// Arrows over the map to where something is to do: flashing ones to every repair, else one to the nearest task.
#pragma once
#include <map>

#include "BattleMainUIForceArrowPageItem.h"

class BattleMainUIForceArrowPage : public UIWindowWidget {
public:
    // What is read or touched on the screen; of groups their parts. No arrow covers it while it shows.
    void SetKeepClear(std::vector<Ref<Node>> nodes) { m_keepClear = std::move(nodes); }

protected:
    void ScriptGenerator() override { Bind(m_itemArrow, "m_itemArrow"); }
    void RegisterEvent() override;
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    // By the NPC that it points to; none for one that was not there when it was asked for.
    using Arrows = std::map<std::int32_t, Ref<BattleMainUIForceArrowPageItem>>;
    void CheckArrowState();
    std::vector<std::int32_t> NearestOf(const std::vector<std::int32_t>& npcIds) const;
    void RefreshArrow(const std::vector<std::int32_t>& npcIds, Arrows& arrows, bool flash);
    Ref<BattleMainUIForceArrowPageItem> CreateArrowTip(std::int32_t npcId, bool flash);

    Ref<Node> m_itemArrow;
    Arrows m_dictUrgentArrowItem, m_dictNormalArrowItem;
    std::vector<Ref<Node>> m_keepClear;
    Ref<GameTimer> m_nearestTimer;
};
