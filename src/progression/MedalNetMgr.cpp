/*
 * Asks for the medal data and hands what passes the error check to MedalDataMgr; the same handler
 * is registered in Init and given with the request.
 */
#include "MedalNetMgr.h"

#include "MedalDataMgr.h"
#include "core/VyxUtil.h"
#include "net/GameClient.h"

void MedalNetMgr::Init() { GameClient::Instance().RegCmdHandle({this, &MedalNetMgr::ResMedalData}); }

void MedalNetMgr::SendMedalReq() { GameClient::Instance().SendCSMsg(net::CSMedalDataReq{}, {this, &MedalNetMgr::ResMedalData}); }
void MedalNetMgr::ResMedalData(CSMsgResult result, std::shared_ptr<const net::CSMedalDataRes> msg) {
    if (!VyxUtil::CheckHaveError(result, msg)) MedalDataMgr::Instance().CheckSvrMedalData(msg);
}
