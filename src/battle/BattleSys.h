// The match that the player is in. At most one room at a time.
#pragma once
#include "BattleRoom.h"
#include "core/ILogicSys.h"

class BattleSys : public BaseLogicSys<BattleSys> {
public:
    bool OnInit() override;
    void OnUpdate() override;

    // The lobby hands the player over. A room that is still there is left first.
    void StartEnterRoom(const net::BattleRoomInfo& roomInfo, BattleRoom::DebugParam debugParam = nullptr);
    void StartTestBattle(std::uint32_t roomId, BattleRoom::DebugParam debugParam);
    void LeaveRoom();

    // None outside a match.
    engine::Ref<BattleRoom> CurrBattleRoom() const { return m_battleRoom.get(); }
    engine::Ref<Battle> CurrBattle() const { return m_battleRoom ? m_battleRoom->CurrBattle() : nullptr; }

private:
    void OnSceneEnter(std::string sceneName);
    void OnSceneFailed(std::string sceneName);
    engine::Own<BattleRoom> m_battleRoom;
};
