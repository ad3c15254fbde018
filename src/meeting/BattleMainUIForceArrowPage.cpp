/*
 * Decides which task NPCs get an arrow and keeps the arrow widgets by NPC id. CheckArrowState
 * builds an urgent and a normal list of ids, and RefreshArrow brings the matching map in line with
 * each; this happens on creation, on two events and on a timer. OnUpdate works apart from that: it
 * gathers the rectangles to keep clear and has the existing arrows place themselves around them.
 * Both paths share the two maps, and NearestOf also reads the normal one to favour the arrow
 * already shown.
 */
#include "BattleMainUIForceArrowPage.h"

#include <algorithm>
#include <cmath>

#include "battle/ActorManager.h"
#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "core/GameTimerMgr.h"
#include "core/TimeUtil.h"
#include "events/IBattleUI.h"
#include "events/ITaskLogicEvent.h"
#include "protocol/Battle.h"
#include "tasks/TaskSys.h"
#include "ui/UISys.h"

void BattleMainUIForceArrowPage::RegisterEvent() {
    AddUIEvent(ITaskLogicEvent_Event::OnTaskDataChange, {this, &BattleMainUIForceArrowPage::CheckArrowState});
    AddUIEvent(IBattleUI_Event::OnBattlePlayerDataChg, {this, &BattleMainUIForceArrowPage::CheckArrowState});
}
void BattleMainUIForceArrowPage::OnCreate() {
    constexpr float kSeconds = 0.5f;
    // This node is only the template that CreateArrowTip copies, so it must not show itself.
    m_itemArrow->SetActive(false);
    CheckArrowState();
    // Walking changes which task is nearest, and a cooldown can run out, without either of the two
    // events; the timer catches both within half a second.
    GameTimerMgr::Instance().CreateLoopTimer(m_nearestTimer, "BattleMainUIForceArrowPage", kSeconds, {this, &BattleMainUIForceArrowPage::CheckArrowState});
}
// The timer calls back into this page, so it has to end with it.
void BattleMainUIForceArrowPage::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_nearestTimer); }

void BattleMainUIForceArrowPage::OnUpdate() {
    if (m_dictUrgentArrowItem.empty() && m_dictNormalArrowItem.empty()) return;
    std::vector<engine::Rect> covered;
    // Corners are turned into the page's own coordinates, the ones in which the arrows compare
    // places. A rectangle is kept as lower left corner, width and height.
    const auto cover = [&](engine::Vec3 lowerLeft, engine::Vec3 upperRight) {
        const engine::Vec3 from = m_go->ToLocal(lowerLeft), to = m_go->ToLocal(upperRight);
        covered.push_back({from.x, from.y, to.x - from.x, to.y - from.y});
    };
    for (const Ref<Node>& node : m_keepClear) {
        if (!node || !node->ActiveInHierarchy()) continue;
        engine::Vec3 corners[4];
        node->WorldCorners(corners);
        cover(corners[0], corners[2]);
    }
    if (const auto self = BattleContext::CtrlActor()) {  // with the name
        // In map units around the feet: a player at (10, 5) keeps the area from (9.4, 5) to (10.6,
        // 6.9) clear.
        constexpr float kHalfWidth = 0.6f, kHeight = 1.9f;
        const VyxVector3 feet = self->VyxPosition();
        cover(UISys::ConvertToUISpace({feet.x - kHalfWidth, feet.y, 0}), UISys::ConvertToUISpace({feet.x + kHalfWidth, feet.y + kHeight, 0}));
    }
    for (const Arrows* arrows : {&m_dictUrgentArrowItem, &m_dictNormalArrowItem})
        for (const auto& [npcId, arrow] : *arrows)
            if (arrow) arrow->UpdateItemPos(covered);
}

void BattleMainUIForceArrowPage::CheckArrowState() {
    const auto battle = BattleContext::CurBattle();
    if (!battle) return;
    const auto self = BattleContext::CtrlActor();
    std::vector<std::int32_t> urgent, normal;
    // Without a controlled actor the urgent arrows still show; the dead and the wolf side get
    // none.
    const bool repairs = !self || (!self->IsDead() && self->Side() != net::CS_PLAYER_SIDE_WOLF);
    if (repairs) urgent = battle->TaskSys().GetNpcIdList(ResDef::TASK_TYPE_URGENT);
    // Urgent arrows displace the normal one. For a dead civilian the urgent list stays empty, so
    // he is still led to his nearest task.
    if (urgent.empty() && self && self->Side() == net::CS_PLAYER_SIDE_CIVILIAN) normal = NearestOf(battle->TaskSys().GetNpcIdList(ResDef::TASK_TYPE_NORMAL));
    // Both calls are made even with empty lists, as that is what removes arrows no longer wanted.
    RefreshArrow(urgent, m_dictUrgentArrowItem, true);
    RefreshArrow(normal, m_dictNormalArrowItem, false);
}

// The one that is shown stays until another is clearly nearer. Places that rest come last.
std::vector<std::int32_t> BattleMainUIForceArrowPage::NearestOf(const std::vector<std::int32_t>& npcIds) const {
    constexpr float kClearly = 1, kRests = 1000;
    const TaskSys& tasks = BattleContext::CurBattle()->TaskSys();
    const auto self = BattleContext::CtrlActor();
    std::vector<std::int32_t> nearest;
    float least = 0;
    for (const std::int32_t npcId : npcIds) {
        const auto npc = ActorManager::Instance().GetNpcActorByNpcID(npcId);
        if (!self || !npc) continue;
        float distance = std::sqrt(VyxVector3::DistanceSquare(self->VyxPosition(), npc->VyxPosition()));
        // The map still holds the arrow of the last check here, so this has to run before
        // RefreshArrow. A shown task at distance 5 counts as 4: another at 4.5 does not replace
        // it, one at 3.9 does.
        if (m_dictNormalArrowItem.contains(npcId)) distance -= kClearly;
        // A resting task at 3 counts as 1003 and loses to a ready one at 50. If all of them rest,
        // the nearest of those is still chosen.
        if (const auto task = tasks.GetTaskDataByNpcID(npcId); task && task->GetCDEndTime() > TimeUtil::GetServerSeconds()) distance += kRests;
        // The first candidate is taken whatever its distance, since least means nothing before it;
        // on a tie the earlier one stays.
        if (!nearest.empty() && distance >= least) continue;
        nearest = {npcId};
        least = distance;
    }
    return nearest;
}

void BattleMainUIForceArrowPage::RefreshArrow(const std::vector<std::int32_t>& npcIds, Arrows& arrows, bool flash) {
    std::erase_if(arrows, [&](const auto& entry) {
        if (std::ranges::find(npcIds, entry.first) != npcIds.end()) return false;
        // The widget is destroyed before its entry goes, as the map is where this page keeps its
        // reference.
        if (entry.second) entry.second->Destroy();
        return true;
    });
    // Arrows already in the map are left alone, so the repeated check does not build them anew or
    // restart their flashing.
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
