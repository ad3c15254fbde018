// What the villagers have to do, and the repairs after a sabotage.
#pragma once
#include "server/match/Avatar.h"

namespace server {

class Match;

class Tasks {
public:
    explicit Tasks(Match& match) : m_match(match) {}

    void Deal();  // at the start: everybody gets some
    // One step of it at this NPC. False: there is nothing to do there now.
    bool Do(Avatar& avatar, std::uint32_t taskId, std::int32_t npcId);
    // A plate that two must hold at once.
    void Hold(std::int32_t npcId, bool holds);

    // For everybody, until it is done or the event is over.
    void StartRepair(std::int32_t taskId, std::int32_t eventId);
    void StopRepair();

    void Show(const Avatar& avatar) const;
    void ShowAll() const;
    bool AllDone() const { return m_total > 0 && m_done >= m_total; }
    net::CSBattleCivilianData Score(const Avatar& avatar) const;

private:
    static void Refresh(net::CSTaskEntry& task);
    void StepRepair();
    Match& m_match;
    net::CSTaskEntry m_repair;  // TaskID 0: none
    std::vector<std::int32_t> m_held;
    std::int32_t m_total = 0, m_done = 0;
};

}  // namespace server
