// Shows what the seeing mirrors see.
#pragma once
#include "ui/UIWindow.h"

class BattleTrueEyeUI : public UIWindow {};
