// Makes, finds and ends the actors of a match.
#pragma once
#include <map>
#include <vector>

#include "GameActor.h"
#include "core/ILogicSys.h"
#include "engine/Event.h"

class GamePlayer;

class ActorManager : public BaseLogicSys<ActorManager> {
public:
    using Actor = engine::Ref<GameActor>;

    // None when it cannot be; nothing is left of it then.
    Actor CreateActor(const net::CSMapActorData& record);
    bool DestroyActor(Actor actor);
    bool DestroyActor(std::uint32_t actorGID) { return DestroyActor(GetActorByActorGID(actorGID)); }
    void ClearActors();

    // Players and NPCs, in order of creation. A list of its own.
    std::vector<Actor> GetAllActor() const;
    Actor GetActor(engine::Ref<engine::Node> go) const;
    Actor GetActorByActorGID(std::uint32_t actrID) const;
    engine::Ref<GamePlayer> GetGamePlayerByUin(std::uint32_t uin) const;
    Actor GetNpcActorByNpcID(std::int32_t npcID) const;
    std::int32_t GetNpcIDByType(std::int32_t type) const;  // the first with this function, 0 when none
    void SetCandleNpcFireShow(bool bShowFire);
    void BindGameActorGo(Actor actor, engine::Ref<engine::Node> go);

    engine::Event<Actor> OnActorCreate;
    engine::Event<Actor> OnActorDestory;  // the reference is none already, its `IsSame` still knows whom it meant

    void OnLateUpdate() override;

private:
    static engine::Own<GameActor> MakeActor(std::int32_t actorType);
    void DestroyPet(std::uint32_t actorGID);

    std::map<std::int32_t, Actor> m_goModelHash2Actor;  // by the node's id
    std::map<std::uint32_t, Actor> m_dictAllActor;      // by the actor's id
    std::vector<engine::Own<GameActor>> m_listActor;
    std::map<std::uint32_t, engine::Ref<GamePlayer>> m_dictPlayerUinMap;
    std::vector<Actor> m_npcActorList, m_candleActors;
    std::map<std::uint32_t, engine::Own<GameActor>> m_dictAllPet;
};
