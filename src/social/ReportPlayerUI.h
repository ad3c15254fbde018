// Reports a player to the game's guardians.
#pragma once
#include "ui/UIWindow.h"

struct ReportPlayerParam;

class ReportPlayerUI : public UIWindow {
public:
    void Init(std::shared_ptr<ReportPlayerParam> /*param*/, bool /*isInBattle*/) {}
};
