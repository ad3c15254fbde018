/*
 * Requests the credit records and passes the answer on as an event, so it needs to know no window.
 * An answer with an error raises no event.
 */
#include "CreditNetMgr.h"

#include "core/VyxUtil.h"
#include "events/ICreditUI.h"
#include "net/GameClient.h"
#include "protocol/Likes.h"

void CreditNetMgr::ReqCreditRecord() { GameClient::Instance().SendCSMsg(net::CSGetCreditRecordReq{}, {this, &CreditNetMgr::HandleCreditRecord}); }

void CreditNetMgr::HandleCreditRecord(CSMsgResult result, std::shared_ptr<const net::CSGetCreditRecordRes> msg) {
    if (!VyxUtil::CheckHaveError(result, msg)) GameEvent::Get<ICreditUI>()->OnCreditRecordDataChange(msg);
}
