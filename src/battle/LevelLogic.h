// Turns what the server reports of the map into actors.
#pragma once
#include "GameActor.h"
#include "net/CSMsgDelegate.h"

namespace net {
struct CSMapNotifyActorDataChange;
struct CSMapNotifyActorEnterView;
struct CSMapNotifyActorLeaveView;
}  // namespace net

class LevelLogic : public engine::Ending {
public:
    virtual void OnLevelEnter();
    virtual void OnLevelLeave();

    // Updates the one that bears the id, or makes it anew.
    void CreateActor(const net::CSMapActorData& data);
    // The living do not see ghosts, the dead see everybody.
    void RefreshCtrlActorVisible();

private:
    void OnActorCreate(engine::Ref<GameActor> actor);
    void OnActorDestroy(engine::Ref<GameActor> actor);
    void HandleActorEnterView(CSMsgResult result, std::shared_ptr<const net::CSMapNotifyActorEnterView> msg);
    void HandleActorLeaveView(CSMsgResult result, std::shared_ptr<const net::CSMapNotifyActorLeaveView> msg);
    void HandleNotifyActorDataChange(CSMsgResult result, std::shared_ptr<const net::CSMapNotifyActorDataChange> msg);
};
