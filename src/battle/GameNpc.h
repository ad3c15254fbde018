// A fixed thing of the map that the server knows: task stations, vents, cameras, doors, candles, bodies.
#pragma once
#include "GameActor.h"
#include "resources/MapObjects.h"

class GameNpc : public GameActor {
public:
    ActorType GetActorType() const override { return ActorType::eNpc; }
    std::string GetNodeName() const override;
    float GetIntractDist() const override;
    // By the player's own actor.
    bool CanInteract() const override;
    void TryToInteract();
    // As a body lies.
    static void LayDown(GameActor& body);

    std::int32_t NpcID() const { return m_npcID; }
    std::int32_t GetNpcID() const { return m_npcCfg ? m_npcCfg->NpcId : 0; }
    std::int32_t GetNpcType() const { return m_npcCfg ? m_npcCfg->NpcType : 0; }  // a ResNpcType
    // A ResDef::NpcFuncType; 0 for what has no function.
    std::int32_t GetNpcFuncType() const { return GetNpcType() == ResDef::NPC_TYPE_FUNC ? m_npcCfg->NpcFuncType : 0; }
    std::string GetNpcInteractIcon() const { return m_npcCfg ? m_npcCfg->InteractIcon : ""; }
    engine::Ref<const ResDef::NpcBaseConfig> GetNpcBaseCfg() const { return m_npcCfg; }
    std::int32_t NpcMode() const { return m_npcMode; }
    void SetNpcMode(std::int32_t mode);
    void SetMode(std::int32_t mode) override;

protected:
    bool OnCreate(const Record& record) override;
    void OnEnterMap() override;

private:
    void SetNpcForward();
    void ModeChangePlayEffect();
    engine::Ref<const ResDef::NpcBaseConfig> m_npcCfg;
    std::int32_t m_npcID = 0, m_npcMode = 0;
};
