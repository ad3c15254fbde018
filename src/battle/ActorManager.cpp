/*
 * Keeps the actors and the ways to find them. Players and NPCs are owned by `m_listActor` and pets
 * by `m_dictAllPet`; the other maps and lists only refer to them. `CreateActor` files an actor
 * before setting it up and takes it out again if that fails. `DestroyActor` removes the lookups
 * first, then ends the actor, then tells the listeners. A pet is filed under the same id as its
 * player, which is how the two end together.
 */
#include "ActorManager.h"

#include <algorithm>

#include "ActorBindTransformPool.h"
#include "GameNpc.h"
#include "GamePet.h"
#include "GamePlayer.h"
#include "NpcCandleCmpt.h"
#include "NpcConfigMgr.h"
#include "protocol/Map.h"

// ---- making

// An NPC or player that is known already is replaced: the server's word counts.
engine::Own<GameActor> ActorManager::MakeActor(std::int32_t actorType) {
    switch (actorType) {
        case net::CS_ACTOR_HERO: return engine::Make<GamePlayer>();
        case net::CS_ACTOR_NPC: return engine::Make<GameNpc>();
        case net::CS_ACTOR_PET: return engine::Make<GamePet>();
        default: DLogger::Error("unknown actor type:{0}", actorType); return nullptr;
    }
}

ActorManager::Actor ActorManager::CreateActor(const net::CSMapActorData& record) {
    engine::Own<GameActor> made = MakeActor(record.ActorType);
    if (!made) {
        DLogger::Error("create actor failed, actor type is {0}", record.ActorType);
        return nullptr;
    }
    const Actor actor = made.get();
    actor->ActorID = record.ActorGID;
    if (record.ActorType == net::CS_ACTOR_PET) {
        // An earlier pet with this id is ended properly first; assigning over it would leave its
        // node in `m_goModelHash2Actor`.
        DestroyPet(record.ActorGID);
        m_dictAllPet[record.ActorGID] = std::move(made);
    } else {
        if (GetActorByActorGID(record.ActorGID)) DLogger::EditorFatal("actor id is used: {0}", record.ActorGID);
        m_dictAllActor[record.ActorGID] = actor;
        m_listActor.push_back(std::move(made));
        if (record.ActorType == net::CS_ACTOR_NPC) m_npcActorList.push_back(actor);
    }
    // The actor is filed by now, so lookups by id made during `Create` find it. On failure
    // `DestroyActor` clears it out, which means `OnActorDestory` can report an actor that
    // `OnActorCreate` never did.
    if (!actor->Create(record)) {
        DestroyActor(actor);
        return nullptr;
    }
    // The cast holds because `MakeActor` builds a `GamePlayer` for this type.
    if (record.ActorType == net::CS_ACTOR_HERO) m_dictPlayerUinMap[record.OwnUin] = static_cast<GamePlayer*>(actor.Get());
    if (actor->GetCmpt<NpcCandleCmpt>()) m_candleActors.push_back(actor);
    OnActorCreate.Send(actor);
    return actor;
}

// ---- ending

void ActorManager::DestroyPet(std::uint32_t actorGID) {
    const auto pet = m_dictAllPet.find(actorGID);
    if (pet == m_dictAllPet.end()) return;
    // Ownership moves out of the map first: during `Destroy` the pet can no longer be found, yet
    // the object lives until this function returns. No event is sent from here, so a pet that ends
    // with its player or is replaced goes unannounced.
    engine::Own<GameActor> gone = std::move(pet->second);
    m_dictAllPet.erase(pet);
    // Has to come before `Destroy`, as the key is read from the model node.
    if (gone->GoModel()) m_goModelHash2Actor.erase(gone->GoModel()->Id());
    gone->Destroy();
}

bool ActorManager::DestroyActor(Actor actor) {
    if (!actor) return false;
    const std::uint32_t id = actor->ActorID, uin = actor->OwnUin();
    if (actor->GetActorType() == ActorType::ePet) {
        DestroyPet(id);
    } else {
        if (actor->GoModel()) m_goModelHash2Actor.erase(actor->GoModel()->Id());
        // The entry goes only if it still means this actor. If id 7 was given to A and later to B,
        // ending A must leave B's entry alone.
        if (GetActorByActorGID(id) == actor) m_dictAllActor.erase(id);
        if (GetGamePlayerByUin(uin) == actor) m_dictPlayerUinMap.erase(uin);
        if (actor->GetActorType() == ActorType::eGamePlayer) DestroyPet(id);
        actor->Destroy();
        // Frees the actor just ended. `ClearActors` depends on this shrinking the list, since its
        // loop runs until the list is empty.
        std::erase_if(m_listActor, [](const auto& one) { return one->HasEnded(); });
    }
    OnActorDestory.Send(actor);
    return true;
}

void ActorManager::ClearActors() {
    while (!m_listActor.empty()) DestroyActor(Actor(m_listActor.back().get()));
    // `DestroyActor` leaves ended actors in these two lists as empty references. That is why the
    // searches below test each entry, and why the lists are emptied here.
    m_npcActorList.clear();
    m_candleActors.clear();
    while (!m_dictAllPet.empty()) DestroyPet(m_dictAllPet.begin()->first);
}

// ---- finding

std::vector<ActorManager::Actor> ActorManager::GetAllActor() const {
    std::vector<Actor> actors;
    actors.reserve(m_listActor.size());
    for (const auto& actor : m_listActor) actors.emplace_back(actor.get());
    return actors;
}

namespace {
// Uses `find` because `[]` would insert an empty entry for every unknown key.
template <class Map, class Key> typename Map::mapped_type Find(const Map& map, Key key) {
    const auto found = map.find(key);
    return found == map.end() ? nullptr : found->second;
}
}  // namespace

ActorManager::Actor ActorManager::GetActor(engine::Ref<engine::Node> go) const { return go ? Find(m_goModelHash2Actor, go->Id()) : nullptr; }
ActorManager::Actor ActorManager::GetActorByActorGID(std::uint32_t actrID) const { return Find(m_dictAllActor, actrID); }
engine::Ref<GamePlayer> ActorManager::GetGamePlayerByUin(std::uint32_t uin) const { return Find(m_dictPlayerUinMap, uin); }
// The entry is later erased by way of the actor's `GoModel()`, so the node bound here should be
// that one.
void ActorManager::BindGameActorGo(Actor actor, engine::Ref<engine::Node> go) { m_goModelHash2Actor[go->Id()] = actor; }

ActorManager::Actor ActorManager::GetNpcActorByNpcID(std::int32_t npcID) const {
    // The cast holds because only actors made as `GameNpc` enter this list.
    for (const Actor& npc : m_npcActorList)
        if (npc && static_cast<const GameNpc&>(*npc).GetNpcID() == npcID) return npc;
    return nullptr;
}
std::int32_t ActorManager::GetNpcIDByType(std::int32_t type) const {
    for (const Actor& npc : m_npcActorList)
        if (npc && static_cast<const GameNpc&>(*npc).GetNpcFuncType() == type) return static_cast<const GameNpc&>(*npc).GetNpcID();
    return 0;
}

void ActorManager::SetCandleNpcFireShow(bool bShowFire) {
    for (const Actor& npc : m_candleActors)
        if (npc) npc->GetCmpt<NpcCandleCmpt>()->SetEffectShow(bShowFire);
}

void ActorManager::OnLateUpdate() { ActorBindTransformPool::LateUpdate(); }
