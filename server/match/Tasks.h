// What the villagers have to do, and the repairs after a sabotage.
#pragma once
#include <map>
#include <span>

#include "resources/MapObjects.h"
#include "server/match/Avatar.h"

namespace server {

class Match;

class Tasks {
public:
    explicit Tasks(Match& match) : m_match(match) {}

    void Deal();  // at the start: everybody gets some
    // Nobody has to do what he leaves undone.
    void Forget(const Avatar& avatar);
    // Whether the player has something to do at this NPC.
    bool MayStart(const Avatar& avatar, std::int32_t npcId) const;
    // One step of it there. False: there is nothing to do now.
    bool Do(Avatar& avatar, std::uint32_t taskId, std::int32_t npcId);
    // The places of a running repair; what a villager does there, and whether it goes on.
    std::span<const std::int32_t> RepairPlaces() const;
    bool Repair(const Avatar& avatar, std::int32_t npcId);
    // Takes the letters: there the client has nothing to play.
    void TakeLetters(Avatar& avatar, std::int32_t npcId);
    // A wolf has nothing to play either: who stands at the place for a while has pretended well.
    void Pretend();
    // Plates that two must hold at once, and the mirrors that glow while somebody looks.
    void Hold(const Avatar& avatar, std::int32_t npcId);
    void LetGo(const Avatar& avatar);
    bool Holds(const Avatar& avatar, std::int32_t npcId = 0) const;  // 0: anything

    // For everybody, until it is done or the event is over.
    void StartRepair(std::int32_t taskId, std::int32_t eventId);
    void StopRepair();

    void Show(const Avatar& avatar) const;
    void ShowAll() const;
    // How far all are. A room may want to hear it at meetings only, or never.
    void TellProgress(bool atMeeting = false);
    bool AllDone() const { return m_total > 0 && m_done >= m_total; }
    net::CSBattleCivilianData Score(const Avatar& avatar) const;

private:
    using Mode = std::int32_t ResDef::MiniGameBaseCfg::*;
    static void Refresh(net::CSTaskEntry& task);
    void StepRepair();
    bool IsHeld(std::int32_t npcId) const;
    // Of the things that belong to this one's mini-game; after `seconds`, if any, they are as before.
    void ChangeThings(std::int32_t npcId, Mode mode, std::int32_t seconds = 0);

    Match& m_match;
    net::CSTaskEntry m_repair;                     // TaskID 0: none
    std::map<std::uint32_t, std::int32_t> m_held;  // by player
    std::int32_t m_total = 0, m_done = 0, m_toldDone = 0;
};

}  // namespace server
