// A tab of the honours.
#pragma once
#include "ui/SwitchTabItem.h"

class HonorPageTabItem : public SwitchTabItem {};
