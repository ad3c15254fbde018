// A part of an actor. It costs nothing a frame unless it asks for updates; before its start it may ask already.
#pragma once
#include "ActorTypes.h"
#include "core/GameTimer.h"

class GameActor;

class ActorCmpt : public engine::Ending {
public:
    engine::Ref<GameActor> OwnActor() const { return m_actor; }

    virtual void OnAttach() {}  // inside `AddCmpt`
    virtual void OnStart() {}   // once, in the next start pass
    virtual void OnLateUpdate() {}
    virtual void OnUpdate() {}
    virtual void OnDestroy() {}
    virtual bool IsInvisibleNeedUpdate() { return true; }

    void RequestLoopUpdate();
    void RequestOnceUpdate();
    void RequestLoopLateUpdate();
    void StopLoopUpdate();

protected:
    // Ends with the component. Defined in GameActor.h.
    template <ActorEventType Id> void AddEventListener(typename ActorEvent<Id>::Callback eventCallback);

private:
    friend class ActorCmptPool;
    friend class GameActor;
    void CallStart();
    void BeforeDestroy();
    void Free();              // its timers too
    std::string m_className;  // as it was added
    engine::Ref<GameActor> m_actor;
    engine::Ref<GameTimer> m_updateTimer, m_lateUpdateTimer;
    bool m_needOnceUpdate = false, m_needLoopUpdate = false, m_needLoopLateUpdate = false;
    bool m_callStart = false, m_calledOnDestroy = false;
};
