/*
 * Sends task and mini-game requests through one shared template, which ends any waiting deed,
 * filters errors and then either runs the accepted handler or shows the server's refusal.
 * Completing a task can also raise a message event, with the progress worked out before sending.
 * Starting a mini-game is the one request guarded by a deed.
 */
#include "TaskNetMgr.h"

#include "battle/Battle.h"
#include "battle/BattleClient.h"
#include "battle/BattleContext.h"
#include "core/TextConfigMgr.h"
#include "core/VyxUtil.h"
#include "events/ITaskLogicEvent.h"
#include "protocol/Tasks.h"
#include "tasks/TaskConfigMgr.h"
#include "tasks/TaskSys.h"
#include "ui/UISys.h"

using namespace net;

template <class Res, class Req> void TaskNetMgr::Ask(Req request, engine::Handler<> accepted, std::int32_t alsoFine, AwaitedDeed* deed) {
    const MsgHandler<Res> reply(this, [=](CSMsgResult result, std::shared_ptr<const Res> msg) {
        // Ended before the error check, so a failed answer also frees the deed for another try.
        if (deed) deed->End();
        if (VyxUtil::CheckHaveError(result, msg)) return;
        // alsoFine is a second code that counts as success; its default of 0 adds nothing.
        if (msg->Result.Ret == 0 || msg->Result.Ret == alsoFine) accepted();
        else UISys::Mgr().ShowTipMsg(msg->Result);
    });
    // When sending fails, the deed is ended here and not left waiting for a reply.
    if (!BattleClient::Instance().SendCSMsg(request, reply, false) && deed) deed->End();
}

void TaskNetMgr::TaskCompleteReq(std::uint32_t TaskID, std::uint32_t NpcID, bool IsShowTip) {
    constexpr std::int32_t kAlreadyDone = 51102;
    // Counted now: the answer may come before or after the new list of tasks.
    const auto battle = BattleContext::CurBattle();
    const auto task = battle ? battle->TaskSys().GetTaskDataByID(TaskID) : nullptr;
    // The step being reported is counted in: progress 1 of 3 gives steps 2 and all 3. An unknown
    // task gives 0 and 0, which leads to the plain done text.
    const std::uint32_t steps = task ? static_cast<std::uint32_t>(task->GetCurProgress()) + 1 : 0, all = task ? task->GetTotalProgress() : 0;
    const engine::Handler<> done(this, [=, this] { ShowDone(TaskID, steps, all); });
    // An already finished task is taken as success, so the player sees no refusal for it.
    Ask<CSTaskCompleteRes>(CSTaskCompleteReq{.TaskID = TaskID, .NpcID = NpcID}, IsShowTip ? done : engine::Handler<>(), kAlreadyDone);
}
// What is next, while steps remain.
void TaskNetMgr::ShowDone(std::uint32_t taskID, std::uint32_t steps, std::uint32_t all) {
    constexpr std::int32_t kTaskDone = 20100015, kWithProgress = 20100005;
    const TextConfigMgr& texts = TextConfigMgr::Instance();
    // Rows are keyed by finished steps, so 2 of 3 fetches the text of what follows. At 3 of 3
    // there is no next row, and the general text is used.
    const auto next = steps < all ? TaskConfigMgr::Instance().GetTaskDescCfg(taskID, steps) : nullptr;
    GameEvent::Get<ITaskLogicEvent>()->OnTaskComplete(next ? texts.GetText(kWithProgress, next->Desc, steps, all) : texts.GetText(kTaskDone));
}

void TaskNetMgr::StartMiniGameReq(std::uint32_t NpcID, engine::Handler<> callback) {
    // Nothing is sent when Begin refuses; otherwise Ask ends the deed on reply or on a failed
    // send.
    if (m_start.Begin()) Ask<CSStartMiniGameRes>(CSStartMiniGameReq{.NpcID = NpcID}, std::move(callback), 0, &m_start);
}
void TaskNetMgr::EndMiniGameReq(std::uint32_t NpcID) { Ask<CSEndMiniGameRes>(CSEndMiniGameReq{.NpcID = NpcID}); }
void TaskNetMgr::PressMiniGameReq(std::uint32_t NpcID) { Ask<CSPressMiniGameRes>(CSPressMiniGameReq{.NpcID = NpcID}); }
void TaskNetMgr::ReleaseMiniGameReq(std::uint32_t NpcID) { Ask<CSReleaseMiniGameRes>(CSReleaseMiniGameReq{.NpcID = NpcID}); }
