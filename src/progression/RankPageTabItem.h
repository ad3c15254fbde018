// A ranking among the others.
#pragma once
#include "ui/SwitchTabItem.h"

class RankPageTabItem : public SwitchTabItem {};
