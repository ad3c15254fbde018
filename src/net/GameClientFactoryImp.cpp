/*
 * Owns the TCP connections it makes, hands out references to them and passes the frame calls on to
 * each.
 */
#include "net/GameClientFactoryImp.h"

#include "engine/Log.h"

engine::Ref<IGameClient> GameClientFactoryImp::CreateTcpClient(const NetClientConfig& config) {
    return m_listClient.emplace_back(engine::Make<GameClientImp>(config)).get();
}

void GameClientFactoryImp::FreeClient(engine::Ref<IGameClient> client) {
    // A client that is not in the list changes nothing.
    std::erase_if(m_listClient, [&](const auto& known) { return known.get() == client.Get(); });
}

// Clients may be made and freed meanwhile.
void GameClientFactoryImp::Update() {
    // By index, as a client made during an update may move the vector's storage and leave
    // iterators dangling.
    for (std::size_t i = 0; i < m_listClient.size(); ++i) engine::Guard("connection", [&] { m_listClient[i]->Update(); });
}

void GameClientFactoryImp::LateUpdate() {
    for (std::size_t i = 0; i < m_listClient.size(); ++i) engine::Guard("connection", [&] { m_listClient[i]->LateUpdate(); });
}
