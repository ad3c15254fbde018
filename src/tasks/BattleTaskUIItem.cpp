/*
 * Writes one task as a line with its text, colour and countdown. RefreshInfo sets up the line and
 * picks the source of the end time: the event system for urgent tasks, the task's own cooldown for
 * those in progress. CountDownTo stores that time in m_endTime and starts a timer that calls
 * UpdateLeftTimeText every second. That method also shares the line's width between description
 * and time.
 */
#include "BattleTaskUIItem.h"

#include <algorithm>

#include "battle/Battle.h"
#include "battle/BattleContext.h"
#include "battle/EventSys.h"
#include "core/GameTimerMgr.h"
#include "core/TextConfigMgr.h"
#include "core/TimeUtil.h"
#include "engine/Label.h"
#include "engine/Tween.h"

using engine::Tween;

namespace {

constexpr engine::Color kRed{1, 70 / 255.f, 70 / 255.f}, kYellow{1, 245 / 255.f, 82 / 255.f}, kWhite;

}  // namespace

void BattleTaskUIItem::ScriptGenerator() {
    Bind(m_textTaskInfo, "m_textTaskInfo");
    // Taken before UpdateLeftTimeText starts to narrow the node, so it stays the full width.
    m_room = m_textTaskInfo->Owner().Width();
    Bind(m_textLeftTime, "m_textLeftTime");
}
// The timer calls a method of this item, so it must not outlive it.
void BattleTaskUIItem::OnDestroy() { GameTimerMgr::Instance().DestroyTimer(m_gameTimer); }

void BattleTaskUIItem::RefreshInfo(const Ref<TaskData>& task) {
    constexpr std::int32_t kWithRoom = 20100010, kWithProgress = 20100005;
    if (!task) return;
    // The line may have shown another task before; without this its old countdown would go on.
    m_endTime = 0;
    m_eventID = task->EventID();
    m_isUrgentTask = task->IsUrgentTask();

    const TextConfigMgr& texts = TextConfigMgr::Instance();
    std::string text = task->GetTaskDesc();
    if (const std::string room = task->GetTaskRoomName(); !room.empty()) text = texts.GetText(kWithRoom, room, text);
    const auto progress = static_cast<std::uint32_t>(task->GetCurProgress());
    // Wraps the text that may already hold the room, so the order matters. At 3 of 3 the counter
    // is left out.
    if (progress < task->GetTotalProgress()) text = texts.GetText(kWithProgress, text, progress, task->GetTotalProgress());
    m_textTaskInfo->SetText(text);

    if (m_isUrgentTask) {
        RefreshLeftTime();
        const auto self = BattleContext::CtrlActor();
        if (self && self->Side() == net::CS_PLAYER_SIDE_WOLF) ChangeColor(kYellow);  // it tells him where the others run
        else LoopColor(kRed, kYellow);
    } else if (task->GetTaskState() == net::TASK_STATE_PROGRESS) {
        ChangeColor(kYellow);
        RefreshCDLeftTime(*task);
    } else {
        ChangeColor(kWhite);
        UpdateLeftTimeText();
    }
}

// ---- the time that is left

void BattleTaskUIItem::RefreshLeftTime() {
    const Ref<Battle> battle = BattleContext::CurBattle();
    // Without an event number or a battle the end time stays as it was, and the text is still
    // redrawn.
    if (m_isUrgentTask && m_eventID != 0 && battle) CountDownTo(battle->EventSys().GetUrgentEventEndTime(m_eventID));
    UpdateLeftTimeText();
}
void BattleTaskUIItem::RefreshCDLeftTime(const TaskData& task) {
    if (const std::int32_t end = task.GetCDEndTime(); end > 0) CountDownTo(end);
    UpdateLeftTimeText();
}
void BattleTaskUIItem::CountDownTo(std::int32_t endTime) {
    m_endTime = endTime;
    GameTimerMgr::Instance().CreateLoopTimer(m_gameTimer, "BattleTaskUIItem", 1, {this, &BattleTaskUIItem::UpdateLeftTimeText});
}
void BattleTaskUIItem::UpdateLeftTimeText() {
    constexpr std::int32_t kForEver = 90000;
    // Widened to 64 bits before subtracting, so the difference cannot overflow. An end at 1000
    // with the server at 970 leaves 30.
    const std::int64_t left = std::int64_t{m_endTime} - TimeUtil::GetServerSeconds();
    // Nothing is shown at 0 seconds or below. An urgent task with 90000 or more left shows no time
    // either, while a cooldown that long does.
    const bool counts = m_endTime != 0 && left >= 1 && (left < kForEver || !m_isUrgentTask);
    m_textLeftTime->SetText(counts ? engine::Format("{0} {1}", left, TextConfigMgr::Instance().GetText(ID_LABEL_COMM_SECOND)) : "");
    m_textLeftTime->Owner().SetActive(counts);
    constexpr float kBetween = 4;
    // The description gives way to the time: of 240 with a time 50 wide, 240 - 50 - 4 = 186
    // remain.
    const float room = counts ? m_room - m_textLeftTime->Owner().Width() - kBetween : m_room;
    m_textTaskInfo->Owner().SetWidth(std::min(m_textTaskInfo->PreferredWidth(), room));  // a wide list covers the player's name
}

// ---- colours

void BattleTaskUIItem::LoopColor(engine::Color from, engine::Color to) {
    constexpr float kLoopColorTime = 0.3f;
    // Forced, since an earlier refresh may have set m_loopColor already, and both labels must
    // start from the same colour.
    ChangeColor(from, true);
    for (const Ref<Label>& text : {m_textTaskInfo, m_textLeftTime}) {
        // RefreshInfo can come here repeatedly; without cancelling, several tweens would work on
        // one label.
        Tween::CancelAll(&text->Owner());
        Tween::Color(&text->Owner(), to, kLoopColorTime).PingPong();
    }
    m_loopColor = true;
}
void BattleTaskUIItem::ChangeColor(engine::Color color, bool force) {
    // A plain change would disturb the running loop, so it is skipped.
    if (m_loopColor && !force) return;
    m_textTaskInfo->SetColor(color);
    m_textLeftTime->SetColor(color);
}
