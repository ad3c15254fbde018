// Moves the actors that other clients steer. Their moves come in packets that the game's own handlers never see.
#pragma once
#include "SvrMoveAgentMgr.h"
#include "net/BGameClient.h"

class BattleBaseLogic : public engine::Ending {
public:
    void Create(DClientConnection& connection);
    void Update() { m_agentMgr.Update(); }
    void Destroy();
    SvrMoveAgentMgr& AgentMgr() { return m_agentMgr; }

private:
    void HandleMoveData(CSMsgResult result, std::shared_ptr<const net::CSMapNotifyMoveData> msg);
    engine::Own<BGameClient> m_client;
    SvrMoveAgentMgr m_agentMgr;
};
