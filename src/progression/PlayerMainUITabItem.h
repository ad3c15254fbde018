// A tab of the profile's window. There is one, so none is seen.
#pragma once
#include "ui/SwitchTabItem.h"

class PlayerMainUITabItem : public SwitchTabItem {};
