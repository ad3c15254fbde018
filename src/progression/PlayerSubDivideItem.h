// A tab of a player's profile.
#pragma once
#include "ui/SwitchTabItem.h"

class PlayerSubDivideItem : public SwitchTabItem {};
