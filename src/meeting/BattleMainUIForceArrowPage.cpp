#include "BattleMainUIForceArrowPage.h"

#include <algorithm>

#include "battle/ActorManager.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "events/IBattleUI.h"
#include "events/ITaskLogicEvent.h"
#include "protocol/Battle.h"
#include "tasks/TaskSys.h"

void BattleMainUIForceArrowPage::RegisterEvent() {
    AddUIEvent(ITaskLogicEvent_Event::OnTaskDataChange, {this, &BattleMainUIForceArrowPage::CheckArrowState});
    AddUIEvent(IBattleUI_Event::OnBattlePlayerDataChg, {this, &BattleMainUIForceArrowPage::CheckArrowState});
}
void BattleMainUIForceArrowPage::OnCreate() {
    m_itemArrow->SetActive(false);
    CheckArrowState();
}

void BattleMainUIForceArrowPage::CheckArrowState() {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    const std::vector<std::int32_t> urgent = battle->TaskSys().GetNpcIdList(ResDef::TASK_TYPE_URGENT);
    std::vector<std::int32_t> normal;
    const auto self = BattleContext::CtrlActor();
    if (urgent.empty() && self && self->Side() == net::CS_PLAYER_SIDE_CIVILIAN) normal = battle->TaskSys().GetNpcIdList(ResDef::TASK_TYPE_NORMAL);
    if (normal.size() > 1) normal.resize(1);
    RefreshArrow(urgent, m_dictUrgentArrowItem, true);
    RefreshArrow(normal, m_dictNormalArrowItem, false);
}

void BattleMainUIForceArrowPage::RefreshArrow(const std::vector<std::int32_t>& npcIds, Arrows& arrows, bool flash) {
    std::erase_if(arrows, [&](const auto& entry) {
        if (std::ranges::find(npcIds, entry.first) != npcIds.end()) return false;
        if (entry.second) entry.second->Destroy();
        return true;
    });
    for (const std::int32_t npcId : npcIds)
        if (!arrows.contains(npcId)) arrows[npcId] = CreateArrowTip(npcId, flash);
}

UIBase::Ref<BattleMainUIForceArrowPageItem> BattleMainUIForceArrowPage::CreateArrowTip(std::int32_t npcId, bool flash) {
    const auto npc = ActorManager::Instance().GetNpcActorByNpcID(npcId);
    if (!npc) return nullptr;
    const auto arrow = CreateWidgetByTemplate<BattleMainUIForceArrowPageItem>(m_itemArrow);
    arrow->SetArrowState(flash);
    arrow->SetTargetPos(npc->VyxPosition(), m_go->Width(), m_go->Height());
    return arrow;
}
