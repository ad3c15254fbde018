// A phrase with which the player looks for others.
#pragma once
#include "ui/SwitchTabItem.h"

class MatchRecuruitTabItem : public SwitchTabItem {};
