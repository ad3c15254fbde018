// A dusty mirror to be wiped until the player sees the own face.
#pragma once
#include "tasks/EraseGameUI.h"

class LookMagicMirrorGameUI : public EraseGameUI {
protected:
    void OnInitDataAction() override;
    Cover GetCover() const override;
    void GameComplete() override { TaskComplete(true, Config()->Param[2], true); }
};
