// Steers the player's actor by a source of directions: the joystick of the battle screen.
#pragma once
#include <optional>

#include "BattleContext.h"
#include "core/ILogicSys.h"

class IUICtrlMove {
public:
    // In the plane of the screen, of any length. None: stand still.
    virtual std::optional<VyxVector2> TryGetMoveDir() = 0;

protected:
    ~IUICtrlMove() = default;
};

class InPutSys : public BaseLogicSys<InPutSys> {
public:
    // The actor that they steer.
    engine::Ref<GameActor> ControllActor() const { return BattleContext::CtrlActor(); }

    // Whoever sets it takes it back before it ends.
    IUICtrlMove* MoveCtrlUI() const { return m_moveCtrlUI; }
    void SetMoveCtrlUI(IUICtrlMove* source) { m_moveCtrlUI = source; }

    void OnUpdate() override;
    void StartMoveToScreenDir(float dragX, float dragY);
    void OnUIManualStop();

private:
    void UpdateManualMove();
    static void ProccessSysInput();
    static bool IsDragOver();
    static void OnTouchDragEnd();
    IUICtrlMove* m_moveCtrlUI = nullptr;
};
