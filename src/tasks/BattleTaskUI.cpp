/*
 * Shows the village's progress, the lists of normal and urgent tasks, and a hint for wolves and
 * the dead. Events drive it: RefreshTaskInfo fills the bar and the lists and goes on to
 * RefreshTaskTitle, which picks the texts by side and, when there is an actor, ends in
 * RefreshState. RefreshState alone combines the player's folding, the map and the memory event
 * into what is visible, then has the panel scaled to fit. RefreshPlayerNum divides the bar
 * separately.
 */
#include "BattleTaskUI.h"

#include <algorithm>

#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/EventSys.h"
#include "core/TextConfigMgr.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "events/IBattleUI.h"
#include "events/ITaskLogicEvent.h"

void BattleTaskUI::ScriptGenerator() {
    Bind(m_rectProgressBkg, "m_rectProgressBkg");
    Bind(m_rectProgress, "m_rectProgressBkg/m_rectProgress");
    m_rectProgress->SetPivot({0, 0.5f});  // grows to the right
    Bind(m_rectPlayerNum, "m_rectProgressBkg/m_rectPlayerNum");
    Bind(m_itemPlayerNumLine, "m_rectProgressBkg/m_rectPlayerNum/m_itemPlayerNumLine");
    BindClick("m_btnDetails", &BattleTaskUI::OnClickDetailsBtn);
    Bind(m_imgShow, "m_btnDetails/m_imgShow");
    Bind(m_imgHide, "m_btnDetails/m_imgHide");
    Bind(m_rectDetailsNode, "m_rectDetailsNode");
    // The top left corner is taken before the pivot moves there; placing the new pivot on it keeps
    // the panel where the layout had it.
    const engine::Vec2 corner{m_rectDetailsNode->OffsetMin().x, m_rectDetailsNode->OffsetMax().y};
    m_rectDetailsNode->SetPivot({0, 1});  // shrinks towards its corner
    m_rectDetailsNode->SetAnchoredPosition(corner);
    Bind(m_goMainTaskInfo, "m_rectDetailsNode/m_goMainTaskInfo");
    Bind(m_textMainTaskInfo, "m_rectDetailsNode/m_goMainTaskInfo/m_textMainTaskInfo");
    // Read once, because RefreshTaskTitle later narrows this node; reading it again would make the
    // limit shrink.
    m_mainInfoRoom = m_textMainTaskInfo->Owner().Width();
    Bind(m_rectUrgentTasks, "m_rectDetailsNode/m_rectUrgentTasks");
    Bind(m_rectNormalTasks, "m_rectDetailsNode/m_rectNormalTasks");
    Bind(m_textNormal, "m_rectDetailsNode/m_rectNormalTasks/m_textNormal");
    Bind(m_itemTask, "m_rectDetailsNode/m_rectNormalTasks/m_itemTask");
}

void BattleTaskUI::RegisterEvent() {
    AddUIEvent(IBattleUI_Event::OnBattlePlayerDataChg, {this, &BattleTaskUI::RefreshTaskTitle});
    AddUIEvent(IBattleUI_Event::OnBattlePlayerDataChg, {this, &BattleTaskUI::RefreshPlayerNum});
    AddUIEvent(ITaskLogicEvent_Event::OnTaskDataChange, {this, &BattleTaskUI::RefreshTaskInfo});
    AddUIEvent(ITaskLogicEvent_Event::OnEventDataChange, {this, &BattleTaskUI::OnEventDataChange});
    AddUIEvent(IBattleUI_Event::OnMiniMapShow, {this, &BattleTaskUI::OnMiniMapShow});
    AddUIEvent(IBattleUI_Event::OnMiniMapClose, {this, &BattleTaskUI::OnMiniMapClose});
}

void BattleTaskUI::OnCreate() {
    RefreshTaskInfo();
    // Needed on its own, as RefreshTaskInfo stops short of it while there is no actor.
    RefreshState();
    RefreshPlayerNum();
}

void BattleTaskUI::OnEventDataChange(std::shared_ptr<EventData> /*data*/) {
    RefreshState();
    // An urgent task's end time lives in the event data, so its countdown is renewed here and not
    // just when tasks change.
    for (const auto& item : m_urgentList) item->RefreshLeftTime();
}

// ---- the tasks

void BattleTaskUI::RefreshTaskInfo() {
    constexpr float kRim = 6;
    const Ref<Battle> battle = BattleContext::CurBattle();
    if (!battle) return RefreshTaskTitle();
    const TaskSys& tasks = battle->TaskSys();
    const std::int32_t total = tasks.GetTotalTaskNum();
    // With no tasks the share is 0, which avoids dividing by 0. With 3 of 12 done and a background
    // 306 wide, the bar gets (306 - 6) * 0.25 = 75.
    const float done = total ? static_cast<float>(tasks.GetFinTaskNum()) / static_cast<float>(total) : 0;
    m_rectProgress->SetWidth((m_rectProgressBkg->Width() - kRim) * done);

    RefreshList(m_normalList, tasks.GetTaskDataByNpcID(ResDef::TASK_TYPE_NORMAL), m_rectNormalTasks);
    RefreshList(m_urgentList, tasks.GetTaskDataByNpcID(ResDef::TASK_TYPE_URGENT), m_rectUrgentTasks);
    // RefreshState leaves this node alone, so urgent tasks stay visible when the details are
    // folded or the map is open.
    m_rectUrgentTasks->SetActive(!m_urgentList.empty());
    // Comes after the lists, because the title depends on whether m_normalList is empty.
    RefreshTaskTitle();
}

// What is done leaves the list.
void BattleTaskUI::RefreshList(Items& items, std::vector<TaskSys::Task> tasks, const Ref<Node>& parent) {
    std::erase_if(tasks, [](const TaskSys::Task& task) { return task->GetTaskState() == net::TASK_STATE_FINISH; });
    AdjustIconNum(items, static_cast<int>(tasks.size()), parent, m_itemTask);
    for (std::size_t i = 0; i < tasks.size(); ++i) items[i]->RefreshInfo(tasks[i]);
}

// Wolves only pretend to work.
void BattleTaskUI::RefreshTaskTitle() {
    constexpr std::int32_t kPretendTasks = 20100006, kTasks = 20100007, kNoneLeft = 20100023, kKnockOut = 20100012, kHauntThem = 20100013,
                           kGhostWorks = 20100014;
    const Ref<GameActor> actor = BattleContext::CtrlActor();
    if (!actor) return;
    const bool isWolf = actor->Side() == net::CS_PLAYER_SIDE_WOLF;
    if (isWolf || actor->Side() == net::CS_PLAYER_SIDE_CIVILIAN) {
        const TextConfigMgr& texts = TextConfigMgr::Instance();
        const Ref<Battle> battle = BattleContext::CurBattle();
        // An empty list alone is not enough, since it is also empty before there are any tasks.
        // There must be normal tasks, and none of them left to do.
        const bool isDone = battle && m_normalList.empty() && !battle->TaskSys().GetTaskDataByNpcID(ResDef::TASK_TYPE_NORMAL).empty();
        m_textNormal->SetText(texts.GetText(isWolf ? kPretendTasks : isDone ? kNoneLeft : kTasks));
        // A wolf has a hint alive or dead, a villager just when dead. The flag is used by
        // RefreshState below.
        m_canShowMainInfo = isWolf || actor->IsDead();
        if (m_canShowMainInfo) {
            m_textMainTaskInfo->SetText(texts.GetText(!isWolf ? kGhostWorks : actor->IsDead() ? kHauntThem : kKnockOut));
            // Short texts shrink the node and long ones stop at the limit: with room for 240, a
            // text of 180 gets 180 and one of 300 gets 240.
            m_textMainTaskInfo->Owner().SetWidth(std::min(m_textMainTaskInfo->PreferredWidth(), m_mainInfoRoom));
        }
    }
    RefreshState();
}

// ---- folding

void BattleTaskUI::OnClickDetailsBtn() {
    m_showingDetails = !m_showingDetails;
    RefreshState();
}
void BattleTaskUI::FoldForMap(bool fold) {
    // Kept apart from m_showingDetails, so closing the map brings back what the player had chosen.
    m_forceHideDetails = fold;
    RefreshState();
}
void BattleTaskUI::RefreshState() {
    // The button shows the player's own choice, even while the map or the event hides the details.
    m_imgShow->SetEnabled(m_showingDetails);
    m_imgHide->SetEnabled(!m_showingDetails);
    const Ref<Battle> battle = BattleContext::CurBattle();
    const bool forgets = battle && battle->EventSys().IsInUrgentEvent(ResDef::URGENT_EVENT_SUB_TYPE_MEMORY_BALL);
    const bool shows = m_showingDetails && !m_forceHideDetails && !forgets;
    m_goMainTaskInfo->SetActive(shows && m_canShowMainInfo);
    m_rectNormalTasks->SetActive(shows);
    FitAboveJoystick();
}

// The joystick lies below this window.
void BattleTaskUI::FitAboveJoystick() {
    m_rectDetailsNode->SetLocalScale({1, 1, 1});
    // Rows may just have been shown or hidden, so the layout is rebuilt before its height is read.
    engine::Layout::Rebuild(m_rectDetailsNode);
    // The anchored y is negative below the top. In a window 400 high, a panel at -100 has room for
    // 300: a height of 400 gives the scale 0.75, while 200 would give 1.5 and is held at 1. The
    // lower bound of 1 avoids dividing by an empty panel's height.
    const float room = node()->Height() + m_rectDetailsNode->AnchoredPosition().y, scale = std::min(room / std::max(m_rectDetailsNode->Height(), 1.f), 1.f);
    m_rectDetailsNode->SetLocalScale({scale, scale, 1});
}

// ---- the bar's parts, one for each villager

void BattleTaskUI::RefreshPlayerNum() {
    const Ref<Battle> battle = BattleContext::CurBattle();
    if (!battle) return;
    const auto present = std::ranges::count_if(battle->GetAllRoomPlayerInfo(), [](const auto& player) { return !player->m_isLeaveRoom; });
    // The wolves are limited to 0 up to those present, so the result is never negative. Ten
    // present with two wolves make 8 parts; one present with two wolves makes 0.
    const int villagers = static_cast<int>(present - std::clamp<std::ptrdiff_t>(battle->GetWolfCnt(), 0, present));
    AdjustIconNum(m_playerNumItems, villagers, m_rectPlayerNum, m_itemPlayerNumLine);
    for (const auto& item : m_playerNumItems) {
        item->node()->SetWidth(m_rectPlayerNum->Width() / static_cast<float>(villagers));
        // The last part needs no line, as the bar itself ends there.
        item->ShowLine(item != m_playerNumItems.back());
    }
}
