/*
 * Registers for the server's CSH5Config message in Init and hands each one that comes without an
 * error to ActivityDataMgr.
 */
#include "ActivityNetMgr.h"

#include "ActivityDataMgr.h"
#include "core/VyxUtil.h"
#include "net/GameClient.h"
#include "protocol/Binding.h"

void ActivityNetMgr::Init() { GameClient::Instance().RegCmdHandle({this, &ActivityNetMgr::OnH5Config}); }

void ActivityNetMgr::OnH5Config(CSMsgResult result, std::shared_ptr<const net::CSH5Config> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    ActivityDataMgr::Instance().UpdateH5Config(*msg);
}
