/*
 * Holds the server's last notification as a map from type to parameter. Init has to run for
 * notifications to arrive. Each one replaces the whole map, but one with an error leaves it as it
 * was.
 */
#include "core/RedNodeDataMgr.h"

#include "core/VyxUtil.h"
#include "net/GameClient.h"
#include "protocol/Bag.h"

void RedNodeDataMgr::Init() { GameClient::Instance().RegCmdHandle({this, &RedNodeDataMgr::HandleNotifyRedNodeData}); }

void RedNodeDataMgr::HandleNotifyRedNodeData(CSMsgResult result, std::shared_ptr<const net::CSNotifyRedNodeData> msg) {
    if (VyxUtil::CheckHaveError(result, msg)) return;
    m_redNodeDict.clear();
    for (const auto& entry : msg->UsedRedNodeList()) m_redNodeDict[entry.RedNodeType] = entry.RedNodeParam;
}
