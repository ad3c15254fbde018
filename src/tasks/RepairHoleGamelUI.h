// A wall with three holes, and the bricks that fill them.
#pragma once
#include "core/GameTimer.h"
#include "tasks/MiniGameBaseUI.h"
#include "tasks/WallItem.h"

class RepairHoleGamelUI : public MiniGameBaseUI {
protected:
    void OnInitDataAction() override;
    void OnDestroy() override;  // the server is not told

private:
    void OnDrag(WallItem& brick, engine::PointerData& data);
    void OnEndDrag(WallItem& brick, engine::PointerData& data);
    void OnTaskComplete() { TaskComplete(true, 0, true); }

    std::int32_t m_finishHoleNum = 0;
    Ref<GameTimer> m_waitTaskTimer;
};
