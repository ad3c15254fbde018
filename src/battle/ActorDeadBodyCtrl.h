// A killed player's body. It lies hidden until its owner has fallen.
#pragma once
#include "GameActor.h"
#include "protocol/Map.h"

class ActorDeadBodyCtrl : public ActorCmpt {
public:
    void OnAttach() override;
    void OnStart() override;

    void Init(const net::CSMapActorData& actorData);
    std::uint32_t GetDeadBodyOwnUin() const { return m_bodyData.OwnUin; }

private:
    void ShowBody();
    net::CSDiedBodyNpcDetailData m_bodyData;
};
