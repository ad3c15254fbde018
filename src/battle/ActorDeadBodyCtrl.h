// The body of somebody who was struck down. It is seen from the moment the fall is over.
#pragma once
#include "GameActor.h"
#include "protocol/Map.h"

class ActorDeadBodyCtrl : public ActorCmpt {
public:
    void OnAttach() override { OwnActor()->SetIsInnerVisible(false); }
    void OnStart() override;

    void Init(const net::CSMapActorData& actorData);
    std::uint32_t GetDeadBodyOwnUin() const { return m_bodyData.OwnUin; }

private:
    void ShowBody();
    net::CSDiedBodyNpcDetailData m_bodyData;
};
