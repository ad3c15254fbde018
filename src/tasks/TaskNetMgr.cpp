#include "TaskNetMgr.h"

#include "battle/BattleClient.h"
#include "core/TextConfigMgr.h"
#include "core/VyxUtil.h"
#include "events/ITaskLogicEvent.h"
#include "protocol/Tasks.h"
#include "ui/UISys.h"

using namespace net;

template <class Res, class Req> void TaskNetMgr::Ask(Req request, engine::Handler<> accepted, std::int32_t alsoFine) {
    const MsgHandler<Res> reply(this, [=](CSMsgResult result, std::shared_ptr<const Res> msg) {
        if (VyxUtil::CheckHaveError(result, msg)) return;
        if (msg->Result.Ret == 0 || msg->Result.Ret == alsoFine) accepted();
        else UISys::Mgr().ShowTipMsg(msg->Result);
    });
    BattleClient::Instance().SendCSMsg(request, reply, false);
}

void TaskNetMgr::TaskCompleteReq(std::uint32_t TaskID, std::uint32_t NpcID, bool IsShowTip) {
    constexpr std::int32_t kAlreadyDone = 51102;
    const engine::Handler<> done(this, &TaskNetMgr::ShowDone);
    Ask<CSTaskCompleteRes>(CSTaskCompleteReq{.TaskID = TaskID, .NpcID = NpcID}, IsShowTip ? done : engine::Handler<>(), kAlreadyDone);
}
void TaskNetMgr::ShowDone() {
    constexpr std::int32_t kTaskDone = 20100015;
    GameEvent::Get<ITaskLogicEvent>()->OnTaskComplete(TextConfigMgr::Instance().GetText(kTaskDone));
}

void TaskNetMgr::StartMiniGameReq(std::uint32_t NpcID, engine::Handler<> callback) {
    Ask<CSStartMiniGameRes>(CSStartMiniGameReq{.NpcID = NpcID}, std::move(callback));
}
void TaskNetMgr::EndMiniGameReq(std::uint32_t NpcID) { Ask<CSEndMiniGameRes>(CSEndMiniGameReq{.NpcID = NpcID}); }
void TaskNetMgr::PressMiniGameReq(std::uint32_t NpcID) { Ask<CSPressMiniGameRes>(CSPressMiniGameReq{.NpcID = NpcID}); }
void TaskNetMgr::ReleaseMiniGameReq(std::uint32_t NpcID) { Ask<CSReleaseMiniGameRes>(CSReleaseMiniGameReq{.NpcID = NpcID}); }
