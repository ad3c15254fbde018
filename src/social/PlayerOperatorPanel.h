// What one can do with another player.
#pragma once
#include "ui/UIWindow.h"

struct PlayerOperatorParam;

class PlayerOperatorPanel : public UIWindow {
public:
    void Init(std::shared_ptr<PlayerOperatorParam> /*param*/) {}
};
