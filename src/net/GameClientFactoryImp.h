// Makes the game connections and drives them, in the order of their creation, once a frame.
#pragma once
#include <vector>

#include "core/BBehaviourSingleton.h"
#include "net/GameClientImp.h"

class GameClientFactoryImp : public BBehaviourSingleton<GameClientFactoryImp>, public IGameClientFactory {
public:
    engine::Ref<IGameClient> CreateTcpClient(const NetClientConfig& config) override;
    engine::Ref<IGameClient> CreateKcpClient(const NetClientConfig&) override { return nullptr; }  // there are no datagram connections
    // Closes nothing: the caller has done that.
    void FreeClient(engine::Ref<IGameClient> client) override;

protected:
    void Update() override;
    void LateUpdate() override;

private:
    std::vector<engine::Own<GameClientImp>> m_listClient;
};
