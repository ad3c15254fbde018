// A player's avatar, also that of a robot.
#pragma once
#include "GameActor.h"
#include "resources/Models.h"

struct BattlePlayerInfo;

class GamePlayer : public GameActor {
public:
    ActorType GetActorType() const override { return ActorType::eGamePlayer; }
    float GetIntractDist() const override;
    std::int32_t Sex = 0;
    // What the room says of the player has changed.
    void OnPlayerInfoUpdate(const BattlePlayerInfo& playerInfo);

protected:
    bool OnCreate(const Record& record) override;
    void OnAfterCreate() override;
    void OnEnterMap() override;
    void OnUpdateCsData(const Record& record) override;
    void OnActorResIDChg() override;

private:
    void OnRefreshModel();
    void OnStateChanged(ActorStateID oldState, ActorStateID newState);
    engine::Ref<const ResDef::HeroBaseConfig> m_baseConfig;
};
