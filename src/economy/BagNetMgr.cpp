/*
 * Sends the requests that record or clear a red mark and, once an answer without error arrives,
 * tells the bag's screens to look at their marks again.
 */
#include "BagNetMgr.h"

#include "core/VyxUtil.h"
#include "events/IBagUI.h"
#include "net/GameClient.h"
#include "protocol/Bag.h"
#include "ui/UISys.h"

void BagNetMgr::RecordRedNodeReq(std::int32_t type, std::uint32_t id) {
    GameClient::Instance().SendCSMsg(net::CSRecordRedNodeReq{.RedNodeType = type, .RedNodeParam = static_cast<std::int32_t>(id)},
                                     {this, &BagNetMgr::HandleRedNodeRes<net::CSRecordRedNodeRes>}, false);
}
void BagNetMgr::ClearRedNodeReq(std::int32_t type, std::uint32_t id) {
    GameClient::Instance().SendCSMsg(net::CSClearRedNodeReq{.RedNodeType = type, .RedNodeParam = static_cast<std::int32_t>(id)},
                                     {this, &BagNetMgr::HandleRedNodeRes<net::CSClearRedNodeRes>}, false);
}

template <class Res> void BagNetMgr::HandleRedNodeRes(CSMsgResult result, std::shared_ptr<const Res> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    // A refusal by the server is shown, yet the event still goes out, so the screens redraw from
    // the data as it stands.
    if (msg->Result.Ret != 0) UISys::Mgr().ShowTipMsg(msg->Result);
    GameEvent::Get<IBagUI>()->UpdateBagRedNode();
}
