// Shows the player who struck him down.
#pragma once
#include "DuelUI.h"

class KillUI : public DuelUI {
public:
    void UpdateModel(const Ref<GameActor>& killActor, const Ref<GameActor>& dieActor);
    void UpdateTest(std::uint32_t modelID);  // both

protected:
    void PlayAnim() override;
    void PlayDie() override;

private:
    void Start();
};
