// All timers of the game. Times in seconds; a timer runs at most once a frame, and each is a border for failures.
//
//     GameTimerMgr::Instance().CreateLoopTimer(m_timer, "Heartbeat", 5, {this, &GameClient::Beat});
//     GameTimerMgr::Instance().DestroyTimer(m_timer);
#pragma once
#include "BehaviourSingleton.h"
#include "GameTimer.h"

class GameTimerMgr : public BehaviourSingleton<GameTimerMgr> {
public:
    static inline void (*ShowNumbers)(std::string) = nullptr;  // how many run, for developers; set by who shows it

    using Timer = engine::Ref<GameTimer>;
    using Action = engine::Handler<>;

    // Those with a `result` leave a live one alone and return false.
    bool CreateLoopTimer(Timer& result, std::string source, float interval, Action timerAction);
    Timer CreateOnceTimer(std::string source, float elapse, Action timerAction);
    Timer CreateUnscaleLoopTimer(std::string source, float interval, Action timerAction);
    Timer CreateUnscaleOnceTimer(std::string source, float elapse, Action timerAction);

    // Every frame, with the updates or with the late updates.
    bool CreateLoopFrameTimer(Timer& result, std::string source, Action timerAction);
    bool CreateLoopFrameLateTimer(Timer& result, std::string source, Action timerAction);
    // With the next updates.
    Timer CreateOnceFrameTimer(std::string source, Action timerAction);

    void DestroyTimer(Timer& timer);
    // How many there are of each name, as warnings.
    void PrintDebug();

    void Awake() override;
    bool IsHaveLateUpdate() override { return true; }
    void Update() override;
    void LateUpdate() override;

private:
    GameTimer* Create(GameTimerType type, std::string source, Action action);
    Timer CreateTimed(GameTimerType type, std::string source, bool loop, float seconds, Action action);
    GameTimerList& ListOf(GameTimerType type) { return m_lists[static_cast<int>(type)]; }
    static float Now(GameTimerType type);
    static void Run(const GameTimer& timer);
    void RunDue(GameTimerType type);
    void RunFrame(GameTimerType type);
    void WatchNumber();

    GameTimerList m_lists[5];  // by type
    Timer m_watch;
};
