/*
 * Gives the moves of other clients' actors a client and dispatcher of their own on the connection
 * passed in. HandleMoveData finds the agent by the packet's ActorGID and hands it the data.
 */
#include "BattleBaseLogic.h"

#include "core/BLogger.h"

void BattleBaseLogic::Create(DClientConnection& connection) {
    // A repeated Create replaces the client but leaves the agents as they are.
    if (m_client) m_client->Destroy();
    m_client = engine::Make<BGameClient>(&connection);
    m_client->Dispatcher().RegCmdHandle({this, &BattleBaseLogic::HandleMoveData}, false);
}

void BattleBaseLogic::Destroy() {
    if (m_client) m_client->Destroy();
    m_client = nullptr;
    m_agentMgr.Destroy();
    End();
}

void BattleBaseLogic::HandleMoveData(CSMsgResult result, std::shared_ptr<const net::CSMapNotifyMoveData> msg) {
    if (result != CSMsgResult::NoError || !msg) return BLogger::Error("invalid result: {0}", static_cast<int>(result));
    if (const auto agent = m_agentMgr.GetAgent(msg->ActorGID)) agent->UpdateMoveData(msg->MoveData);
    else BLogger::Error("move data failed, invalid agent: {0}", msg->ActorGID);
}
