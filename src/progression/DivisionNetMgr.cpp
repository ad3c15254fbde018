/*
 * Receives the season's configuration and award data from the server and passes them to
 * DivisionDataMgr.
 */
#include "DivisionNetMgr.h"

#include "DivisionDataMgr.h"
#include "core/VyxUtil.h"
#include "net/GameClient.h"

void DivisionNetMgr::Init() {
    // Until Init has run, neither message reaches this class.
    GameClient::Instance().RegCmdHandle({this, &DivisionNetMgr::NotifySeasionAwardCfg});
    GameClient::Instance().RegCmdHandle({this, &DivisionNetMgr::NotifySeasonAward});
}

void DivisionNetMgr::NotifySeasionAwardCfg(CSMsgResult result, std::shared_ptr<const net::CSNotifySeasonAwardCfg> msg) {
    // The message is dereferenced only when the check has found no error.
    if (!VyxUtil::CheckHaveError(result, msg)) DivisionDataMgr::Instance().UpdateSeasonConfig(*msg);
}
void DivisionNetMgr::NotifySeasonAward(CSMsgResult result, std::shared_ptr<const net::CSNotifySeasonAwardData> msg) {
    if (!VyxUtil::CheckHaveError(result, msg)) DivisionDataMgr::Instance().UpdateSeasionAwardData(*msg);
}
