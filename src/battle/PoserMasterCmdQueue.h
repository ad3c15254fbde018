// Tells the server how an actor moves that this client steers: each start, stop and turn at once, a steady run five times
// a second.
#pragma once
#include "GameActor.h"
#include "protocol/Map.h"

class PoserMasterCmdQueue {
public:
    void Init(engine::Ref<GameActor> ownActor);
    // Sends it, or drops it when it says nothing new.
    void PushMoveCmd(const net::CSMapMoveData& moveData);

private:
    bool IsNews(const net::CSMapMoveData& moveData) const;
    engine::Ref<GameActor> m_actor;
    net::CSMapSyncMoveDataReq m_lastSend;
    bool m_lastSendValid = false;
    float m_lastSyncTime = 0;
};
