// Whatever lives on the map of a match: players, NPCs, pets. It is a node of the scene with components.
//
// An actor counts as destroyed from `Destroy` on: every Ref to it is none.
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "ActorCmpt.h"
#include "ActorConfigData.h"
#include "ActorEventDispatcher.h"
#include "core/DLogger.h"
#include "engine/Node.h"

class ActorAnimator;
class ActorDisplayCmpt3D;
class BaseMoveCmpt;
namespace net {
struct CSKvData;
struct CSMapActorData;
}  // namespace net

class GameActor : public engine::Ending {
public:
    using Record = net::CSMapActorData;

    // ---- what depends on the kind of actor
    virtual ActorType GetActorType() const = 0;
    virtual std::string GetNodeName() const { return "GameActor"; }
    virtual bool CanInteract() const { return false; }
    virtual float GetIntractDist() const { return m_configData.m_capusRadius; }
    virtual bool IsNeedReCreated(const Record& record) const;
    virtual void SetMode(std::int32_t /*mode*/) {}

    // ---- its life, driven by the actor manager
    bool Create(const Record& record);
    void UpdateCsData(const Record& record);
    void UpdateDataFromSvr(const net::CSKvData& kv);
    void Destroy();
    bool IsDestroyed() const { return HasEnded(); }

    // ---- who it is
    std::uint32_t ActorID = 0;                           // the server's
    std::uint32_t HostUin() const { return m_hostUin; }  // whose client moves it
    std::uint32_t OwnUin() const { return m_ownUin; }
    bool IsMasterActor() const { return m_isMasterActor; }  // this client moves it
    const std::string& GetActorName() const { return m_name; }
    std::int32_t ActorResID() const { return m_actorResID; }  // hero, NPC or fashion
    void SetActorResID(std::int32_t id);
    std::int32_t Side() const { return m_side; }  // a CSPlayerSide
    void SetSide(std::int32_t side);

    // ---- its state
    ActorStateID CurrState() const { return m_currState; }
    void SetCurrState(ActorStateID state) { m_currState = state; }
    bool IsDead() const { return m_isDead; }
    void SetIsDead(bool isDead);
    void StartDie();
    bool IsInPipeline() const { return m_isInPipeline; }
    std::int32_t CurrentPipeNpcId() const { return m_enterPipeNpcId; }  // 0 outside
    void UsePipeline(bool isGoInto, std::int32_t npcId);
    void ChangePipeline(std::int32_t npcID);
    void SetMeetingState();

    // Seen only while all three wishes say so.
    bool Visible() const { return m_visible; }
    bool IsActorPipleVisible() const { return m_isInPipleVisible; }
    void SetIsActorPipleVisible(bool visible);
    void SetIsInnerVisible(bool visible);
    void SetIsCtrlActorVisible(bool visible);

    // ---- where it is
    const VyxVector3& VyxPosition() const { return m_vyxPosition; }
    const VyxVector2& VyxForward() const { return m_vyxForward; }
    void SetVyxForward(float x, float y) { m_vyxForward.Set(x, y); }
    void SetVyxPosition(float x, float y, float z);  // the node stays
    void SetPosition(float x, float y, float z);
    void SetPositionFromSvr(float x, float y, float z);
    void ResetOrder();
    float GetintractDistSqrt() const { return GetIntractDist() * GetIntractDist(); }

    // ---- its parts
    ActorEventDispatcher& Event() { return m_event; }
    ActorConfigData& ConfigData() { return m_configData; }
    ActorRunData& RunData() { return m_runData; }
    engine::Ref<engine::Node> GoModel() const { return m_goModel; }
    engine::Ref<engine::Node> ModelTrans() const { return m_goModel; }
    engine::Ref<ActorDisplayCmpt3D> Display() const { return m_display; }
    engine::Ref<ActorAnimator> Animator() const { return m_animator; }
    engine::Ref<BaseMoveCmpt> BaseMove() const { return m_moveCmpt; }
    void SetBaseMove(engine::Ref<BaseMoveCmpt> move) { m_moveCmpt = move; }

    // Found under the class they were added as, never under a base. None on an actor that is destroyed or about to be.
    template <class T> engine::Ref<T> AddCmpt() {
        if (!CheckCanAdd(engine::FullClassName<T>())) return nullptr;
        if (engine::Ref<T> known = GetCmpt<T>()) return known;
        engine::Own<T> made = engine::Make<T>();
        engine::Ref<T> component = made.get();
        Attach(engine::FullClassName<T>(), std::move(made));
        return component;
    }
    template <class T> engine::Ref<T> GetCmpt() const { return dynamic_cast<T*>(Find(engine::FullClassName<T>()).Get()); }
    template <class T> void RemoveCmpt() { Remove(engine::FullClassName<T>()); }

protected:
    GameActor() = default;

    virtual bool OnCreate(const Record& /*record*/) { return false; }
    virtual void OnAfterCreate() {}
    virtual void OnEnterMap() {}
    virtual void OnUpdateCsData(const Record& /*record*/) {}
    virtual void OnActorResIDChg() {}
    // Dead or alive, and whether it hides in a vent, when the record says so.
    void TakeRunData(const Record& record);

    std::int32_t m_actorResID = 0;
    std::string m_name;
    engine::Ref<engine::Node> m_goModel;
    engine::Ref<ActorAnimator> m_animator;
    engine::Ref<ActorDisplayCmpt3D> m_display;
    bool m_isDead = false, m_isInPipeline = false;
    std::int32_t m_enterPipeNpcId = 0;

private:
    void UpdateBaseCsData(const Record& record);
    void InitModel(const Record& record);
    bool EnterMap();
    void RefreshVisible();
    struct Part {
        std::string_view type;
        engine::Own<ActorCmpt> cmpt;
    };  // by the class it was added as
    bool CheckCanAdd(std::string_view type) const;
    void Attach(std::string_view type, engine::Own<ActorCmpt> component);
    engine::Ref<ActorCmpt> Find(std::string_view type) const;
    void Remove(std::string_view type);

    std::vector<Part> m_listCmpt;
    bool m_isDestroyAlling = false;
    engine::Ref<BaseMoveCmpt> m_moveCmpt;
    std::uint32_t m_hostUin = 0, m_ownUin = 0;
    bool m_isMasterActor = false;
    ActorEventDispatcher m_event;
    ActorConfigData m_configData;
    ActorRunData m_runData;
    std::int32_t m_side = 0;
    ActorStateID m_currState = ActorStateID::Idle;
    bool m_visible = true, m_isInnerVisible = true, m_isInPipleVisible = true, m_isCtrlActorVisible = true;
    VyxVector3 m_vyxPosition;
    VyxVector2 m_vyxForward;
};

template <ActorEventType Id> void ActorCmpt::AddEventListener(typename ActorEvent<Id>::Callback eventCallback) {
    m_actor->Event().AddEventListener<Id>(std::move(eventCallback), this);
}
