// A period of a ranking.
#pragma once
#include "ui/SwitchTabItem.h"

class RankTypeTabItem : public SwitchTabItem {};
